import { createElement, type ComponentType, type ReactElement } from 'react';

export type SlotSize = { x: number; y: number; width: number; height: number };

/** Places in the kit where a feature's piece is drawn, with what each piece is given. */
export type Slots = {
  /** Under the titles of the boxers header. */
  divisionPills: { type: string | null };
  /** A video link inside a text. */
  youtubeFrame: { url: string };
  /** In the header of a list; it reports its size, with height 0 when there is no ad to show. */
  adBanner: { unitId: string; onSizeChange: (size: SlotSize) => void };
};

export type SlotName = keyof Slots;
type Filling = { [Name in SlotName]?: ComponentType<Slots[Name]> };

const filling: Filling = {};

/** Called while the app's modules load, before the first screen is drawn. */
export function fillSlots(pieces: Filling): void {
  Object.assign(filling, pieces);
}

export const isSlotFilled = (name: SlotName): boolean => filling[name] !== undefined;

/** Draws what fills the place; an empty place draws nothing. */
export function Slot<Name extends SlotName>({ name, ...props }: { name: Name } & Slots[Name]): ReactElement | null {
  const piece = filling[name] as ComponentType<object> | undefined;
  return piece ? createElement(piece, props) : null;
}
