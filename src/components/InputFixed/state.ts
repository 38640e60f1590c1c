import { atom } from 'jotai';
import type { RefObject } from 'react';
import { keyedFamily } from '@/core/keyedFamily';

/** The failure of a send that needs an account. */
export const NOT_SIGNED_IN = 'NOT_SIGNED_IN';
/** The failure of an answer to something that is there no more. */
export const ANSWERED_IS_GONE = 'ANSWERED_IS_GONE';

/** What the text of a docked input answers, wherever that is by now. */
export type InputFixedTarget = {
  id: string | null;
  /** Takes the text. What it gives in the end names the row that shows it, for `useSentInView`. */
  onSend: (text: string) => unknown;
  /** Holds the element that stays in sight meanwhile. */
  ref?: RefObject<unknown>;
  /** The name in the header above the field; without one there is no header. */
  title: string | null;
  /** What is being answered. */
  comment: string | null;
};

export const NO_TARGET: InputFixedTarget = {
  id: null,
  title: null,
  comment: null,
  onSend() {
    throw new Error('Nothing is answered.');
  },
};

/** The target of each provider, by its identifier. */
export const inputFixedState = keyedFamily(
  (identifier: string) => identifier,
  () => atom(NO_TARGET),
);

export type InputFixedDraft = { text: string; isSending: boolean };

export const NO_DRAFT: InputFixedDraft = { text: '', isSending: false };

/** What was typed for it. It waits there for its author, also while another screen is open. */
export const inputFixedDraft = keyedFamily(
  (identifier: string) => identifier,
  () => atom(NO_DRAFT),
);

export type InputFixedSent = { key: unknown; reveal: (row: RefObject<unknown>) => void };

/** What was last sent from there, until it is in view. */
export const inputFixedSent = keyedFamily(
  (identifier: string) => identifier,
  () => atom<InputFixedSent | null>(null),
);

export type InputFixedChoice = {
  isInputFixedId: boolean;
  /** Something else is being answered. */
  invisibleInputFixedId: boolean;
};

const CHOSEN: InputFixedChoice = { isInputFixedId: true, invisibleInputFixedId: false };
const OTHER: InputFixedChoice = { isInputFixedId: false, invisibleInputFixedId: true };
const NONE: InputFixedChoice = { isInputFixedId: false, invisibleInputFixedId: false };

/** The same record until the choice changes, so that only the rows concerned are drawn again. */
export const isInputFixedSelector = keyedFamily(
  ({ identifier, inputId }: { identifier: string; inputId: string }) => JSON.stringify([identifier, inputId]),
  ({ identifier, inputId }) =>
    atom((get): InputFixedChoice => {
      const { id } = get(inputFixedState(identifier));
      if (id === inputId) return CHOSEN;
      return id === null ? NONE : OTHER;
    }),
);

/** Whether something is being answered. */
export const hasInputFixedTarget = keyedFamily(
  (identifier: string) => identifier,
  (identifier) => atom((get) => get(inputFixedState(identifier)).id !== null),
);
