import type { ContentOptions, ContentSettings } from '../records';
import { contentSettings } from './payloads';
import { contentUrl, fetchRecord } from './requests';

/** The service's switches for the whole app. */
export const settings = (options: ContentOptions): Promise<ContentSettings> =>
  fetchRecord(contentUrl(options, '/v2/settings'), contentSettings, options);
