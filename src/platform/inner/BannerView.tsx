import { useEffect, useEffectEvent, useState } from 'react';
import { os } from '../os';
import { AdCreative, nextAdvertiser } from '../standIns/ads/AdCreative';
import { requestAdStandIn } from '../standIns/ads/adRequests';
import type { AdSize, BannerViewProps } from '../types/ads';

/** The largest number that Android takes for a side. */
const HIGHEST = 2 ** 31 - 1;

/** As strict, and as lax, as the SDK: what it finds no size in, or too long a number, ends the app. */
function readSize(text: string): AdSize {
  const [, width, height] = /(\d+)x(\d+)/.exec(text) ?? [];
  const size = { width: Number(width), height: Number(height) };
  if (!(size.width <= HIGHEST && size.height <= HIGHEST)) throw new Error(`BannerAd: no size in "${text}"`);
  return size;
}

/** Makes up an ad where phones ask the ad manager for one. */
export function BannerView({ sizes, onAdLoaded, onSizeChange, onAdFailedToLoad, onAppEvent }: BannerViewProps) {
  const [ad, setAd] = useState<{ size: AdSize; advertiser: ReturnType<typeof nextAdvertiser> }>();
  const request = useEffectEvent(() => {
    const [asked] = sizes.map(readSize);
    // Android tells at once what was asked for.
    if (os === 'android' && asked) onSizeChange(asked);
    return requestAdStandIn(
      sizes,
      (text) => {
        const size = readSize(text);
        const advertiser = nextAdvertiser();
        setAd({ size, advertiser });
        onAdLoaded(size);
        onAppEvent({ name: 'advertiser', data: advertiser.name });
      },
      onAdFailedToLoad,
    );
  });
  useEffect(() => request(), []);
  return ad ? <AdCreative {...ad} /> : null;
}
