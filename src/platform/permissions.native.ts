import { Linking, PermissionsAndroid, type Permission as AndroidPermission } from 'react-native';
import { os, osVersion } from './os';
import { permissionsStandIn } from './standIns/permissionsStandIn';
import type { Permission, PermissionStatus, Permissions } from './types/permissions';

export * from './types/permissions';

const POST_NOTIFICATIONS: AndroidPermission = 'android.permission.POST_NOTIFICATIONS';
/** Older versions show notifications without asking. */
const FIRST_ASKING_FOR_NOTIFICATIONS = 33;

const check = async (permission: Permission | AndroidPermission): Promise<PermissionStatus> =>
  (await PermissionsAndroid.check(permission as AndroidPermission)) ? 'granted' : 'denied';

const toStatus = (answer: PermissionStatus | 'never_ask_again'): PermissionStatus =>
  answer === 'never_ask_again' ? 'blocked' : answer;

async function requestMultiple(permissions: readonly Permission[]) {
  const answers = await PermissionsAndroid.requestMultiple(permissions as unknown as AndroidPermission[]);
  return Object.fromEntries(Object.entries(answers).map(([permission, answer]) => [permission, toStatus(answer)]));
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
    status: isAskingForNotifications ? toStatus(await PermissionsAndroid.request(POST_NOTIFICATIONS)) : 'granted',
  }),
  openSettings: () => Linking.openSettings(),
};

/** React Native itself asks on Android only. */
export const permissions: Permissions =
  os === 'android' ? android : { ...permissionsStandIn, openSettings: () => Linking.openSettings() };
