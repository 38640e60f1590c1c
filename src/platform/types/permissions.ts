/** "limited": to some photos, or to the approximate position. */
export type PermissionStatus = 'granted' | 'denied' | 'blocked' | 'limited' | 'unavailable';

export const PERMISSIONS = {
  ANDROID: {
    CAMERA: 'android.permission.CAMERA',
    ACCESS_FINE_LOCATION: 'android.permission.ACCESS_FINE_LOCATION',
    WRITE_CALENDAR: 'android.permission.WRITE_CALENDAR',
  },
  IOS: {
    CAMERA: 'ios.permission.CAMERA',
    PHOTO_LIBRARY: 'ios.permission.PHOTO_LIBRARY',
    LOCATION_WHEN_IN_USE: 'ios.permission.LOCATION_WHEN_IN_USE',
    CALENDARS_WRITE_ONLY: 'ios.permission.CALENDARS_WRITE_ONLY',
  },
} as const;

type ValueOf<T> = T[keyof T];
export type Permission = ValueOf<typeof PERMISSIONS.ANDROID> | ValueOf<typeof PERMISSIONS.IOS>;
type NotificationOption = 'alert' | 'badge' | 'sound';
export type PermissionStatuses = Partial<Record<Permission, PermissionStatus>>;

export type Permissions = {
  check(permission: Permission): Promise<PermissionStatus>;
  checkMultiple(permissions: readonly Permission[]): Promise<PermissionStatuses>;
  requestMultiple(permissions: readonly Permission[]): Promise<PermissionStatuses>;
  checkNotifications(): Promise<{ status: PermissionStatus }>;
  requestNotifications(options: readonly NotificationOption[]): Promise<{ status: PermissionStatus }>;
  /** Opens the app's page in the system settings; resolves when it is open. */
  openSettings(): Promise<void>;
};
