import { BackHandler } from 'react-native';
import type { Subscription } from './inner/listeners';
import type { BackPressHandler } from './types/device';

export type { BackPressHandler } from './types/device';

export const backHandler = {
  subscribe: (handler: BackPressHandler): Subscription => BackHandler.addEventListener('hardwareBackPress', handler),
};
