import type { CommentDto } from './comments';
import {
  authorUid,
  type DocumentId,
  isApiAuthorUid,
  readTime,
  type ServiceId,
  type TextId,
  type TextPath,
} from './ids';

/*
 * The service's records name the documents that they are the same as, and anybody can have one name any document. Both
 * are one only if one person wrote them. All is known here by the documents' paths.
 */

type ServiceRecord = Pick<CommentDto, 'id' | 'author' | 'body' | 'created_at'>;
type Written = { uid: string; text?: string };
type Claim = Written & { id: ServiceId; at: number };

const documents = new Map<TextPath, Written>();
const claims = new Map<TextPath, Map<ServiceId, Claim>>();

export const isAuthorKnown = (path: TextPath): boolean => documents.has(path);
export const tellAuthor = (path: TextPath, written: Written): void =>
  void documents.set(path, { ...documents.get(path), ...written });

export function tellRecord(path: TextPath, { id, author, body, created_at }: ServiceRecord): void {
  const told = claims.get(path) ?? new Map<ServiceId, Claim>();
  claims.set(path, told.set(id, { id, uid: authorUid(author, id), text: body, at: readTime(created_at) ?? 0 }));
}

/**
 * The service's own id of what a document holds: that of the author's record, else of one without an author, or with the
 * same text: accounts get joined. Where no document tells, the first to name it is right. Undefined while the service has
 * told of none, null when it has told of others' alone.
 */
export function recordOf(path: TextPath): ServiceId | null | undefined {
  const told = claims.get(path);
  if (!told) return undefined;
  const written = documents.get(path);
  const rank = ({ uid, text }: Claim) =>
    !written || uid === written.uid ? 0 : isApiAuthorUid(uid) || text === written.text ? 1 : 2;
  const [best] = [...told.values()].sort((a, b) => rank(a) - rank(b) || a.at - b.at || (a.id < b.id ? -1 : 1));
  return best && rank(best) < 2 ? best.id : null;
}

/** Under which id a record shows by now: its document's, or its own when somebody else wrote that. */
export function idAsShown(
  record: ServiceRecord & Pick<CommentDto, 'firestore_id'>,
  pathOf: (id: DocumentId) => TextPath,
): () => TextId {
  const { id, firestore_id: named } = record;
  if (!named) return () => id;
  const path = pathOf(named);
  tellRecord(path, record);
  return () => (recordOf(path) === id ? named : id);
}
