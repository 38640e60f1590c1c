import { createElement, type ComponentType, type ReactElement } from 'react';

/** Where other features' pieces are drawn: `Slots` says what the piece in each is given. */
export function createSlots<Slots extends Record<string, object>>() {
  const filling: { [Name in keyof Slots]?: ComponentType<Slots[Name]> } = {};

  /** Called while the app's modules load, before the first screen is drawn. */
  function fillSlots(pieces: { [Name in keyof Slots]?: ComponentType<Slots[Name]> }): void {
    Object.assign(filling, pieces);
  }

  const isSlotFilled = (name: keyof Slots): boolean => filling[name] !== undefined;

  /** Draws what fills the slot; an empty one draws nothing. */
  function Slot<Name extends keyof Slots>({ name, ...props }: { name: Name } & Slots[Name]): ReactElement | null {
    const piece = filling[name] as ComponentType<object> | undefined;
    return piece ? createElement(piece, props) : null;
  }

  return { fillSlots, isSlotFilled, Slot };
}
