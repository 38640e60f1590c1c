import { applicationId, nativeApplicationVersion, nativeBuildVersion } from 'expo-application';
import { isTablet, isTV } from './inner/deviceKind';
import { os, osVersion } from './os';

const version = nativeApplicationVersion ?? '';
const buildNumber = nativeBuildVersion ?? '';

export const device = {
  isTablet,
  isTV,
  userAgent: async (): Promise<string> => `Corvane/${version} (${os} ${osVersion})`,
  version: (): string => version,
  buildNumber: (): string => buildNumber,
  readableVersion: (): string => `${version}.${buildNumber}`,
  applicationId: (): string => applicationId ?? '',
};
