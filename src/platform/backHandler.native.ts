import { BackHandler } from 'react-native';
import type { BackPressHandler } from './deviceTypes';
import type { Subscription } from './listeners';

export type { BackPressHandler } from './deviceTypes';

export const backHandler = {
  subscribe: (handler: BackPressHandler): Subscription => BackHandler.addEventListener('hardwareBackPress', handler),
  press: () => false,
};
