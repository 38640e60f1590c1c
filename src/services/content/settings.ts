import { NotFoundError } from '@/core/NotFoundError';
import type { ContentOptions, ContentSettings } from '../records';
import { contentSettings } from './payloads';
import { contentUrl, fetchRecord } from './requests';

/** The service's switches for the whole app; null when it has none. */
export const settings = (options: ContentOptions): Promise<ContentSettings | null> =>
  fetchRecord(contentUrl(options, '/v2/settings'), contentSettings, options).catch((error: unknown) => {
    if (error instanceof NotFoundError) return null;
    throw error;
  });
