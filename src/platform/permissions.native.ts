import { Linking, PermissionsAndroid, type Permission as AndroidPermission } from 'react-native';
import { os, osVersion } from './os';
import { PERMISSIONS, type Permission, type PermissionStatus, type Permissions } from './types/permissions';
import { permissionsStandIn } from './standIns/permissionsStandIn';

export * from './types/permissions';

const { POST_NOTIFICATIONS } = PERMISSIONS.ANDROID;
/** Older versions show notifications without asking. */
const FIRST_ASKING_FOR_NOTIFICATIONS = 33;

const check = async (permission: Permission): Promise<PermissionStatus> =>
  (await PermissionsAndroid.check(permission as AndroidPermission)) ? 'granted' : 'denied';

async function requestMultiple(permissions: readonly Permission[]) {
  const answers = await PermissionsAndroid.requestMultiple(permissions as unknown as AndroidPermission[]);
  return Object.fromEntries(
    Object.entries(answers).map(([permission, answer]) => [
      permission,
      answer === 'never_ask_again' ? ('blocked' as const) : answer,
    ]),
  );
}

const isAskingForNotifications = Number(osVersion) >= FIRST_ASKING_FOR_NOTIFICATIONS;

const android: Permissions = {
  check,
  checkMultiple: async (permissions) =>
    Object.fromEntries(await Promise.all(permissions.map(async (item) => [item, await check(item)] as const))),
  requestMultiple,
  checkNotifications: async () => ({
    status: isAskingForNotifications ? await check(POST_NOTIFICATIONS) : 'granted',
  }),
  requestNotifications: async () => ({
    status: isAskingForNotifications
      ? ((await requestMultiple([POST_NOTIFICATIONS]))[POST_NOTIFICATIONS] ?? 'denied')
      : 'granted',
  }),
  openSettings: () => Linking.openSettings(),
};

/** React Native itself asks on Android only. */
export const permissions: Permissions =
  os === 'android' ? android : { ...permissionsStandIn, openSettings: () => Linking.openSettings() };
