/*
 * Shows a Google Ad Manager banner once the start of the ads has ended, and hands its events on in
 * the shapes that the props expect. The size list is fixed at the first render, with `adSize`
 * first and not repeated: "320x50" with "300x50" and "320x50" gives "320x50", "300x50".
 */
import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { GAMBannerAd } from 'react-native-google-mobile-ads';
import { startedAds } from './inner/startedAds.native';
import { os } from './os';
import type { AdBannerProps } from './types/ads';

export type { AdBannerProps, AdError, AdLoadEvent, AdSize } from './types/ads';

/** An ad in the layout. */
export function AdBanner(props: AdBannerProps) {
  const { adUnitID, adSize, validAdSizes, onAdLoaded, onSizeChange, onAdFailedToLoad, onAppEvent, style } = props;
  const [isReady, setReady] = useState(false);
  // Another list would be another request.
  const [sizes] = useState(() => [adSize, ...validAdSizes.filter((size) => size !== adSize)]);
  useEffect(() => {
    // Used for success and failure alike, so a failed start doesn't leave the banner out for good.
    const toReady = () => setReady(true);
    startedAds().then(toReady, toReady);
  }, []);

  return (
    <View style={style}>
      {isReady ? (
        <GAMBannerAd
          unitId={adUnitID}
          sizes={sizes}
          onAdLoaded={({ width, height }) =>
            onAdLoaded(
              os === 'ios' ? { measurements: { adWidth: width, adHeight: height } } : { gadSize: { width, height } },
            )
          }
          onSizeChange={onSizeChange}
          onAdFailedToLoad={onAdFailedToLoad}
          onAppEvent={({ name, data = '' }) => onAppEvent({ name, info: data })}
        />
      ) : null}
    </View>
  );
}
