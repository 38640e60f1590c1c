import * as sdk from 'react-native-permissions';
import { type Permission, PERMISSIONS, type Permissions, type PermissionStatuses } from './types/permissions';

export * from './types/permissions';

const EXACT = PERMISSIONS.ANDROID.ACCESS_FINE_LOCATION;
const ROUGH = sdk.PERMISSIONS.ANDROID.ACCESS_COARSE_LOCATION;

/** Android lets a question for the exact position pass unseen when it doesn't ask for the rough one too. */
const withRough = (list: readonly Permission[]): sdk.Permission[] =>
  list.includes(EXACT) ? [...list, ROUGH] : [...list];

type Ask = (list: sdk.Permission[]) => Promise<PermissionStatuses & { [ROUGH]?: string }>;

/** Whoever gives the rough position alone has refused the exact one. */
async function askWithRough(ask: Ask, list: readonly Permission[]): Promise<PermissionStatuses> {
  const { [ROUGH]: rough, ...statuses } = await ask(withRough(list));
  return rough === 'granted' && statuses[EXACT] !== 'granted' ? { ...statuses, [EXACT]: 'limited' } : statuses;
}

const checkMultiple: Permissions['checkMultiple'] = (list) => askWithRough(sdk.checkMultiple, list);

export const permissions: Permissions = {
  check: async (permission) => (permission === EXACT ? (await checkMultiple([EXACT]))[EXACT]! : sdk.check(permission)),
  checkMultiple,
  requestMultiple: (list) => askWithRough(sdk.requestMultiple, list),
  checkNotifications: sdk.checkNotifications,
  requestNotifications: (options) => sdk.requestNotifications([...options]),
  openSettings: () => sdk.openSettings(),
};
