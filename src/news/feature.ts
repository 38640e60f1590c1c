/*
 * Registers the news with the app in a single record: its routes, its tab, the provider of likes,
 * and the components that it lends to other places. The post screen is imported only when needed,
 * while the feed is loaded along with this record.
 */
import type { Feature } from '@/components/screens/feature';
import { lazyScreen } from '@/components/screens/lazyScreen';
import { isRecordId } from '@/core/utils';
import { NewsListBadge } from '@/notifications/NewsListBadge';
import { os } from '@/platform/os';
import type { NewsData } from '@/services/records';
import { icons } from '@/theme/icons';
import { YoutubeFrame } from './YoutubeFrame';
import { NewsList } from './feed/NewsList';
import { NewsLikesProvider } from './social/NewsLikesProvider';
import { Voted } from './Voted';
import { YoutubeFrameAndroidScreen } from './video/YoutubeFrameAndroidScreen';

/**
 * All is optional because a link to posts/:id brings just an id, whereas the feed navigates with
 * the whole post. Whoever reads these can't count on attributes being there.
 */
export type NewsRouteParams = Partial<Omit<NewsData, 'attributes'>> & {
  attributes?: Partial<NewsData['attributes']>;
  id?: number | string;
  from?: 'list' | 'related' | 'notifications';
};

export type NewsScreens = {
  News: NewsRouteParams;
  YoutubeFrameAndroid: { url: string; onClose?: () => void };
};
export type NewsTabs = { NewsList: { scrollFeedToTop?: number } | undefined };

export const news: Feature<NewsScreens, NewsTabs> = {
  routes: {
    News: {
      path: 'posts/:id',
      isWebPage: true,
      linkParams: { id: isRecordId },
      screen: lazyScreen(async () => (await import('./post/News')).News),
    },
    YoutubeFrameAndroid: { screen: YoutubeFrameAndroidScreen, isOpen: () => os === 'android' },
  },
  slots: { youtubeFrame: YoutubeFrame },
  tabs: {
    NewsList: {
      screen: NewsList,
      name: 'news',
      order: 40,
      Icon: icons.NewsTab,
      path: 'news',
      flag: 'isNews',
      Badge: NewsListBadge,
      // The time makes each press a new value, so the feed's effect that depends on it runs again.
      // A constant such as true would work for the first press only.
      pressedAgain: () => ({ scrollFeedToTop: Date.now() }),
    },
  },
  Provider: NewsLikesProvider,
  eventPage: { polls: Voted },
};
