/*
 * Measures how far the keyboard reaches over the view that holds the returned ref, in whole units
 * from 0 up to the view's height. It listens only while the screen has the focus.
 */
import { useIsFocused } from '@react-navigation/native';
import { type ComponentRef, useEffect, useRef, useState } from 'react';
import { LayoutAnimation, type View } from 'react-native';
import { keyboard, type KeyboardEvent } from '@/platform/keyboard';
import { os } from '@/platform/os';

const [SHOW, HIDE] =
  os === 'ios'
    ? (['keyboardWillShow', 'keyboardWillHide'] as const)
    : (['keyboardDidShow', 'keyboardDidHide'] as const);

/** How much of a view the keyboard covers; the view must be a native one. */
export function useKeyboardOverlap() {
  const ref = useRef<ComponentRef<typeof View>>(null);
  const [overlap, setOverlap] = useState(0);

  // A tab stays mounted behind the others, whose keyboards are none of its business.
  const isFocused = useIsFocused();
  useEffect(() => {
    if (!isFocused) return undefined;
    const move = ({ duration }: KeyboardEvent, next: number) => {
      if (os === 'ios' && duration > 0) {
        // Must come before setOverlap, as it animates the next layout change only.
        LayoutAnimation.configureNext({ duration: Math.max(10, duration), update: { type: 'keyboard' } });
      }
      setOverlap(next);
    };
    const subscriptions = [
      keyboard.addListener(SHOW, (event) => {
        const { screenY } = event.endCoordinates;
        // A view at y 100 with height 700 and a keyboard that starts at 500 give 300. A view
        // without height yet, or a keyboard without a position, changes nothing.
        ref.current?.measureInWindow((_x, y, _width, height) => {
          if (screenY > 0 && height > 0) move(event, Math.round(Math.min(height, Math.max(0, y + height - screenY))));
        });
      }),
      keyboard.addListener(HIDE, (event) => move(event, 0)),
    ];
    return () => {
      subscriptions.forEach((subscription) => subscription.remove());
      // Once the listeners are gone no hide event would clear the old value.
      setOverlap(0);
    };
  }, [isFocused]);

  return { ref, overlap };
}
