/*
 * Takes the insets from the safe area provider, raises them to Android's least values and stores
 * them before the frame is painted.
 */
import { useLayoutEffect } from 'react';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { safeAreaState, type SafeAreaInsets } from '@/core/shared/layout';
import { store } from '@/core/store';
import { os } from '@/platform/os';
import { statusBar } from '@/platform/systemBars';

const ANDROID_MIN_TOP = 14;
const ANDROID_MIN_BOTTOM = 8;

function withMinimums({ top, right, bottom, left }: SafeAreaInsets): SafeAreaInsets {
  if (os !== 'android') return { top, right, bottom, left };
  // The largest value wins: with a status bar of 0, a top of 5 becomes 14, while 30 stays 30.
  return {
    top: Math.max(top, statusBar.height(), ANDROID_MIN_TOP),
    right,
    bottom: Math.max(bottom, ANDROID_MIN_BOTTOM),
    left,
  };
}

/** Copies the device's insets into the store; the same values again disturb no reader. */
export function SafeAreaInsetsInit(): null {
  const insets = useSafeAreaInsets();

  useLayoutEffect(() => {
    const next = withMinimums(insets);
    const stored = store.get(safeAreaState);
    // Compared side by side, because `next` is a new object each time and would count as a change.
    const isSame = (Object.keys(next) as Array<keyof SafeAreaInsets>).every((side) => next[side] === stored[side]);
    if (!isSame) store.set(safeAreaState, next);
  }, [insets]);

  return null;
}
