/*
 * Reads the lists that seldom need asking for, divisions and networks, and has them kept for a
 * month. Both go through one reader, which repeats an empty or unreadable answer once past the
 * store, and then give their callers a plain array.
 */
import * as v from 'valibot';
import { month } from '@/core/times';
import { getConfigNumber } from '@/core/remoteConfig/getters';
import { getApiV1Url } from '../api/apiMode';
import type { ContentOptions, Division, Network } from '../records';
import { neededList, neededMap, neededText, type Schema } from '../schemas';
import { network } from './payloads';
import { contentUrl, fetchContent } from './requests';

/**
 * Written after the spread, so that this rule for the name replaces the one of the payload.
 */
const catalogNetworks = neededList(v.object({ ...network.entries, name: neededText }));
const divisionNames = neededMap(neededText);

/**
 * A list that is kept for a month. One that is empty, or none at all, is asked for once more, past the stored one:
 * nobody goes without for so long.
 */
async function readCatalog<Data extends Schema>(
  url: string,
  data: Data,
  options: ContentOptions,
): Promise<v.InferOutput<Data> | null> {
  // The month comes before the options, so a liveTime of the caller's wins; refreshing comes after
  // them, or the second load could be answered from the store again.
  const load = (refreshing = options.refreshing) =>
    fetchContent(url, data, { liveTime: month, ...options, refreshing });
  const { body } = await load();
  // Counts the elements of a list as well as the names in a map; a missing body or null data
  // counts as empty.
  const isFilled = Object.keys(body?.data ?? {}).length > 0;
  const answer = isFilled ? body : (await load(true)).body;
  // Only a missing body is an error. One whose data is still null or empty after the second load
  // is passed on, and becomes an empty array.
  if (!answer) throw new Error('No entries');
  return answer.data;
}

export async function divisions(options: ContentOptions): Promise<{ data: Division[] }> {
  const { stage = false, local, vultr } = options;
  // The number is part of the address and so of the key in the store: another number in the remote
  // config asks anew before the month is over.
  const url = `${getApiV1Url(stage, local, vultr)}/boxers/divisions?cacheKey=${getConfigNumber('divisionsCacheKey')}`;
  const names = await readCatalog(url, divisionNames, options);
  return { data: Object.entries(names ?? {}).map(([alias, name]) => ({ alias, name })) };
}

export async function networks(options: ContentOptions): Promise<{ data: Network[] }> {
  const url = contentUrl(options, `/networks?cacheKey=${getConfigNumber('networksCacheKey')}`);
  return { data: (await readCatalog(url, catalogNetworks, options)) ?? [] };
}
