import { NotFoundError } from '@/core/NotFoundError';

export type QueryValue = string | number | boolean | null | undefined;

/** The query text of a record; values that are absent or empty are left out. */
export const qs = (record: Record<string, QueryValue>): string =>
  Object.entries(record)
    .filter(([, value]) => value !== undefined && value !== null && value !== '')
    .map(([name, value]) => `${encodeURIComponent(name)}=${encodeURIComponent(value as string | number)}`)
    .join('&');

const encodeStrictly = (value: string | number | boolean): string =>
  encodeURIComponent(value).replace(/[!'()*]/g, (char) => `%${char.charCodeAt(0).toString(16).toUpperCase()}`);

/** Encodes by RFC 3986; a list repeats its name once per element, and empty texts stay. */
export const strictQuery = (record: Record<string, QueryValue | readonly string[]>): string =>
  Object.entries(record)
    .flatMap(([name, value]) =>
      (Array.isArray(value) ? value : [value as QueryValue]).map((one) => [name, one] as const),
    )
    .filter((pair): pair is readonly [string, string | number | boolean] => pair[1] !== undefined && pair[1] !== null)
    .map(([name, value]) => `${encodeStrictly(name)}=${encodeStrictly(value)}`)
    .join('&');

/**
 * An id or slug, perhaps out of a link, as one segment of a path. Dots alone would climb out of
 * the path however they are encoded, and name nothing.
 */
export function pathSegment(id: string | number): string {
  const segment = encodeURIComponent(id);
  if (!segment || segment === '.' || segment === '..') throw new NotFoundError();
  return segment;
}
