import type { DocumentSnapshot, QuerySnapshot } from '@/platform/documents';
import { getRemarkPath } from '../../paths';
import { tellAuthor } from '../authorship';
import type { Listed, Remark } from './known';

/** Nobody says so much in one moment. */
const MOST_IN_A_MOMENT = 60;

type ToItem<Item> = (document: DocumentSnapshot) => Item | undefined;

/** When a document was written; no number where it doesn't say. */
export function timeOf(document: DocumentSnapshot | undefined): number {
  const { created_at: at } = document?.data() ?? {};
  return typeof at === 'number' ? at : Number.NaN;
}

/** What a document says, if it belongs to the list. */
export function readItem<Item extends Remark>(toItem: ToItem<Item>, document: DocumentSnapshot): Item | undefined {
  const item = toItem(document);
  if (item?.uid)
    tellAuthor(getRemarkPath(document), { uid: item.uid, text: item.comment ?? item.message, at: item.created_at });
  return item;
}

/** What was found where `asked` were asked for, and since when that is all. */
export function readSnapshot<Item extends Remark>(
  toItem: ToItem<Item>,
  { docs, size }: QuerySnapshot,
  asked: number,
): { listed: (Listed<Item> & { isPending: boolean })[]; bottom: number } {
  const listed = docs.flatMap((document) => {
    const item = readItem(toItem, document);
    return item ? [{ item, at: item.created_at, isPending: document.metadata.hasPendingWrites }] : [];
  });
  const oldest = timeOf(docs.at(-1));
  // Who wants older ones isn't held up by the rest of a moment.
  const isOneMoment = size >= MOST_IN_A_MOMENT && timeOf(docs[0]) === oldest;
  return { listed, bottom: size < asked || Number.isNaN(oldest) ? -Infinity : oldest - (isOneMoment ? 1 : 0) };
}
