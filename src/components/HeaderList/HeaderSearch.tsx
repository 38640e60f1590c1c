/*
 * Draws the search bar and moves the whole header in and out of search mode. Focusing the bar
 * animates four shared values from 1 to 0, which the other parts of the header use as their scale,
 * and this area slides up to the safe area's top. What is typed is kept locally and reaches the
 * search atom after a pause. Cancelling runs the animation back first and clears the search at its
 * end.
 */
import { useAtom, useAtomValue } from 'jotai';
import { useCallback, useEffect, useLayoutEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import Animated, { Easing, useAnimatedStyle, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { analytics } from '@/core/analytics';
import { logLine } from '@/core/crashLog';
import { useBackHandler } from '@/core/hooks/useBackHandler';
import { useDebounceEffect } from '@/core/hooks/useDebounceEffect';
import { safeAreaState } from '@/core/shared/layout';
import { keyboard } from '@/platform/keyboard';
import { useIsChosenTab } from '../screens/TabFrame';
import { useHeaderListAnimationContext } from './context';
import { SearchBar } from './SearchBar';
import { headerListSearchSelector, headerListState } from './state';
import { useHeaderBackground } from './useHeaderBackground';

const SHRINK = { duration: 200, easing: Easing.inOut(Easing.ease) };
const TYPING_PAUSE = 400;

type HeaderSearchProps = {
  searchPlaceholder: string;
  onOpenFilters?: () => void;
  onResetFilters?: () => void;
  isBoxersScreen: boolean;
};

/** The search area, which in search mode is all that is left of the header. */
export function HeaderSearch({ searchPlaceholder, onOpenFilters, onResetFilters, isBoxersScreen }: HeaderSearchProps) {
  const { id, listStateParams, headerOffset, ...anims } = useHeaderListAnimationContext();
  const { headerAnim, searchAnim, titlesAnim, bannerAnim } = anims;
  const { logoBlockHeight, bannerBand, searchHeight } = useAtomValue(headerListState(listStateParams));
  const { top } = useAtomValue(safeAreaState);
  const [{ text, focus, filter }, setSearch] = useAtom(headerListSearchSelector(id));
  const [typed, setTyped] = useState(text);

  // Runs all four animations with the same timing and hangs the callback on searchAnim alone, so
  // it is called once. It arrives on the UI thread and is sent over to React's. An interrupted
  // animation reports finished as false, so a cancel that a new start overtakes doesn't clear the
  // search.
  const showOnlySearch = useCallback(
    (only: boolean, then?: () => void) => {
      logLine(only ? 'show only search' : 'show all header');
      const target = only ? 0 : 1;
      for (const anim of [headerAnim, titlesAnim, bannerAnim]) anim.set(withTiming(target, SHRINK));
      searchAnim.set(
        withTiming(target, SHRINK, (finished) => {
          if (finished && then) scheduleOnRN(then);
        }),
      );
    },
    [headerAnim, searchAnim, titlesAnim, bannerAnim],
  );

  // Also covers a focus that was already set on mount or is changed in the atom from elsewhere,
  // without start or cancel.
  useLayoutEffect(() => showOnlySearch(focus), [focus, showOnlySearch]);

  // A header without a search bar can't be left in search mode.
  useEffect(
    () => () => {
      for (const anim of [headerAnim, searchAnim, titlesAnim, bannerAnim]) anim.set(1);
    },
    [headerAnim, searchAnim, titlesAnim, bannerAnim],
  );

  useDebounceEffect(() => setSearch({ text: typed }), [typed], { duration: TYPING_PAUSE });

  const change = (text: string) => {
    setTyped(text);
    // An emptied field takes effect at once; only other text waits for the pause of 400 ms.
    if (text === '') setSearch({ text });
  };

  const start = () => {
    analytics.log('search_used');
    setSearch({ focus: true });
    showOnlySearch(true);
  };

  const cancel = () => {
    analytics.log('search_cancel');
    // Text and focus stay until the header is back, so the cancel button and the results don't
    // vanish halfway. The local text is cleared too, or the debounce could write the old one
    // again.
    showOnlySearch(false, () => {
      setSearch({ text: '', focus: false });
      setTyped('');
      keyboard.dismiss();
    });
  };

  // One that was left open in another tab stays.
  const isChosen = useIsChosenTab();
  useBackHandler(() => {
    if (focus && isChosen) cancel();
    return focus && isChosen;
  });

  // At 1 the area has zIndex 118 and sits below logo and banner, moved along by the scroll offset.
  // At 0 it has zIndex 1 and sits at top, whatever the offset is.
  const moved = useAnimatedStyle(() => ({
    zIndex: Math.round(1 + 117 * searchAnim.get()),
    transform: [{ translateY: top + (logoBlockHeight + bannerBand + headerOffset.get()) * searchAnim.get() }],
  }));
  return (
    <Animated.View style={[styles.area, { height: searchHeight, backgroundColor: useHeaderBackground() }, moved]}>
      <SearchBar
        value={typed}
        placeholder={searchPlaceholder}
        onChangeText={change}
        onFocus={start}
        cancel={focus}
        onPressCancel={cancel}
        filter={!focus}
        filterUse={filter}
        onPressFilter={onOpenFilters}
        onPressResetFilter={onResetFilters}
        isBoxersScreen={isBoxersScreen}
      />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  area: {
    position: 'absolute',
    top: 0,
    left: 0,
    width: '100%',
    paddingTop: 12,
    paddingHorizontal: 16,
    overflow: 'hidden',
  },
});
