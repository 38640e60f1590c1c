import { expo } from '../../app.json';
import { os, osVersion } from './os';

export const device = {
  isTablet: (): boolean => false,
  isTV: (): boolean => false,
  userAgent: async (): Promise<string> => `Corvane/${expo.version} (${os} ${osVersion})`,
  version: (): string => expo.version,
  buildNumber: (): string => '1',
  readableVersion: (): string => `${expo.version}.1`,
  applicationId: (): string => expo.android.package,
};
