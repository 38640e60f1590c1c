import * as sdk from 'react-native-permissions';
import type { Permissions } from './types/permissions';

export * from './types/permissions';

export const permissions: Permissions = {
  check: sdk.check,
  checkMultiple: (list) => sdk.checkMultiple([...list]),
  requestMultiple: (list) => sdk.requestMultiple([...list]),
  checkNotifications: sdk.checkNotifications,
  requestNotifications: (options) => sdk.requestNotifications([...options]),
  openSettings: () => sdk.openSettings(),
};
