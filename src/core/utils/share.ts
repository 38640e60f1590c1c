import { settings } from '@/platform/settings';
import { share, type ShareResult } from '@/platform/share';
import { t } from '../shared/text';

export type ShareTarget = {
  /** The section of the web site. */
  type: 'events' | 'posts';
  /** The item's uuid, or its id when it has none. */
  identifier: string | number;
  title: string;
};

const shareUrl = ({ type, identifier }: Pick<ShareTarget, 'type' | 'identifier'>): string =>
  `${settings.webOrigin}/${type}/${identifier}`;

export const shareEvent = (target: ShareTarget): Promise<ShareResult> =>
  share({ message: t('links.share', { title: target.title, url: shareUrl(target) }) });

/** The event's public web page. */
export const fightEventShareUrl = (identifier: string | number): string => shareUrl({ type: 'events', identifier });
