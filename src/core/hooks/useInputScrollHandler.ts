import { useCallback, useEffect, useMemo, useRef, useState, type ComponentRef } from 'react';
import { TextInput, type ScrollView } from 'react-native';
import { keyboard } from '@/platform/keyboard';
import { useScrollBeginDrag } from '@/platform/scrollBeginDrag';

/** Left free between the text field and the keyboard. */
const GAP = 120;

type Measured = (x: number, y: number, width: number, height: number) => void;
type Measurable = {
  measureInWindow(callback: Measured): void;
  measureLayout(relativeTo: object, callback: Measured): void;
};

/** The browser's text fields know their focused one under another name. */
function getFocusedInput(): Measurable | null | undefined {
  const state = TextInput.State as unknown as Record<string, (() => Measurable | null) | undefined>;
  return (state.currentlyFocusedInput ?? state.currentlyFocusedField)?.call(state);
}

/** Props for a scroll view that keeps the focused text field above the keyboard, also while the field grows. */
export function useInputScrollHandler({ extraScrollHeight = 0 }: { extraScrollHeight?: number } = {}) {
  const ref = useRef<ComponentRef<typeof ScrollView>>(null);
  const contentHeight = useRef(0);
  const hasFocus = useRef(false);
  /** Since the field was put above the keyboard, somebody has moved it. */
  const wasDragged = useRef(false);
  /** Below the last field, so that it can be scrolled up. */
  const [room, setRoom] = useState(0);
  const gap = GAP + extraScrollHeight;

  const reveal = useCallback(
    ({ most = Infinity, animated = true } = {}) => {
      const keys = keyboard.metrics();
      const content = ref.current?.getInnerViewRef();
      const input = getFocusedInput();
      if (!keys || !hasFocus.current || !content || !input) return;
      ref.current?.measureInWindow((_left, top) =>
        input.measureInWindow((_x, y, _width, height) => {
          const hidden = y + height + gap - keys.screenY;
          // Where there is no room for both, the gap gives way to the beginning of the field, and that to its end.
          const distance = Math.max(Math.min(hidden, y - top), hidden - gap);
          if (distance <= 0 || hidden > most) return;
          // What is told of a scrolling may come late; the field's place in the content says how far it went.
          input.measureLayout(content, (_contentX, place) => {
            const scrolled = top + place - y;
            ref.current?.scrollTo({ y: scrolled + distance, animated });
          });
        }),
      );
    },
    [gap],
  );

  useEffect(() => {
    const subscriptions = [
      keyboard.addListener('keyboardDidShow', ({ endCoordinates: { height } }) => hasFocus.current && setRoom(height)),
      keyboard.addListener('keyboardDidHide', () => setRoom(0)),
    ];
    return () => subscriptions.forEach((subscription) => subscription.remove());
  }, []);
  useEffect(() => {
    if (room > 0) reveal();
  }, [room, reveal]);
  const drag = useScrollBeginDrag({ onScrollBeginDrag: () => void (wasDragged.current = true) });

  const scrollHandler = useMemo(
    () => ({
      ...drag,
      ref,
      contentContainerStyle: { paddingBottom: room },
      onFocus() {
        hasFocus.current = true;
        wasDragged.current = false;
        reveal();
      },
      onBlur() {
        hasFocus.current = false;
      },
      onContentSizeChange(_width: number, height: number) {
        const grown = height - contentHeight.current;
        contentHeight.current = height;
        // At once, as typing ends animations. Who has left the field stays there.
        if (grown > 0) reveal({ most: wasDragged.current ? grown + gap : undefined, animated: false });
      },
    }),
    [drag, room, reveal, gap],
  );
  return { scrollHandler };
}
