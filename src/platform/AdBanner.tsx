/*
 * Checks the sizes of an ad before the native banner is mounted, then passes the banner's events
 * on in the shapes that the props expect. A wrong size leaves the view empty and is reported
 * through `onAdFailedToLoad`.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { View } from 'react-native';
import { BannerView } from './inner/BannerView';
import { os } from './os';
import type { AdBannerProps } from './types/ads';

export type { AdBannerProps, AdError, AdLoadEvent, AdSize } from './types/ads';

/**
 * Each side has one to four digits and no leading zero: "320x50" passes, "0x50" and "320.5x50"
 * don't.
 */
const SIZE = /^[1-9]\d{0,3}x[1-9]\d{0,3}$/;

/** An ad in the layout. */
export function AdBanner(props: AdBannerProps) {
  const { adUnitID, adSize, validAdSizes, onAdLoaded, onSizeChange, onAdFailedToLoad, onAppEvent, style } = props;
  // Another list would be another request.
  const [sizes] = useState(() => [adSize, ...validAdSizes.filter((size) => size !== adSize)]);
  const wrong = sizes.find((size) => !SIZE.test(size));
  const hasAd = useRef(false);
  // Calls the callback of the latest render without being a dependency, so a new callback doesn't
  // report the same size again.
  const refuse = useEffectEvent(() =>
    onAdFailedToLoad({ code: 'invalid-size', message: `"${wrong}" is no size such as "320x50"` }),
  );
  // The SDK would end the app.
  useEffect(() => {
    if (wrong !== undefined) refuse();
  }, [wrong]);

  return (
    <View style={style}>
      {wrong === undefined ? (
        <BannerView
          unitId={adUnitID}
          sizes={sizes}
          onAdLoaded={({ width, height }) => {
            // Set before the callback runs, so that a size change that follows is passed on.
            hasAd.current = true;
            onAdLoaded(
              os === 'ios' ? { measurements: { adWidth: width, adHeight: height } } : { gadSize: { width, height } },
            );
          }}
          // Until there is an ad, this is only the size that was asked for.
          onSizeChange={(size) => hasAd.current && onSizeChange(size)}
          onAdFailedToLoad={onAdFailedToLoad}
          onAppEvent={({ name, data = '' }) => onAppEvent({ name, info: data })}
        />
      ) : null}
    </View>
  );
}
