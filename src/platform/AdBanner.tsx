import { useEffect, useEffectEvent, useState } from 'react';
import { View } from 'react-native';
import { os } from './os';
import { AdCreative, nextAdvertiser } from './standIns/ads/AdCreative';
import { requestAdStandIn } from './standIns/ads/adRequests';
import type { AdBannerProps, AdSize } from './types/ads';

export type { AdBannerProps, AdError, AdLoadEvent, AdSize } from './types/ads';

function readSize(text: string): AdSize {
  const [width = 0, height = 0] = text.split('x').map(Number);
  return { width, height };
}

/** An ad in the layout, made up here. */
export function AdBanner(props: AdBannerProps) {
  const { adSize, validAdSizes, onAdLoaded, onSizeChange, onAdFailedToLoad, onAppEvent, style } = props;
  const [ad, setAd] = useState<{ size: AdSize; advertiser: ReturnType<typeof nextAdvertiser> }>();
  const request = useEffectEvent(() =>
    requestAdStandIn(
      { adSize, validAdSizes },
      (text) => {
        const size = readSize(text);
        const { width, height } = size;
        const advertiser = nextAdvertiser();
        setAd({ size, advertiser });
        onAdLoaded(os === 'ios' ? { measurements: { adWidth: width, adHeight: height } } : { gadSize: size });
        onSizeChange(size);
        onAppEvent({ name: 'advertiser', info: advertiser.name });
      },
      onAdFailedToLoad,
    ),
  );
  useEffect(() => request(), []);
  return <View style={style}>{ad ? <AdCreative {...ad} /> : null}</View>;
}
