const API_AUTHOR_UID_PREFIX = 'api:';

/** Whether an id is one of the user-data service's own. */
export const isApiUuid = (value: unknown): value is string =>
  typeof value === 'string' && /^[0-9a-f]{8}(-[0-9a-f]{4}){3}-[0-9a-f]{12}$/i.test(value);

/** An id that names a record; with a "/" or the like it would lead to another place. */
export const isSegment = (value: unknown): value is string =>
  typeof value === 'string' && value !== '' && !/[/.#$[\]]/.test(value);

/** An author whom only the user-data service knows: there is no account to look up. */
export const isApiAuthorUid = (value: unknown): value is string =>
  typeof value === 'string' && value.startsWith(API_AUTHOR_UID_PREFIX);

export const authorUid = (author: { firebase_uid?: string | null } | null | undefined, id: string): string =>
  author?.firebase_uid || `${API_AUTHOR_UID_PREFIX}${id}`;

/** Milliseconds of a date-time text; nothing for a text that is none. */
export function readTime(text: string | null | undefined): number | undefined {
  const time = text ? Date.parse(text) : Number.NaN;
  return Number.isNaN(time) ? undefined : time;
}

/** Moderators, the app and the service have a word of their own for it. */
export const readVisible = (status: string): 'visible' | 'invisible' =>
  ['hidden', 'deleted', 'invisible'].includes(status) ? 'invisible' : 'visible';
