/*
 * Turns a press of the space key into one click, without scrolling.
 */
import type { KeyboardEvent } from 'react';

export const pressedBySpace: object = {
  onKeyDownCapture: (event: KeyboardEvent<HTMLElement>) => {
    if (event.key !== ' ') return;
    event.preventDefault();
    if (!event.repeat) event.currentTarget.click();
  },
};
