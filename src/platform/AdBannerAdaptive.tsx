import { useWindowDimensions } from 'react-native';
import { AdBanner } from './AdBanner';
import type { AdBannerProps } from './types/ads';

const HIGHEST = 100;

type AdBannerAdaptiveProps = Omit<AdBannerProps, 'adSize' | 'validAdSizes'> & { maxHeight: number };

/** An ad as wide as the window, whose width is seldom whole on Android, and no higher than it may be. */
export function AdBannerAdaptive({ maxHeight, ...props }: AdBannerAdaptiveProps) {
  const { width } = useWindowDimensions();
  return (
    <AdBanner
      {...props}
      adSize={`${Math.floor(width)}x${Math.floor(Math.min(maxHeight, HIGHEST))}`}
      validAdSizes={[]}
    />
  );
}
