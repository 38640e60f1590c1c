import { isServiceTimeTold, serviceNow } from '@/core/serviceTime';
import { month } from '@/core/times';
import { createKeyValueStore } from '@/platform/keyValue';
import type { FetchTokenResult } from '../records/list';

export interface FetchCacheEntry {
  /** When the answer stops being fresh, epoch ms. */
  liveTime: number;
  data: FetchTokenResult;
}

interface CacheKey {
  /** The address before its query, see `getFamilyKey`. */
  keyFamily: string;
  /** The whole address. */
  key: string;
}

const SWITCH_KEY = 'cache';
/** So long after it expired an answer still stands in for one that doesn't come. */
const KEPT = month;
const store = createKeyValueStore('fetch_cache', { disposable: (key) => key !== SWITCH_KEY });

/** The part of an address that all its queries share; nothing for an address without a query. */
export function getFamilyKey(url: string): string {
  const queryStart = url.indexOf('?');
  return queryStart < 0 || queryStart === url.length - 1 ? '' : url.slice(0, queryStart);
}

export const getCacheKey = ({ keyFamily, key }: CacheKey): string => `${keyFamily}_${key}`;

export const getCacheTurn = (): boolean => store.getBoolean(SWITCH_KEY) !== false;

export const setCacheTurn = (isOn: boolean): void => store.set(SWITCH_KEY, isOn);

let turn = 0;
/** Tells what came first, also within one millisecond. */
export const nextTurn = (): number => (turn += 1);

/** The turns in which the answers of this run were stored. */
const stored = new Map<string, number>();

function readEntry(text: string): FetchCacheEntry | null {
  try {
    const entry: FetchCacheEntry | null = JSON.parse(text);
    return typeof entry?.data?.status === 'number' ? entry : null;
  } catch {
    return null;
  }
}

let freshFrom = 0;
/** What is stored by now isn't fresh any more; it still stands in for an answer that doesn't come. */
export const outdateCache = (): void => void (freshFrom = nextTurn());
/** Whether something of that turn isn't fresh any more. */
export const isOutdated = (at: number): boolean => at < freshFrom;

export function getCache({ skipLiveTime, ...cacheKey }: CacheKey & { skipLiveTime?: boolean }): FetchCacheEntry | null {
  if (!getCacheTurn()) return null;
  const text = store.getString(getCacheKey(cacheKey));
  const entry = text ? readEntry(text) : null;
  if (!entry || skipLiveTime) return entry;
  const isFresh = entry.liveTime > serviceNow() && !isOutdated(stored.get(getCacheKey(cacheKey)) ?? 0);
  return isFresh ? entry : null;
}

let isSwept = false;

/** Every start reads all that is stored, so what nobody has asked for in a long time goes, once in each run. */
function removeOldest(): void {
  if (isSwept || !isServiceTimeTold()) return;
  isSwept = true;
  const oldest = serviceNow() - KEPT;
  for (const key of store.getAllKeys()) {
    // Reading all of them whole would hold up a touch.
    const [, expired] = /"liveTime":(\d+)/.exec(store.getString(key) ?? '') ?? [];
    if (Number(expired) < oldest) store.delete(key);
  }
}

/** Stored while the switch is off as well, so that turning it on again finds something. */
export function setCache({
  liveTime,
  data,
  ...cacheKey
}: CacheKey & { liveTime: number; data: FetchTokenResult }): void {
  removeOldest();
  const entry: FetchCacheEntry = { liveTime: serviceNow() + liveTime, data };
  store.set(getCacheKey(cacheKey), JSON.stringify(entry));
  stored.set(getCacheKey(cacheKey), nextTurn());
}

/** Removes the answers whose address begins with the text, in all languages; with `before` only those stored before that turn. */
export function removeKeyFamily(prefix: string, before = Infinity): void {
  for (const key of store.getAllKeys()) {
    const isMeant = key !== SWITCH_KEY && key.startsWith(prefix) && (stored.get(key) ?? 0) < before;
    if (isMeant) store.delete(key);
  }
}

export const clearFetchCache = (): void => removeKeyFamily('');
