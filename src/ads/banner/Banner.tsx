import { useIsFocused } from '@react-navigation/native';
import { useAtomValue } from 'jotai';
import { memo, useLayoutEffect, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import type { Slots } from '@/components/slots';
import { analytics } from '@/core/analytics';
import { useConfigNumber, useLatest } from '@/core/hooks';
import { second } from '@/core/times';
import { AdBanner } from '@/platform/AdBanner';
import { testBox } from '@/theme';
import { BANNERS_ADS } from '../placements';
import { adRuntimeState, isAdState } from '../state';
import { BannerInfo } from './BannerInfo';
import { fitBannerToWidth, leavesRoom } from './bannerSize';
import { useBannerAd, type BannerRequest } from './useBannerAd';
import { useBannerRefresh } from './useBannerRefresh';

type BannerProps = Slots['adBanner'];

/** The ad of one placement, as wide as its place. */
export const Banner = memo(function Banner({ unitId, onSizeChange }: BannerProps) {
  const path = BANNERS_ADS.get(unitId);
  const isAd = useAtomValue(isAdState);
  return isAd && path ? <AdaptiveBanner unitId={unitId} path={path} onSizeChange={onSizeChange} /> : null;
});

function AdaptiveBanner({ unitId, path, onSizeChange }: BannerProps & { path: string }) {
  const { ready } = useAtomValue(adRuntimeState);
  const isFocused = useIsFocused();
  // A tab may be there before anybody has opened it; its ad isn't.
  const [wasSeen, setWasSeen] = useState(isFocused);
  if (isFocused && !wasSeen) setWasSeen(true);
  const seconds = useConfigNumber('adBannerRefreshIntervalSeconds') || 15;
  const { width: windowWidth, height: windowHeight } = useWindowDimensions();
  /** What the window is wider than the ad's place; mostly nothing. So a turned device needs no second look. */
  const [inset, setInset] = useState(0);
  const width = windowWidth - inset;
  const { request, shown, size, isOpen, refresh, ...events } = useBannerAd({ path, width, windowHeight, isFocused });
  useBannerRefresh({
    isFocused: isFocused && ready,
    intervalMs: Math.max(1, seconds) * second,
    onRefresh: refresh,
  });

  const { scale, fittedHeight } = fitBannerToWidth(width, size);
  // One that came before the device was turned may be too high now.
  const height = isOpen && leavesRoom({ width, windowHeight }, size) ? fittedHeight : 0;
  const latest = useLatest({ onSizeChange });
  // Before the first frame, so that what lies around it is drawn in its place at once.
  useLayoutEffect(() => latest.onSizeChange?.({ x: 0, y: 0, width, height }), [latest, width, height]);
  return (
    <View style={[styles.place, { minHeight: height }]}>
      <BannerInfo unitId={unitId} position="top" />
      <View
        {...testBox(`banner_${unitId}_${request.attempt}`)}
        onLayout={({ nativeEvent: { layout } }) => layout.width > 1 && setInset(windowWidth - layout.width)}
        style={[styles.slot, { height }]}
      >
        {ready && wasSeen ? (
          <View style={[styles.ad, size, { transform: [{ scale }] }]}>
            {shown && shown.attempt !== request.attempt ? (
              <AdBanner key={shown.attempt} {...toRequest(path, shown)} {...SETTLED} />
            ) : null}
            <AdBanner key={request.attempt} {...toRequest(path, request)} {...events} />
          </View>
        ) : null}
      </View>
      <BannerInfo unitId={unitId} position="bottom" />
    </View>
  );
}

/** Each view makes one request, so what it is given never changes. */
const toRequest = (path: string, { primary, sizes }: BannerRequest) => ({
  adUnitID: path,
  adSize: sizes[primary]!,
  validAdSizes: sizes,
  onAppEvent: ({ name, info }: { name: string; info: string }) => analytics.log('ad_banner_app_event', { name, info }),
  style: StyleSheet.absoluteFill,
});

/** An ad that only waits for the next one has nothing more to tell. */
const SETTLED = { onAdLoaded() {}, onSizeChange() {}, onAdFailedToLoad() {} };

const styles = StyleSheet.create({
  place: { width: '100%' },
  slot: { width: '100%', overflow: 'hidden', pointerEvents: 'box-none' },
  ad: { transformOrigin: 'top left' },
});
