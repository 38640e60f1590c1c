/*
 * Tells from the operating system and the application id which channel an installation belongs to,
 * and maps that channel to its update page.
 */
import { device } from '@/platform/device';
import { os } from '@/platform/os';
import { settings } from '@/platform/settings';

export type DistributionChannel = 'ios' | 'play' | 'direct' | 'unknown';

/** Where this installation came from. */
export function getDistributionChannel(): DistributionChannel {
  if (os === 'ios') return 'ios';
  const id = device.applicationId();
  // The id is compared only off iOS. One that matches neither setting gives 'unknown', which
  // shares the direct channel's page.
  if (id === settings.playApplicationId) return 'play';
  return id === settings.directApplicationId ? 'direct' : 'unknown';
}

/**
 * The Record type makes a new channel fail to compile until it has a page.
 */
const UPDATE_URLS: Record<DistributionChannel, string> = {
  ios: `https://apps.apple.com/app/id${settings.iosStoreId}`,
  play: `https://play.google.com/store/apps/details?id=${settings.playApplicationId}`,
  direct: `${settings.webOrigin}/android`,
  unknown: `${settings.webOrigin}/android`,
};

/** The page where the channel offers the newest version. */
export const getDefaultUpdateUrl = (channel = getDistributionChannel()): string => UPDATE_URLS[channel];
