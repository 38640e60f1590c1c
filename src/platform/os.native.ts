import { Platform } from 'react-native';

export type OS = 'android' | 'ios';

export const os: OS = Platform.OS === 'ios' ? 'ios' : 'android';
export const osVersion = String(Platform.Version);
export const runtime: 'native' | 'browser' = 'native';
