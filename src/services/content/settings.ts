import { fetchToken } from '../api/fetchToken';
import { isRecord, isSuccess } from '../api/listBody';
import type { ContentOptions, ContentSettings } from '../records';
import { contentUrl, SHORT_LIFE } from './requests';

/** The service's switches for the whole app; null when they can't be had. */
export async function settings(options: ContentOptions): Promise<ContentSettings | null> {
  try {
    const { status, data } = await fetchToken(contentUrl(options, '/v2/settings'), {
      liveTime: SHORT_LIFE,
      ...options,
    });
    return isSuccess(status) && isRecord(data) ? ((data.data as ContentSettings | undefined) ?? null) : null;
  } catch {
    return null;
  }
}
