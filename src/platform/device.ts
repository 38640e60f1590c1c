import { expo } from '../../app.json';
import { userAgent } from './browser';
import { isTablet, isTV } from './inner/deviceKind';
import { os, osVersion } from './os';

const BUILD = '1';

export const device = {
  isTablet,
  isTV,
  userAgent: async (): Promise<string> => userAgent ?? `Corvane/${expo.version} (${os} ${osVersion})`,
  version: (): string => expo.version,
  buildNumber: (): string => BUILD,
  readableVersion: (): string => `${expo.version}.${BUILD}`,
  applicationId: (): string => (os === 'ios' ? expo.ios.bundleIdentifier : expo.android.package),
};
