import { expo } from '../../app.json';
import { browserChoice } from './browserChoice';
import { os, osVersion } from './os';

const kind = browserChoice('device', ['phone', 'tablet'], 'phone');

export const device = {
  isTablet: (): boolean => kind === 'tablet',
  isTV: (): boolean => false,
  userAgent: async (): Promise<string> => globalThis.navigator?.userAgent ?? `Corvane (${os} ${osVersion})`,
  version: (): string => expo.version,
  buildNumber: (): string => '1',
  readableVersion: (): string => `${expo.version}.1`,
  applicationId: (): string => expo.android.package,
};
