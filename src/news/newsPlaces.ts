import { createSlots } from '@/components/createSlots';

/** What other features bring to posts; a place that nobody fills shows nothing. */
export type NewsPlaces = {
  /** The comments of a post in a sheet over the screen, beside each card of the feed and on the post's page. */
  commentsSheet: { visible: boolean; onClose: () => void; uuid: string; title: string };
  /** How many notifications are new, on the corner of the feed's bell. */
  notificationsBadge: { size: number };
};

export const { fillSlots: fillNews, isSlotFilled: hasNewsPlace, Slot: NewsPlace } = createSlots<NewsPlaces>();
