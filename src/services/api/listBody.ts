import type { ContentBody, ContentListBody, Pagination } from '../records/list';

export const isSuccess = (status: number): boolean => status >= 200 && status < 300;

export const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** The body when it is a successful list, which may be null, else an error that names the list and the status. */
export function assertOkList<Item>(
  label: string,
  status: number,
  body: ContentBody<Item[] | null> | null,
): ContentListBody<Item> {
  const data = body?.data === null ? [] : body?.data;
  if (!isSuccess(status) || !Array.isArray(data)) throw new Error(`${label} request failed (${status})`);
  return { ...body, data };
}

export const paginationOf = ({ data, meta, pagination }: ContentListBody): Pagination =>
  meta?.pagination ?? pagination ?? { total: data.length, offset: 0, limit: data.length };
