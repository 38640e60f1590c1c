import { appState } from '../appState';
import { createListeners } from '../inner/listeners';
import { createKeyValueStore } from '../keyValue';
import { os } from '../os';
import { permissions } from '../permissions';
import { shownNotifications } from '../standIns/localNotifications';
import type { AuthorizationLevel, Messaging, RemoteMessage } from '../types/messaging';
import { listen } from './connection';
import { callService } from './request';
import { createId } from './writeId';

export const AuthorizationStatus = { NOT_DETERMINED: -1, DENIED: 0, AUTHORIZED: 1, PROVISIONAL: 2 } as const;

/** How a message meets the app; without a word the app's own state decides. */
type Arrival = 'foreground' | 'background' | 'opened' | 'launch';
type Delivery = { message: RemoteMessage; arrival?: Arrival; token?: string };

const LAUNCH_KEY = 'launch_message';

const instance: Messaging = { type: 'messaging' };
const store = createKeyValueStore('messaging');
const foreground = createListeners<RemoteMessage>();
const opened = createListeners<RemoteMessage>();
const refreshed = createListeners<string>();

let backgroundHandler: ((message: RemoteMessage) => Promise<unknown>) | undefined;
let isRegistered = os !== 'ios';
let isConnected = false;

export const getMessaging = (): Messaging => instance;

/** Behind other apps the system shows what has a text by itself. */
function showBySystem(message: RemoteMessage): void {
  const { messageId = createId(), notification, data } = message;
  if (!notification) return;
  const shown = { id: createId(), ...notification, onPress: () => opened.emit(message) };
  if (os === 'ios') shownNotifications.showPush({ ...shown, data, remote: { messageId } });
  // Of what was sent, Android's list of notifications has the texts alone.
  else shownNotifications.showPush({ ...shown, data: { 'androidx.core.app.extra.COMPAT_TEMPLATE': 'BigTextStyle' } });
}

/** The message came while the app wasn't running, and its notification is what starts the app the next time. */
async function playLaunch(message: RemoteMessage): Promise<void> {
  await backgroundHandler?.(message);
  if (os === 'android' && !message.notification && shownNotifications.pressAtNextStart()) return;
  store.set(LAUNCH_KEY, JSON.stringify(message));
}

function deliver({ message, arrival, token }: Delivery): void {
  if (token) return refreshed.emit(token);
  switch (arrival ?? (appState.current === 'active' ? 'foreground' : 'background')) {
    case 'foreground':
      return foreground.emit(message);
    case 'background':
      showBySystem(message);
      return void backgroundHandler?.(message);
    case 'opened':
      return opened.emit(message);
    case 'launch':
      return void playLaunch(message);
  }
}

/** Messages come in from the moment that somebody wants them. */
function connect(): void {
  if (isConnected) return;
  isConnected = true;
  let waiting: Delivery[] = [];
  listen(
    { push: deviceOf() },
    {
      accept: (data) => void (waiting = [...waiting, ...(data as Delivery[])]),
      refresh() {
        const due = waiting;
        waiting = [];
        for (const delivery of due) deliver(delivery);
      },
      fail: () => void (isConnected = false),
    },
  );
}

function deviceOf(): string {
  const known = store.getString('device');
  if (known) return known;
  const created = createId();
  store.set('device', created);
  return created;
}

const callPush = async <T>(path: string, body: object = {}) =>
  callService<T>(`messaging/${path}`, { device: deviceOf(), ...body });

/** Only iOS is asked; Android has a permission of its own for notifications. */
export async function requestPermission(_messaging: Messaging): Promise<AuthorizationLevel> {
  if (os === 'android') return AuthorizationStatus.AUTHORIZED;
  const { status } = await permissions.requestNotifications(['alert', 'badge', 'sound']);
  return status === 'granted' ? AuthorizationStatus.AUTHORIZED : AuthorizationStatus.DENIED;
}

export const isDeviceRegisteredForRemoteMessages = (_messaging: Messaging): boolean => isRegistered;

export async function registerDeviceForRemoteMessages(_messaging: Messaging): Promise<void> {
  isRegistered = true;
}

export const getAPNSToken = async (_messaging: Messaging): Promise<string | null> =>
  os === 'ios' && isRegistered ? deviceOf() : null;

export async function getToken(_messaging: Messaging): Promise<string> {
  return (await callPush<{ token: string }>('token')).token;
}

export const deleteToken = (_messaging: Messaging): Promise<void> => callPush('deletion');

export function onTokenRefresh(_messaging: Messaging, listener: (token: string) => void): () => void {
  connect();
  return refreshed.add(listener).remove;
}

let latestChange: Promise<unknown> = Promise.resolve();

/** In the order made, as the phones' SDKs do it. */
function changeTopic(topic: string, on: boolean): Promise<void> {
  const change = latestChange.then(() => callPush<void>('topics', { topic, on }));
  latestChange = change.catch(() => {});
  return change;
}

export const subscribeToTopic = (_messaging: Messaging, topic: string): Promise<void> => changeTopic(topic, true);
export const unsubscribeFromTopic = (_messaging: Messaging, topic: string): Promise<void> => changeTopic(topic, false);

export function onMessage(_messaging: Messaging, listener: (message: RemoteMessage) => void): () => void {
  connect();
  return foreground.add(listener).remove;
}

export function setBackgroundMessageHandler(
  _messaging: Messaging,
  handler: (message: RemoteMessage) => Promise<unknown>,
): void {
  backgroundHandler = handler;
  connect();
}

export function onNotificationOpenedApp(_messaging: Messaging, listener: (message: RemoteMessage) => void): () => void {
  connect();
  return opened.add(listener).remove;
}

export async function getInitialNotification(_messaging: Messaging): Promise<RemoteMessage | null> {
  const text = store.getString(LAUNCH_KEY);
  if (!text) return null;
  store.delete(LAUNCH_KEY);
  return JSON.parse(text) as RemoteMessage;
}
