import type { FetchTokenOptions, FetchTokenResult } from '../records/list';
import { createHeaders, LOCAL_API, STAGE_API, VULTR_API, withContentLang } from './apiMode';
import { isSuccess } from './listBody';
import { getCache, getFamilyKey, removeKeyFamily, setCache } from './responseCache';

/** The stored answer for an address that already carries its language. */
export async function fetchTokenCache(
  key: string,
  { skipLiveTime }: Pick<FetchTokenOptions, 'skipLiveTime'> = {},
): Promise<FetchTokenResult> {
  const keyFamily = getFamilyKey(key);
  const entry = getCache({ keyFamily, key, skipLiveTime });
  if (!entry) throw new Error(`Cache empty family: ${keyFamily} key: ${key}`);
  return entry.data;
}

async function request(url: string, signal: AbortSignal | undefined): Promise<FetchTokenResult> {
  const vultr = url.startsWith(VULTR_API);
  const stage = !vultr && url.startsWith(STAGE_API);
  const local = !vultr && !stage && url.startsWith(LOCAL_API);
  const headers = await createHeaders({ vultr, stage, local });
  const response = await fetch(url, { headers, signal });
  return { status: response.status, statusText: response.statusText, data: await response.json() };
}

function keep(key: string, data: FetchTokenResult, { liveTime = 0, refreshing }: FetchTokenOptions): void {
  try {
    const keyFamily = getFamilyKey(key);
    if (refreshing) removeKeyFamily(keyFamily);
    setCache({ keyFamily, key, liveTime, data });
  } catch {
    // A full store costs the next offline start this answer, not this one.
  }
}

/**
 * Reads from the content service: a fresh stored answer at once, else the network, and without a
 * network a stored answer of any age. An error status comes back as it is and is never stored.
 */
export async function fetchToken(url: string, options: FetchTokenOptions = {}): Promise<FetchTokenResult> {
  const key = withContentLang(url);
  const keyFamily = getFamilyKey(key);
  const stored = options.refreshing ? null : getCache({ keyFamily, key, skipLiveTime: options.skipLiveTime });
  if (stored) return stored.data;

  let answer: FetchTokenResult;
  try {
    answer = await request(key, options.abortController?.signal);
  } catch (error) {
    return fetchTokenCache(key, { skipLiveTime: true }).catch(() => {
      throw error;
    });
  }
  if (isSuccess(answer.status) && !options.skipStore) keep(key, answer, options);
  return answer;
}
