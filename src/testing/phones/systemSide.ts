import { AppState, Linking, Platform } from 'react-native';
import { onNativeThread } from './nativeThread';

type Status = 'granted' | 'denied' | 'blocked' | 'limited';

/** What the person has allowed so far, and what they allow when they are asked. */
export const person = { statuses: {} as Record<string, Status>, allows: [] as string[] };

const statusOf = (permission: string): Status => person.statuses[permission] ?? 'denied';
const statusesOf = (permissions: string[]) =>
  Object.fromEntries(permissions.map((permission) => [permission, statusOf(permission)]));

/** RNPermissionsModuleImpl.kt, RNPermissions.mm */
export const permissionMethods = {
  check: async (permission: string) => statusOf(permission),
  checkMultiple: async (permissions: string[]) => statusesOf(permissions),
  checkNotifications: async () => ({ status: 'denied' }),
  async requestMultiple(permissions: string[]) {
    for (const permission of permissions)
      if (person.allows.includes(permission)) person.statuses[permission] = 'granted';
    return statusesOf(permissions);
  },
};

type AppListener = (status: string) => void;
const appListeners = new Set<AppListener>();

jest.mocked(AppState.addEventListener).mockImplementation((type, listener) => {
  if (type === 'change') appListeners.add(listener as AppListener);
  return { remove: () => appListeners.delete(listener as AppListener) } as never;
});

type Dialog = { config: { title: string }; onAction: (action: string, key?: number) => void };
let isResting = false;
let shown: Dialog | undefined;

/** The title of the alert that the person sees. */
export const readAlert = () => shown?.config.title;

/** One alert at a time. One that comes while the app rests waits in a helper that nobody asks any more. */
const dialogMethods = {
  getConstants: () => ({ buttonClicked: 'buttonClicked', dismissed: 'dismissed', buttonPositive: -1 }),
  showAlert(config: Dialog['config'], _onError: unknown, onAction: Dialog['onAction']) {
    if (isResting) return;
    shown?.onAction('dismissed');
    shown = { config, onAction };
  },
};

/** DialogModule.kt */
export const dialogModule = Platform.OS === 'android' ? dialogMethods : undefined;

/** Android's activity rests as soon as another window lies over it, whoever opened that (AppStateModule.kt). */
export function setAppState(status: 'active' | 'background'): void {
  isResting = status === 'background';
  AppState.currentState = status;
  appListeners.forEach((listener) => listener(status));
}

/** What opened the app, and what it has opened. */
export const links = { opening: null as string | null, opened: [] as string[] };

// The preset leaves out the SDK's own JavaScript of both (IntentModule.kt, RCTLinkingManager.mm).
jest.mocked(Linking.getInitialURL).mockImplementation(() => onNativeThread(() => links.opening));
jest.mocked(Linking.openURL).mockImplementation(async (url) => {
  // Until iOS 16 an address with a space counts as the path of a file (RCTConvert.mm).
  if (Platform.OS === 'ios' && /\s/.test(url) && !url.includes('://')) throw new Error(`Unable to open URL: ${url}`);
  links.opened.push(url);
});
