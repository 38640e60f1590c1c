import { Dimensions, Platform } from 'react-native';
import { expo } from '../../app.json';
import { os, osVersion } from './os';

const TABLET_SHORT_SIDE = 600;

function isTablet(): boolean {
  if (Platform.OS === 'ios') return Platform.isPad;
  const { width, height } = Dimensions.get('screen');
  return Math.min(width, height) >= TABLET_SHORT_SIDE;
}

export const device = {
  isTablet,
  isTV: (): boolean => Platform.isTV,
  userAgent: async (): Promise<string> => `Corvane/${expo.version} (${os} ${osVersion})`,
  version: (): string => expo.version,
  buildNumber: (): string => '1',
  readableVersion: (): string => `${expo.version}.1`,
  applicationId: (): string => (os === 'ios' ? expo.ios.bundleIdentifier : expo.android.package),
};
