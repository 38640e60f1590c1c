import type { ContentOptions, ContentSettings } from '../records';
import { contentSettings } from './payloads';
import { contentUrl, fetchContent } from './requests';

/** The service's switches for the whole app; null when they can't be had. */
export async function settings(options: ContentOptions): Promise<ContentSettings | null> {
  try {
    const { body } = await fetchContent(contentUrl(options, '/v2/settings'), contentSettings, options);
    return body && body.data;
  } catch {
    return null;
  }
}
