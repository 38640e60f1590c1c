import { useContext } from 'react';
import { Easing, useAnimatedReaction, useSharedValue, withTiming, type SharedValue } from 'react-native-reanimated';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { useKeyboard } from '@/core/hooks/useKeyboard';
import type { KeyboardEasing } from '@/platform/keyboard';
import { KEYBOARD_CURVE } from '@/platform/keyboardCurve';
import { os } from '@/platform/os';

const easeOut = Easing.out(Easing.ease);

/** The curves by which the keyboard says that it moves. */
export const InputFixedKeyboardEasing: Record<KeyboardEasing, (progress: number) => number> = {
  easeIn: Easing.ease,
  easeOut,
  easeInEaseOut: easeOut,
  // iOS has no name for the curve of its keyboard; this one stays beside it.
  keyboard: Easing.bezierFn(...KEYBOARD_CURVE),
  linear: Easing.linear,
};

/** How far the keyboard reaches up from the bottom of the window, at each moment of its way. */
export function useKeyboardRise(): SharedValue<number> {
  const { keyboardHeight, keyboardDuration, keyboardEasing } = useKeyboard();
  // Android counts the keyboard from the system's bar up.
  const bar = useContext(SafeAreaInsetsContext)?.bottom ?? 0;
  const below = os === 'android' ? bar : 0;
  const rise = useSharedValue(0);
  useAnimatedReaction(
    () => (keyboardHeight.get() > 0 ? keyboardHeight.get() + below : 0),
    (height, before) => {
      if (height === before) return;
      const duration = keyboardDuration.get();
      const easing = InputFixedKeyboardEasing[keyboardEasing.get()];
      rise.set(duration > 0 ? withTiming(height, { duration, easing }) : height);
    },
  );
  return rise;
}
