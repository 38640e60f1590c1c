import { month } from '@/core/times';
import { getConfigNumber } from '@/core/remoteConfig/getters';
import { getApiV1Url } from '../api/apiMode';
import { fetchToken } from '../api/fetchToken';
import { isRecord, isSuccess } from '../api/listBody';
import { getFamilyKey, removeKeyFamily } from '../api/responseCache';
import type { ContentOptions, Division, FetchTokenResult, Network } from '../records';
import { contentUrl } from './requests';

type Catalog<Data> = { data: Data };

/**
 * A list that is kept for a month. One that can't be read is dropped and asked for once more, so
 * that a single bad answer doesn't stay that long. Nothing when the second is no better.
 */
async function readCatalog<Data>(
  url: string,
  options: ContentOptions,
  isCatalog: (answer: FetchTokenResult) => boolean,
): Promise<Catalog<Data> | null> {
  try {
    const request = { liveTime: month, ...options };
    let answer = await fetchToken(url, request);
    if (!isCatalog(answer)) {
      removeKeyFamily(getFamilyKey(url));
      answer = await fetchToken(url, { ...request, refreshing: true });
    }
    return isCatalog(answer) ? (answer.data as Catalog<Data>) : null;
  } catch {
    return null;
  }
}

export async function divisions(options: ContentOptions): Promise<{ data: Division[] }> {
  const { stage = false, local, vultr } = options;
  const url = `${getApiV1Url(stage, local, vultr)}/boxers/divisions?cacheKey=${getConfigNumber('divisionsCacheKey')}`;
  const names = await readCatalog<Record<string, string>>(
    url,
    options,
    ({ data }) => isRecord(data) && isRecord(data.data),
  );
  return { data: Object.entries(names?.data ?? {}).map(([alias, name]) => ({ alias, name })) };
}

export async function networks(options: ContentOptions): Promise<{ data: Network[] }> {
  const url = contentUrl(options, `/networks?cacheKey=${getConfigNumber('networksCacheKey')}`);
  const catalog = await readCatalog<Network[]>(
    url,
    options,
    ({ status, data }) => isSuccess(status) && isRecord(data) && Array.isArray(data.data),
  );
  return catalog ?? { data: [] };
}
