/*
 * Plays a phone's notifications in memory. The app displays, lists and cancels them through
 * `localNotifications`, while pushes and a person's presses come in through `shownNotifications`.
 * Both work on one list, which `show` replaces as a whole, so that a listener can tell a change by
 * identity. Events go through `tell`, which chooses the receiver by the app's state. Channels and
 * the notification that starts the app lie in key-value stores instead.
 */
import { appState, emitAppState } from '../appState';
import { createListeners } from '../inner/listeners';
import { createKeyValueStore } from '../keyValue';
import { os } from '../os';
import type {
  LocalNotification,
  LocalNotificationEvent,
  LocalNotificationsSdk,
  NotificationContent,
  NotificationSounds as Sounds,
  ShownContent,
} from '../types/localNotifications';
import { isRefused } from './permissionsStandIn';

export const EventType = { DISMISSED: 0, PRESS: 1, ACTION_PRESS: 2, DELIVERED: 3 } as const;
export const AndroidVisibility = { PRIVATE: 0, PUBLIC: 1, SECRET: -1 } as const;
export const AndroidStyle = { BIGPICTURE: 0 } as const;

type ShownNotification = LocalNotification &
  ShownContent & {
    id: string;
    /** Of a push that the system shows by itself; the app hears nothing else of it. */
    onPress?: () => void;
  };

/** Where Android puts pushes that it shows by itself (firebase.json), and where else when nobody made that one. */
const PUSH_CHANNEL = 'boxing';
export const FALLBACK_CHANNEL = 'Miscellaneous';

const LAUNCH_KEY = 'launch_notification';

const channels = createKeyValueStore('notification_channels');
const launches = createKeyValueStore('notification_launches');
const foreground = createListeners<LocalNotificationEvent>();
const changes = createListeners<readonly ShownNotification[]>();

let shown: readonly ShownNotification[] = [];
let badge = 0;
/**
 * Keeps ids apart that are made in the same millisecond.
 */
let lastId = 0;
let backgroundHandler: ((event: LocalNotificationEvent) => Promise<void>) | undefined;

function show(next: readonly ShownNotification[]): void {
  shown = next;
  changes.emit(shown);
}

/**
 * Outside the active state, an event without a background handler is lost, and nobody waits for
 * the handler's promise.
 */
function tell(type: number, notification: ShownNotification): void {
  const event = { type, detail: { notification } };
  if (appState.current === 'active') foreground.emit(event);
  else void backgroundHandler?.(event);
}

export const localNotifications: LocalNotificationsSdk['localNotifications'] = {
  isChannelCreated: async (id) => channels.contains(id),
  async createChannel(channel) {
    channels.set(channel.id, JSON.stringify(channel));
    return channel.id;
  },
  async displayNotification(notification) {
    const id = notification.id ?? `local-${Date.now()}-${++lastId}`;
    // The caller gets an id even when notifications are refused, but nothing is shown and no
    // delivery is told.
    if (isRefused('notifications')) return id;
    const displayed = { ...notification, id, data: notification.data ?? {} };
    // A known id replaces its notification and moves to the front.
    show([displayed, ...shown.filter((known) => known.id !== id)]);
    // Put off to a later task, so that the caller has the id before it hears of the delivery.
    setTimeout(() => tell(EventType.DELIVERED, displayed), 0);
    return id;
  },
  getDisplayedNotifications: async () =>
    shown.map((notification) => {
      // Tagged ones are listed with the id 0, so their tag has to go to `cancelNotification`,
      // which then doesn't look at the id.
      const listed = notification.android?.tag ? { ...notification, id: '0' } : notification;
      return { id: listed.id, notification: listed };
    }),
  async cancelNotification(id, tag) {
    show(shown.filter((known) => (tag ? known.android?.tag !== tag : known.id !== id)));
  },
  async getInitialNotification() {
    const text = launches.getString(LAUNCH_KEY);
    // Deleted once read, so that neither a second call nor a later start takes the same press for
    // its cause.
    launches.delete(LAUNCH_KEY);
    return text ? { notification: JSON.parse(text) as NotificationContent } : null;
  },
  onForegroundEvent: (listener) => foreground.add(listener).remove,
  onBackgroundEvent(handler) {
    backgroundHandler = handler;
  },
  async setBadgeCount(count) {
    badge = count;
  },
  getBadgeCount: async () => badge,
};

/** What a person sees and does; only the drawn stand-in and tests call these. */
export const shownNotifications = {
  current: (): readonly ShownNotification[] => shown,
  subscribe: changes.add,
  press(id: string): void {
    const pressed = shown.find((known) => known.id === id);
    if (!pressed) return;
    // Compared by identity, so another entry with the same id stays.
    show(shown.filter((known) => known !== pressed));
    if (pressed.onPress) pressed.onPress();
    else tell(EventType.PRESS, pressed);
    // Comes last because `tell` goes by the state at the time of the press: an app in the
    // background gets the press in its background handler, and then hears that it is active.
    emitAppState('active');
  },
  showPush(notification: ShownNotification): void {
    if (isRefused('notifications')) return;
    const channelId = channels.contains(PUSH_CHANNEL) ? PUSH_CHANNEL : FALLBACK_CHANNEL;
    const android = { channelId, tag: `FCM-Notification:${notification.id}` };
    // Unlike `displayNotification`, this keeps an older entry with the same id and tells of no
    // delivery.
    show([os === 'android' ? { ...notification, android } : notification, ...shown]);
  },
  /** Starts the app the next time; false when nothing is shown. */
  pressAtNextStart(): boolean {
    const [pressed, ...others] = shown;
    if (!pressed) return false;
    show(others);
    const { id, title, body, data } = pressed;
    // Stored as text for `getInitialNotification`, which may run after a reload, when the list in
    // memory is gone. `onPress` is a function and could not be kept this way.
    launches.set(LAUNCH_KEY, JSON.stringify({ id, title, body, data }));
    return true;
  },
};

/**
 * Lists a single sound; playing and stopping resolve without a sound being heard.
 */
export const NotificationSounds: Sounds = {
  getNotifications: async () => [{ title: 'Bell', url: 'content://settings/system/notification_sound' }],
  playSample: async () => {},
  stopSample: async () => {},
};
