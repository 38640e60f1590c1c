import { getRemarkId, getRemarkPathIn, getRemarksPath } from '../paths';
import type { CommentDto } from './comments';
import {
  authorUid,
  isApiAuthorUid,
  isDocumentId,
  readTime,
  type ServiceId,
  type RemarkId,
  type RemarkPath,
} from './ids';
import { createSameWords } from './sameWords';

/*
 * The service's records name the documents that they are the same as, and anybody can have one name any document. Both
 * are one only if one person wrote them. All is known here by the documents' paths.
 */

type ServiceRecord = Pick<CommentDto, 'id' | 'author' | 'body' | 'created_at'>;
type Written = { uid: string; text?: string; at?: number };
type Claim = Written & { id: ServiceId; at: number };

const documents = new Map<RemarkPath, Written>();
const claims = new Map<RemarkPath, Map<ServiceId, Claim>>();
/** The documents that records were told to be the same as. */
const named = new Map<ServiceId, RemarkPath>();
const sameWords = createSameWords();

export const isAuthorKnown = (path: RemarkPath): boolean => documents.has(path);

/** What a document says, and when it was written, as far as that is known. */
export function tellAuthor(path: RemarkPath, written: Written): void {
  const known = { ...documents.get(path), ...written };
  documents.set(path, known);
  if (known.text !== undefined && known.at !== undefined && !claims.has(path))
    sameWords.addDocument(path, { list: getRemarksPath(path), uid: known.uid, text: known.text, at: known.at });
}

const toClaim = ({ id, author, body, created_at }: ServiceRecord): Claim => ({
  id,
  uid: authorUid(author, id),
  text: body,
  at: readTime(created_at) ?? 0,
});

export function tellRecord(path: RemarkPath, record: ServiceRecord): void {
  const told = claims.get(path) ?? new Map<ServiceId, Claim>();
  claims.set(path, told.set(record.id, toClaim(record)));
  named.set(record.id, path);
  sameWords.leaveOut(path, record.id);
}

/**
 * The service's own id of what a document holds: that of the author's record, else of one without an author, or with the
 * same text: accounts get joined. Where no document tells, the first to name it is right. Undefined while the service has
 * told of none, null when it has told of others' alone.
 */
export function recordOf(path: RemarkPath): ServiceId | null | undefined {
  const told = claims.get(path);
  if (!told) return sameWords.recordOf(path);
  const written = documents.get(path);
  const rank = ({ uid, text }: Claim) =>
    !written || uid === written.uid ? 0 : isApiAuthorUid(uid) || text === written.text ? 1 : 2;
  const [best] = [...told.values()].sort((a, b) => rank(a) - rank(b) || a.at - b.at || (a.id < b.id ? -1 : 1));
  return best && rank(best) < 2 ? best.id : null;
}

/**
 * Forgets a remark that no list holds any more; whoever reads back to it is told all of it again. The author of a document
 * that other records name stays: one of them would be taken for it.
 */
export function forgetRemark(list: string, id: RemarkId): void {
  const path = isDocumentId(id) ? getRemarkPathIn(list, id) : undefined;
  const record = path ? recordOf(path) : (id as ServiceId);
  const others = [...((path && claims.get(path)?.keys()) ?? [])].filter((claim) => claim !== record);
  if (others.length || (!path && record && named.has(record))) return;
  sameWords.leaveOut(path, record ?? undefined);
  if (record) named.delete(record);
  if (!path) return;
  documents.delete(path);
  claims.delete(path);
}

/**
 * Under which id a record shows by now: its document's, or its own when somebody else wrote that or none is known.
 * `list` is where the documents of its list lie.
 */
export function idAsShown(record: ServiceRecord & Pick<CommentDto, 'firestore_id'>, list: string): () => RemarkId {
  const { id, firestore_id } = record;
  if (firestore_id) tellRecord(getRemarkPathIn(list, firestore_id), record);
  // Without its time it may have come at any.
  else if (!named.has(id))
    sameWords.addRecord(id, { list, ...toClaim(record), at: readTime(record.created_at) ?? Infinity });
  return () => {
    const path = named.get(id) ?? sameWords.documentOf(id);
    return path && recordOf(path) === id ? getRemarkId(path) : id;
  };
}
