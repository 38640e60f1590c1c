/*
 * Mirrors the keyboard's state into Reanimated shared values, so that styles can follow it without
 * a React render. The values start from what the keyboard reports at the first render; after that
 * the show and hide listeners write them, and the returned animated style reads the height.
 */
import { useEffect } from 'react';
import { useAnimatedStyle, useSharedValue } from 'react-native-reanimated';
import { keyboard, type KeyboardEasing, type KeyboardMetrics } from '@/platform/keyboard';
import { os } from '@/platform/os';

/**
 * Becomes part of the event names: `keyboardWillShow` on iOS, `keyboardDidShow` elsewhere.
 */
const MOMENT = os === 'ios' ? 'Will' : 'Did';

/** The keyboard as animations see it. iOS tells before it moves, Android after. */
export function useKeyboard() {
  const keyboardShow = useSharedValue(keyboard.isVisible());
  const keyboardHeight = useSharedValue(keyboard.metrics()?.height ?? 0);
  const keyboardStartCoordinates = useSharedValue<KeyboardMetrics | null>(null);
  const keyboardEasing = useSharedValue<KeyboardEasing>('linear');
  const keyboardDuration = useSharedValue(0);

  useEffect(() => {
    const subscriptions = [
      keyboard.addListener(`keyboard${MOMENT}Show`, ({ duration, easing, endCoordinates }) => {
        keyboardEasing.set(easing);
        keyboardDuration.set(duration);
        keyboardStartCoordinates.set({ ...endCoordinates });
        keyboardHeight.set(endCoordinates.height);
        keyboardShow.set(true);
      }),
      keyboard.addListener(`keyboard${MOMENT}Hide`, () => {
        // Easing, duration and start coordinates aren't reset here: after a hide they still hold
        // those of the last show.
        keyboardHeight.set(0);
        keyboardShow.set(false);
      }),
    ];
    return () => subscriptions.forEach((subscription) => subscription.remove());
  }, [keyboardShow, keyboardHeight, keyboardStartCoordinates, keyboardEasing, keyboardDuration]);

  const keyboardHeightAnimatedStyle = useAnimatedStyle(() => ({ height: keyboardHeight.get() }));

  return {
    keyboardShow,
    keyboardHeight,
    keyboardStartCoordinates,
    keyboardHeightAnimatedStyle,
    keyboardEasing,
    keyboardDuration,
  };
}
