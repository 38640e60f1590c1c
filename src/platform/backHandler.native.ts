import { BackHandler } from 'react-native';
import type { BackPressHandler } from './types/device';
import type { Subscription } from './inner/listeners';

export type { BackPressHandler } from './types/device';

export const backHandler = {
  subscribe: (handler: BackPressHandler): Subscription => BackHandler.addEventListener('hardwareBackPress', handler),
  press: () => false,
};
