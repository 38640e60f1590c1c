/*
 * Makes a view a button for keyboards and screen readers, while pointer clicks, whose `detail` is
 * at least 1, do nothing here.
 */
import type { KeyboardEvent, MouseEvent } from 'react';

export const spokenPress = (onPress: () => void): object => ({
  accessible: true,
  role: 'button',
  tabIndex: 0,
  onKeyDown: ({ key }: KeyboardEvent) => (key === 'Enter' || key === ' ') && onPress(),
  // Screen readers click without a pointer.
  onClick: ({ detail }: MouseEvent) => detail === 0 && onPress(),
});
