import * as sdk from 'react-native-permissions';
import { type Permission, PERMISSIONS, type Permissions } from './types/permissions';

export * from './types/permissions';

const { ACCESS_COARSE_LOCATION } = sdk.PERMISSIONS.ANDROID;

/** Android lets a question for the exact position pass unseen when it doesn't ask for the rough one too. */
const askable = (list: readonly Permission[]): sdk.Permission[] =>
  list.includes(PERMISSIONS.ANDROID.ACCESS_FINE_LOCATION) ? [...list, ACCESS_COARSE_LOCATION] : [...list];

export const permissions: Permissions = {
  check: sdk.check,
  checkMultiple: (list) => sdk.checkMultiple([...list]),
  requestMultiple: (list) => sdk.requestMultiple(askable(list)),
  checkNotifications: sdk.checkNotifications,
  requestNotifications: (options) => sdk.requestNotifications([...options]),
  openSettings: () => sdk.openSettings(),
};
