import type { ContentListBody, Pagination } from '../records/list';

export const isSuccess = (status: number): boolean => status >= 200 && status < 300;

export const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** The body when it is a successful list, else an error that names the list and the status. */
export function assertOkList<Item>(
  label: string,
  status: number,
  body: ContentListBody<Item> | null,
): ContentListBody<Item> {
  if (!isSuccess(status) || !Array.isArray(body?.data)) throw new Error(`${label} request failed (${status})`);
  return body;
}

export const paginationOf = ({ data, meta, pagination }: ContentListBody): Pagination =>
  meta?.pagination ?? pagination ?? { total: data.length, offset: 0, limit: data.length };
