/*
 * Follows a list's scroll offset on the UI thread and tells React only when the list reaches or
 * leaves its top.
 */
import { useState } from 'react';
import { useAnimatedReaction, useAnimatedScrollHandler, useSharedValue } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

/** Whether a list stands at its top; `onScroll` is for the list. */
export function useIsAtTop() {
  const [isAtTop, setAtTop] = useState(true);
  const contentOffsetY = useSharedValue(0);
  const onScroll = useAnimatedScrollHandler((event) => contentOffsetY.set(event.contentOffset.y));
  useAnimatedReaction(
    () => contentOffsetY.get() <= 0,
    (now, before) => {
      // On the first run there is no earlier value, and the state already starts as true.
      if (before !== null && now !== before) scheduleOnRN(setAtTop, now);
    },
  );
  return { isAtTop, contentOffsetY, onScroll };
}
