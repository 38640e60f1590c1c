/*
 * Draws the tab's ad in a band right below the logo row. The band's position and height come from
 * the header's layout state, while the slot reports the height it really takes back into the
 * header's banner height atom. In search mode the shared bannerAnim shrinks the band to nothing,
 * and pointerEvents of 'none' also makes its content inert.
 */
import { useAtomValue, useSetAtom } from 'jotai';
import { useCallback, useLayoutEffect } from 'react';
import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import { useAd, type AdPlacementKey } from '@/core/shared/adContext';
import { safeAreaState } from '@/core/shared/layout';
import { Inert } from '@/platform/Inert';
import { isSlotFilled, Slot, type SlotSize } from '../slots';
import { useHeaderListAnimationContext } from './context';
import { headerListBannerHeightState, headerListState } from './state';

type HeaderBannerProps = {
  unitId: AdPlacementKey;
  pointerEvents: ViewStyle['pointerEvents'];
  style: StyleProp<ViewStyle>;
};

/** The tab's ad, whose height the header's layout follows. */
export function HeaderBanner({ unitId, pointerEvents, style }: HeaderBannerProps) {
  const { id, listStateParams, bannerAnim } = useHeaderListAnimationContext();
  const { bannerBand, logoBlockHeight } = useAtomValue(headerListState(listStateParams));
  const { top } = useAtomValue(safeAreaState);
  const setHeight = useSetAtom(headerListBannerHeightState(id));
  const { isAd } = useAd();
  // Both are needed: ads must be on and something must fill the slot. If either turns false later,
  // the effect below runs again and sets the height to 0.
  const isExpected = isAd && isSlotFilled('adBanner');

  // No banner will report itself, so the header closes the room that it keeps for one.
  useLayoutEffect(() => {
    if (!isExpected) setHeight(0);
  }, [isExpected, setHeight]);

  const onSizeChange = useCallback(({ height }: SlotSize) => setHeight(height), [setHeight]);
  // Scaling changes only what is drawn; the height in the layout state stays as it was.
  const scaled = useAnimatedStyle(() => ({ transform: [{ scale: bannerAnim.get() }] }));
  return (
    <Animated.View
      style={[styles.band, style, { top: top + logoBlockHeight, height: bannerBand, pointerEvents }, scaled]}
    >
      <Inert inert={pointerEvents === 'none'}>
        <Slot name="adBanner" unitId={unitId} onSizeChange={onSizeChange} />
      </Inert>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  band: { position: 'absolute', left: 0, width: '100%', overflow: 'hidden', zIndex: 119 },
});
