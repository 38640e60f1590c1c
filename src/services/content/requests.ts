import { minute } from '@/core/times';
import { getApiUrl, getApiV2MobileUrl } from '../api/apiMode';
import type { ContentOptions } from '../records';

/** How long lists and single records stay fresh. */
export const SHORT_LIFE = 2 * minute;

type Mode = Pick<ContentOptions, 'stage' | 'local' | 'vultr'>;

export const contentUrl = ({ stage = false, local, vultr }: Mode, path: string): string =>
  getApiUrl(stage, local, vultr) + path;

export const mobileUrl = ({ stage = false, local, vultr }: Mode, path: string): string =>
  getApiV2MobileUrl(stage, local, vultr) + path;
