import { createSlots } from './createSlots';

export type SlotSize = { x: number; y: number; width: number; height: number };

/** Places in the kit where a feature's piece is drawn, with what each piece is given. */
export type Slots = {
  /** Under the titles of the boxers header. */
  divisionPills: { type: string | null };
  /** A video link inside a text. */
  youtubeFrame: { url: string };
  /** In the header of a list or at the top of a screen; it reports its size, with height 0 when there is no ad to show. */
  adBanner: { unitId: string; onSizeChange?: (size: SlotSize) => void };
};

export const { fillSlots, isSlotFilled, Slot } = createSlots<Slots>();
