import { device } from '@/platform/device';
import { os } from '@/platform/os';
import { settings } from '@/platform/settings';

export type DistributionChannel = 'ios' | 'play' | 'direct' | 'unknown';

/** Where this installation came from. */
export function getDistributionChannel(): DistributionChannel {
  if (os === 'ios') return 'ios';
  const id = device.applicationId();
  if (id === settings.playApplicationId) return 'play';
  return id === settings.directApplicationId ? 'direct' : 'unknown';
}
