import type { FetchTokenResult } from '../records/list';
import { isRecord } from './listBody';
import { NotFoundError } from './NotFoundError';

/** The record in the answer to a question for one. */
export function assertRecord<Item>({ status, data: body }: FetchTokenResult): Item {
  if (status === 404) throw new NotFoundError();
  if (!isRecord(body) || !body.data) throw new Error('No data');
  return body.data as Item;
}
