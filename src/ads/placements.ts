/*
 * Gives the ad manager's paths, the banner sizes and the tables from placement to path. All
 * banners share one path and all interstitials another, so the keys only say where an ad may
 * stand.
 */
import type { AdPlacementKey } from '@/core/shared/adContext';
import { settings } from '@/platform/settings';

export const GAM_BANNER_UNIT_ID = `/${settings.adNetworkCode}/APP-Banner`;
export const GAM_INTERSTITIAL_UNIT_ID = `/${settings.adNetworkCode}/APP-Interstitial`;

/** In the order in which they are tried. */
export const GAM_INLINE_BANNER_SIZES = ['468x60', '234x60', '320x50', '320x100', '300x50', '300x100'] as const;
export const GAM_BANNER_SIZES = [...GAM_INLINE_BANNER_SIZES, '300x250'] as const;
export const GAM_DEFAULT_BANNER_SIZE = '468x60';

const BANNERS = [
  'schedule',
  'boxers',
  'notifications',
  'live_chat',
  'news',
  'menu',
  'event',
  'bar_details',
  'settings',
  'event_results',
  'scorecards',
  'test_banner',
];
/**
 * A key left out here has no path, so createAdActions asks the ad manager for nothing under it;
 * only a sponsor's page can come, whatever the count of views.
 */
const INTERSTITIALS = [
  'reminder',
  'highlights',
  'foreground',
  'how_to_watch',
  'get_tickets',
  'video_content',
  'bar_action',
  'fight_location',
  'test_interstitial',
  'event_results',
];

/** The ad manager's path of each placement; one key may stand in both tables. */
export const BANNERS_ADS: ReadonlyMap<AdPlacementKey, string> = new Map(
  BANNERS.map((key) => [key, GAM_BANNER_UNIT_ID]),
);
export const INTERSTITIAL_ADS: ReadonlyMap<AdPlacementKey, string> = new Map(
  INTERSTITIALS.map((key) => [key, GAM_INTERSTITIAL_UNIT_ID]),
);
