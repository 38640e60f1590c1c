import { emitAppState } from '../appState';
import { browserChoice } from '../browser';
import { createKeyValueStore } from '../keyValue';
import { os } from '../os';
import type { SystemButton } from '../types/device';
import type { Permission, PermissionStatus, PermissionStatuses, Permissions } from '../types/permissions';
import { outsideLog } from './outsideLog';
import { systemUi } from './systemUi';

/** What people decide about, whatever a platform calls it. */
type PermissionSubject = 'camera' | 'photos' | 'location' | 'calendar' | 'notifications' | 'tracking';

const SUBJECTS: Record<Permission, PermissionSubject> = {
  'android.permission.CAMERA': 'camera',
  'android.permission.ACCESS_FINE_LOCATION': 'location',
  'android.permission.WRITE_CALENDAR': 'calendar',
  'ios.permission.CAMERA': 'camera',
  'ios.permission.PHOTO_LIBRARY': 'photos',
  'ios.permission.LOCATION_WHEN_IN_USE': 'location',
  'ios.permission.CALENDARS_WRITE_ONLY': 'calendar',
};

const QUESTIONS: Record<PermissionSubject, string> = {
  camera: 'Allow Corvane to take pictures?',
  photos: 'Allow Corvane to access your photos?',
  location: "Allow Corvane to access this device's location?",
  calendar: 'Allow Corvane to add events to your calendar?',
  notifications: 'Allow Corvane to send you notifications?',
  tracking: "Allow Corvane to track your activity across other companies' apps and websites?",
};

const store = createKeyValueStore('permissions');
/** `?permissions=granted` or `denied` answers every question that is still open. */
const answer = browserChoice('permissions', ['ask', 'granted', 'denied'], 'ask');

const read = (subject: PermissionSubject): PermissionStatus =>
  (store.getString(subject) as PermissionStatus | undefined) ?? 'denied';

export { read as getPermission };

/** Whether the person said no; before the question there is no answer. */
export const isRefused = (subject: PermissionSubject): boolean =>
  store.contains(subject) && read(subject) !== 'granted';

/** Presets an answer, as the switches of the system settings do. */
export function setPermission(subject: PermissionSubject, status: PermissionStatus): void {
  store.set(subject, status);
}

function ask(subject: PermissionSubject): Promise<PermissionStatus> {
  const allow: SystemButton = { text: subject === 'location' ? 'While using the app' : 'Allow' };
  const refuse: SystemButton = { text: "Don't allow" };
  const buttons = os === 'ios' ? [refuse, allow] : [allow, refuse];
  return new Promise((resolve) => {
    // The app loses the front while the system asks, and looks again when it has it back.
    emitAppState('inactive');
    systemUi.show({
      look: 'alert',
      title: QUESTIONS[subject],
      buttons,
      onAnswer(index) {
        // iOS asks once, Android once more after a first refusal.
        const refusal = os === 'ios' || store.contains(subject) ? 'blocked' : 'denied';
        setPermission(subject, buttons[index ?? -1] === allow ? 'granted' : refusal);
        resolve(read(subject));
        emitAppState('active');
      },
    });
  });
}

const asked = new Map<PermissionSubject, Promise<PermissionStatus>>();

/** Asks when the question is still open, else gives the decision. Whoever asks meanwhile waits for the same answer. */
export async function requestPermission(subject: PermissionSubject): Promise<PermissionStatus> {
  const status = read(subject);
  if (status !== 'denied') return status;
  if (answer === 'ask') {
    const pending = asked.get(subject) ?? ask(subject).finally(() => asked.delete(subject));
    asked.set(subject, pending);
    return pending;
  }
  emitAppState('inactive');
  setPermission(subject, answer === 'granted' ? 'granted' : 'blocked');
  emitAppState('active');
  return read(subject);
}

const settingsSubjects = Object.keys(QUESTIONS) as PermissionSubject[];

function openSettings(): Promise<void> {
  outsideLog.add('settings', null);
  emitAppState('background');
  systemUi.show({
    look: 'page',
    title: 'Settings',
    message: 'Permissions of Corvane',
    switches: settingsSubjects.map((subject) => ({
      label: subject.charAt(0).toUpperCase() + subject.slice(1),
      isOn: () => read(subject) === 'granted',
      toggle: () => setPermission(subject, read(subject) === 'granted' ? 'blocked' : 'granted'),
    })),
    buttons: [{ text: 'Back to Corvane' }],
    isCancelable: true,
    onAnswer: () => emitAppState('active'),
  });
  return Promise.resolve();
}

async function requestMultiple(permissions: readonly Permission[]): Promise<PermissionStatuses> {
  const statuses: PermissionStatuses = {};
  for (const permission of permissions) statuses[permission] = await requestPermission(SUBJECTS[permission]);
  return statuses;
}

export const permissionsStandIn: Permissions = {
  check: async (permission) => read(SUBJECTS[permission]),
  checkMultiple: async (permissions) =>
    Object.fromEntries(permissions.map((permission) => [permission, read(SUBJECTS[permission])])),
  requestMultiple,
  checkNotifications: async () => ({ status: read('notifications') }),
  requestNotifications: async () => ({ status: await requestPermission('notifications') }),
  openSettings,
};
