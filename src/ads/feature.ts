/*
 * Hands the app the ads' banner slot, provider and background, with no routes or tabs.
 */
import type { Feature } from '@/components/screens/feature';
import { AdProvider } from './AdProvider';
import { Banner } from './banner/Banner';
import { AdBackground } from './AdBackground';

export const ads: Feature = {
  routes: {},
  tabs: {},
  slots: { adBanner: Banner },
  Provider: AdProvider,
  Background: AdBackground,
};
