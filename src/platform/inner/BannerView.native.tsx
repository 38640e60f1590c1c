import { useEffect, useState } from 'react';
import { GAMBannerAd } from 'react-native-google-mobile-ads';
import type { BannerViewProps } from '../types/ads';
import { startedAds } from './startedAds.native';

/** The ad manager's banner, once its SDK has started. */
export function BannerView(props: BannerViewProps) {
  const [isReady, setReady] = useState(false);
  useEffect(() => {
    const toReady = () => setReady(true);
    startedAds().then(toReady, toReady);
  }, []);
  return isReady ? <GAMBannerAd {...props} /> : null;
}
