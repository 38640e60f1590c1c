import { useWindowDimensions } from 'react-native';
import { AdBanner } from './AdBanner';
import type { AdBannerProps } from './types/ads';

const HIGHEST = 100;

type AdBannerAdaptiveProps = Omit<AdBannerProps, 'adSize' | 'validAdSizes'> & { maxHeight: number };

/** An ad as wide as the window and no higher than it may be. */
export function AdBannerAdaptive({ maxHeight, ...props }: AdBannerAdaptiveProps) {
  const { width } = useWindowDimensions();
  return <AdBanner {...props} adSize={`${width}x${Math.min(maxHeight, HIGHEST)}`} validAdSizes={[]} />;
}
