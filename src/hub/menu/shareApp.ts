/*
 * Builds a message for the app's distribution channel, opens the share dialog with it and logs how
 * that ended.
 */
import { analytics } from '@/core/analytics';
import {
  type DistributionChannel,
  getDefaultUpdateUrl,
  getDistributionChannel,
} from '@/core/shared/distributionChannel';
import { device } from '@/platform/device';
import { share } from '@/platform/share';

/**
 * A channel that isn't listed goes by the plain name "Corvane".
 */
const NAMES: Partial<Record<DistributionChannel, string>> = { direct: 'Corvane Direct', play: 'Corvane Official' };

/** What friends get: the app's name, and the page where it can be had. */
function getShareMessage(): string {
  const channel = getDistributionChannel();
  // An unknown channel is sent to the Play page of this very application id.
  const page =
    channel === 'unknown'
      ? `https://play.google.com/store/apps/details?id=${device.applicationId()}`
      : getDefaultUpdateUrl(channel);
  return `${NAMES[channel] ?? 'Corvane'}\n${page}`;
}

export async function shareApp(): Promise<void> {
  // A failed share becomes undefined, so it is neither logged nor reported to the caller.
  const result = await share({ message: getShareMessage() }).catch(() => undefined);
  if (result) analytics.log('share_with_friends', { action: result.action });
}
