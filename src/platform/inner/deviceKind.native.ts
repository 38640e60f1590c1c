import { Dimensions, Platform } from 'react-native';

const TABLET_SHORT_SIDE = 600;

export function isTablet(): boolean {
  if (Platform.OS === 'ios') return Platform.isPad;
  const { width, height } = Dimensions.get('screen');
  return Math.min(width, height) >= TABLET_SHORT_SIDE;
}

export const isTV = (): boolean => Platform.isTV;
