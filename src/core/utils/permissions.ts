import { Alert } from '@/platform/alert';
import { promptForEnableLocation, type LocationServicesOptions } from '@/platform/locationServices';
import { os, type OS } from '@/platform/os';
import { permissions, PERMISSIONS, type Permission, type PermissionStatuses } from '@/platform/permissions';
import { t } from '../shared/text';
import { second } from '../times';

export type PermissionSet = { request(): Promise<boolean>; check(): Promise<boolean> };

type PermissionName = 'camera' | 'gallery' | 'location' | 'messaging' | 'silent' | 'calendar';

type PermissionConfig = {
  /** Names the texts of the refusal alert. */
  nameOpenSettings: PermissionName;
  /** An empty list: the platform asks for nothing. */
  permissions: Partial<Record<OS, readonly Permission[]>>;
};

/** Tells where a refused permission can be given; settles by one of its buttons, always with false. */
export const permissionsAlert = ({ nameOpenSettings }: { nameOpenSettings: PermissionName }): Promise<false> =>
  new Promise((resolve) => {
    const close = () => resolve(false);
    Alert.alert(
      t(`permissions.alert.${nameOpenSettings}.title`),
      t(`permissions.alert.${nameOpenSettings}.message`),
      [
        { text: t('permissions.alert.nextTime'), onPress: close },
        { text: t('permissions.alert.now'), onPress: () => void permissions.openSettings().then(close, close) },
      ],
      { cancelable: false, onDismiss: close },
    );
  });

/** Some photos are enough to choose one, and an approximate position to find what is near. */
const ENOUGH_IF_LIMITED: readonly unknown[] = [PERMISSIONS.IOS.PHOTO_LIBRARY, PERMISSIONS.ANDROID.ACCESS_FINE_LOCATION];

const isGranted = (status: string | undefined, permission?: Permission): boolean =>
  status === 'granted' || (status === 'limited' && ENOUGH_IF_LIMITED.includes(permission));

const areGranted = (list: readonly Permission[], statuses: PermissionStatuses): boolean =>
  list.every((permission) => isGranted(statuses[permission], permission));

/** Whoever asks meanwhile waits for the same answer, and sees no second alert. */
function askOnce(ask: () => Promise<boolean>): () => Promise<boolean> {
  let pending: Promise<boolean> | undefined;
  return () => (pending ??= ask().finally(() => (pending = undefined)));
}

export function createPermissions({ nameOpenSettings, permissions: lists }: PermissionConfig): PermissionSet {
  const list = lists[os];

  async function check(): Promise<boolean> {
    if (!list) return false;
    if (list.length === 1) return isGranted(await permissions.check(list[0]!), list[0]);
    const statuses = list.length ? await permissions.checkMultiple(list) : {};
    return areGranted(list, statuses);
  }

  async function ask(): Promise<boolean> {
    if (!list) return false;
    if (await check()) return true;
    const statuses = await permissions.requestMultiple(list);
    return areGranted(list, statuses) || permissionsAlert({ nameOpenSettings });
  }

  return { check, request: askOnce(ask) };
}

export const cameraPermissions = createPermissions({
  nameOpenSettings: 'camera',
  permissions: { android: [PERMISSIONS.ANDROID.CAMERA], ios: [PERMISSIONS.IOS.CAMERA] },
});

export const galleryPermissions = createPermissions({
  nameOpenSettings: 'gallery',
  permissions: { android: [], ios: [PERMISSIONS.IOS.PHOTO_LIBRARY] },
});

export const locationPermissions = {
  ...createPermissions({
    nameOpenSettings: 'location',
    permissions: {
      android: [PERMISSIONS.ANDROID.ACCESS_FINE_LOCATION],
      ios: [PERMISSIONS.IOS.LOCATION_WHEN_IN_USE],
    },
  }),
  /** Android asks to switch the location services on; rejects with a `code` when they stay off. */
  enabler: async (options?: LocationServicesOptions): Promise<unknown> =>
    os === 'android' ? promptForEnableLocation({ interval: 10 * second, ...options }) : undefined,
};

const askForNotifications = (nameOpenSettings: PermissionName) =>
  askOnce(async () => {
    if (await messagingPermissions.check()) return true;
    const { status } = await permissions.requestNotifications(['alert', 'badge', 'sound']);
    return isGranted(status) || permissionsAlert({ nameOpenSettings });
  });

export const messagingPermissions: PermissionSet & { requestForChoice(): Promise<boolean> } = {
  check: async () => isGranted((await permissions.checkNotifications()).status),
  request: askForNotifications('messaging'),
  /** For a reminder or the like, which is set also when they are refused. */
  requestForChoice: askForNotifications('silent'),
};
