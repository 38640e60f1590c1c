import { createSlots } from '@/components/createSlots';

/** What other features bring to posts; a slot that nobody fills shows nothing. */
export type NewsSlots = {
  /** The comments of a post, in a sheet over the screen. */
  commentsSheet: { onClose: () => void; uuid: string; title: string; returnFocus: () => void };
  /** How many notifications are new, on the corner of the feed's bell. */
  notificationsBadge: { size: number };
};

export const { fillSlots: fillNews, isSlotFilled: hasNewsSlot, Slot: NewsSlot } = createSlots<NewsSlots>();
