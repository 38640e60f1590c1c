import { useEffect, useMemo, useRef, type ComponentRef } from 'react';
import { TextInput, type NativeScrollEvent, type NativeSyntheticEvent, type ScrollView } from 'react-native';
import { keyboard } from '@/platform/keyboard';

/** Left free between the text field and the keyboard. */
const GAP = 120;

type Measurable = { measureInWindow(callback: (x: number, y: number, width: number, height: number) => void): void };

/** The browser's text fields know their focused one under another name. */
function getFocusedInput(): Measurable | null | undefined {
  const state = TextInput.State as unknown as Record<string, (() => Measurable | null) | undefined>;
  return (state.currentlyFocusedInput ?? state.currentlyFocusedField)?.call(state);
}

/** Props for a scroll view that keeps the focused text field above the keyboard. */
export function useInputScrollHandler({ extraScrollHeight = 0 }: { extraScrollHeight?: number } = {}) {
  const ref = useRef<ComponentRef<typeof ScrollView>>(null);
  const offset = useRef(0);

  useEffect(() => {
    const subscription = keyboard.addListener('keyboardDidShow', ({ endCoordinates }) => {
      getFocusedInput()?.measureInWindow((_x, y, _width, height) => {
        const hidden = y + height + GAP + extraScrollHeight - endCoordinates.screenY;
        if (hidden > 0) ref.current?.scrollTo({ y: offset.current + hidden, animated: true });
      });
    });
    return () => subscription.remove();
  }, [extraScrollHeight]);

  const scrollHandler = useMemo(
    () => ({
      ref,
      scrollEventThrottle: 16,
      onScroll({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) {
        offset.current = nativeEvent.contentOffset.y;
      },
    }),
    [],
  );
  return { scrollHandler };
}
