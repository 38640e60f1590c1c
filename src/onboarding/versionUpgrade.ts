import { getConfigObject } from '@/core/remoteConfig/getters';
import {
  getDefaultUpdateUrl,
  getDistributionChannel,
  type DistributionChannel,
} from '@/core/shared/distributionChannel';
import { device } from '@/platform/device';
import { compareVersions } from './upgrade/compareVersions';

export type VersionUpgradeDecision =
  | { mode: 'none' }
  | {
      /** Only a soft one can be put off. */
      mode: 'soft' | 'force';
      recommended: string;
      /** The first day on which the update is forced, as it was configured. */
      forceAfter: string;
      updateUrl: string;
      channel: DistributionChannel;
    };

let isPutOff = false;
let goOn: (() => unknown) | undefined;

const CONFIG_KEYS = {
  ios: 'version_upgrade_ios',
  play: 'version_upgrade_play',
  direct: 'version_upgrade_direct',
  unknown: undefined,
} as const;

const toAddress = (text: string): string => (text && !/^[a-z][a-z\d+.-]*:\/\//i.test(text) ? `https://${text}` : text);

const textOf = (value: unknown): string => (typeof value === 'string' ? value.trim() : '');

/** A day begins at midnight where the device is. */
function isReached(day: string): boolean {
  const [, year, month, date] = /^(\d{4})-(\d{2})-(\d{2})$/.exec(day)?.map(Number) ?? [];
  if (year === undefined || month === undefined) return false;
  return Date.now() >= new Date(year, month - 1, date).getTime();
}

/** Whether this version is to be updated, by what remote configuration says now. */
export function getVersionUpgradeDecision(): VersionUpgradeDecision {
  const channel = getDistributionChannel();
  const key = CONFIG_KEYS[channel];
  if (isPutOff || !key) return { mode: 'none' };
  const config = getConfigObject(key);
  const recommended = textOf(config.recommended);
  if (!recommended || compareVersions(device.version(), recommended) >= 0) return { mode: 'none' };
  const forceAfter = textOf(config.forceAfter);
  return {
    mode: isReached(forceAfter) ? 'force' : 'soft',
    recommended,
    forceAfter,
    updateUrl: toAddress(textOf(config.url)) || getDefaultUpdateUrl(channel),
    channel,
  };
}

/** What happens once the person has put the update off. */
export function registerVersionUpgradeContinue(next: () => unknown): void {
  goOn = next;
}

/** Puts the update off until the next start of the app. */
export function runVersionUpgradeContinue(): unknown {
  isPutOff = true;
  return goOn?.();
}
