/*
 * Moves an absolutely placed panel between its resting place below the search bar and one window
 * height down. The focus flag in the shared search state starts a slide in either direction. Once
 * a slide has ended, the same flag is copied to headerListSearchLayoutDisplayed, so readers of
 * that state see the change after the movement, not at its start.
 */
import { useAtomValue, useSetAtom } from 'jotai';
import { useLayoutEffect, useRef, type ReactNode } from 'react';
import { StyleSheet, useWindowDimensions } from 'react-native';
import Animated, { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { safeAreaState } from '@/core/shared/layout';
import { useTheme } from '@/theme/context';
import { useHeaderListAnimationContext } from './context';
import { headerListSearchLayoutDisplayed, headerListSearchState, headerListState } from './state';

const SLIDE = { duration: 250, easing: Easing.inOut(Easing.ease) };

type SearchLayoutProps = {
  /** Height of the screen area under the header. */
  heightContainer: number;
  children: ReactNode;
};

/** The results panel that slides up from the bottom of the screen while the search has focus. */
export function SearchLayout({ heightContainer, children }: SearchLayoutProps) {
  const { id, listStateParams } = useHeaderListAnimationContext();
  const { searchTop } = useAtomValue(headerListState(listStateParams)).section;
  const { top } = useAtomValue(safeAreaState);
  const { focus } = useAtomValue(headerListSearchState(id));
  const setDisplayed = useSetAtom(headerListSearchLayoutDisplayed(id));
  const { height: windowHeight } = useWindowDimensions();
  const { background } = useTheme().theme;

  // Starts a full window height down, so the panel mounts out of sight.
  const offset = useSharedValue(windowHeight);
  const frame = useRef(0);

  useLayoutEffect(() => {
    const arrive = () => {
      frame.current = requestAnimationFrame(() => setDisplayed(focus));
    };
    // With a top inset of 24 and a searchTop of 64 the panel comes to rest at 88.
    offset.set(
      withTiming(focus ? top + searchTop : windowHeight, SLIDE, (finished) => {
        // A slide that is interrupted reports false here and leaves the displayed state as it was.
        if (finished) scheduleOnRN(arrive);
      }),
    );
    // Drops a pending frame, which would otherwise publish an outdated focus.
    return () => cancelAnimationFrame(frame.current);
  }, [focus, offset, searchTop, setDisplayed, top, windowHeight]);

  const moved = useAnimatedStyle(() => ({ transform: [{ translateY: offset.get() }] }));
  return (
    <Animated.View
      style={[styles.panel, { height: heightContainer - searchTop - top, backgroundColor: background }, moved]}
    >
      {children}
    </Animated.View>
  );
}

const styles = StyleSheet.create({ panel: { position: 'absolute', top: 0, left: 0, width: '100%' } });
