/*
 * Reads boxers from the mobile endpoints as pages, as summaries by id, or as one profile. Pages
 * and summaries take the same way: the address is built, the list is checked against its schema
 * and status, and the mapper turns it into records. A profile goes through the request for single
 * records instead.
 */
import { assertOkList } from '../api/listBody';
import { pathSegment, strictQuery } from '../api/query';
import { neededList } from '../schemas';
import type { BoxerEvent, BoxersApi, BoxersData, ContentOptions } from '../records';
import { mobileBoxersToBoxersApi, mobileBoxerToBoxerEvent } from './boxerMapper';
import { mobileBoxer, mobileBoxerListItem } from './payloads';
import { fetchContent, fetchRecord, mobileUrl } from './requests';

/**
 * The most ids one address carries; more are spread over several requests.
 */
const SUMMARIES_AT_ONCE = 100;

interface BoxersParams {
  type?: 'p4p' | 'all' | 'division';
  offset?: number;
  limit?: number;
  /** Division aliases. */
  division?: readonly string[];
  name?: string | readonly string[];
}

/**
 * Uses || for the numbers, so a limit of 0 asks for 20 as well. An absent name is still sent, as
 * "name=", because strictQuery leaves out only null and undefined.
 */
const getBoxersUrl = ({ type, offset, limit, division, name }: BoxersParams): string =>
  strictQuery({ type, offset: offset || 0, limit: limit || 20, division: division?.join(','), name: name ?? '' });

/**
 * A null list counts as an empty page, while an error status or a body without a list throws.
 */
async function boxersPage(path: string, options: ContentOptions): Promise<BoxersApi> {
  const { status, body } = await fetchContent(mobileUrl(options, path), neededList(mobileBoxerListItem), options);
  return mobileBoxersToBoxersApi(assertOkList('Boxers', status, body));
}

export const boxers = async (params: BoxersParams, options: ContentOptions): Promise<{ data: BoxersApi }> => ({
  data: await boxersPage(`/boxers?${getBoxersUrl(params)}`, options),
});

/** Boxers by id or uuid; the service decides on their order, and may know fewer than asked for. */
export async function boxerSummaries(
  ids: readonly (number | string)[],
  options: ContentOptions,
): Promise<BoxersData[]> {
  // Turned into text before the filter, so the number 0 stays as "0" and only blank ids go.
  const wanted = ids.map((id) => String(id).trim()).filter(Boolean);
  const chunks: string[][] = [];
  for (let from = 0; from < wanted.length; from += SUMMARIES_AT_ONCE) {
    chunks.push(wanted.slice(from, from + SUMMARIES_AT_ONCE));
  }
  // Pages keep the order of their chunks, whichever arrives first. One that fails makes the whole
  // call fail, and without ids nothing is asked.
  const pages = await Promise.all(
    chunks.map((chunk) => boxersPage(`/boxers/summaries?${strictQuery({ ids: chunk.join(',') })}`, options)),
  );
  return pages.flatMap(({ data }) => data);
}

export const boxersId = async (id: number | string, options: ContentOptions): Promise<BoxerEvent> =>
  mobileBoxerToBoxerEvent(await fetchRecord(mobileUrl(options, `/boxers/${pathSegment(id)}`), mobileBoxer, options));
