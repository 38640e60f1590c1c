import * as v from 'valibot';
import { neededText } from '../schemas';

/*
 * Messages and comments go by several ids, all of them strings: the compiler keeps them apart. Each kind is made here.
 */
declare const kind: unique symbol;
type Id<Kind extends string> = string & { readonly [kind]: Kind };

/** Names a document in its list. Its author chose it, and may have chosen anything. */
export type DocumentId = Id<'document'>;
/** The user-data service's own, which nobody chooses. */
export type ServiceId = Id<'service'>;
/** Under which a remark shows, the same for as long as it lives: its document's, or the service's where it has none. */
export type RemarkId = DocumentId | ServiceId;
/** Where the document of a remark lies: no two have the same. */
export type RemarkPath = Id<'path'>;
/** What remarks stand in: an event, a post, a room or an answered comment. Those of content are plain strings. */
export type ListId = string & { readonly [kind]?: 'list' };

const API_AUTHOR_UID_PREFIX = 'api:';

/** The service makes UUIDs. A document that bears one would be taken for somebody else's remark, and counts for nothing. */
export const isServiceId = (value: unknown): value is ServiceId =>
  typeof value === 'string' && /^[0-9a-f]{8}(-[0-9a-f]{4}){3}-[0-9a-f]{12}$/i.test(value);

/** An id that names a record: with a "/" it would lead to another place, and both databases have to take it. */
export const isSegment = (value: unknown): value is string =>
  typeof value === 'string' && /^[^/.#$[\]\p{Cc}]{1,150}$/u.test(value);

export const isDocumentId = (value: unknown): value is DocumentId => isSegment(value) && !isServiceId(value);
export const isRemarkId = (value: unknown): value is RemarkId => isSegment(value);

export const documentId = v.custom<DocumentId>(isDocumentId);
export const remarkId = v.custom<RemarkId>(isRemarkId);
export const remarkPath = v.custom<RemarkPath>((value) => typeof value === 'string');
/** As the service itself tells it. */
export const serviceId = v.pipe(
  neededText,
  v.transform((id) => id as ServiceId),
);

/** The list of the answers to a comment. */
export const answersTo = (id: RemarkId): ListId => id as string;

/** An author whom only the user-data service knows: there is no account to look up. */
export const isApiAuthorUid = (value: unknown): value is string =>
  typeof value === 'string' && value.startsWith(API_AUTHOR_UID_PREFIX);

export const authorUid = (author: { firebase_uid?: string | null } | null | undefined, id: ServiceId): string =>
  author?.firebase_uid || `${API_AUTHOR_UID_PREFIX}${id}`;

/** Milliseconds of a date-time text; nothing for a text that is none. */
export function readTime(text: string | null | undefined): number | undefined {
  const time = text ? Date.parse(text) : Number.NaN;
  return Number.isNaN(time) ? undefined : time;
}
