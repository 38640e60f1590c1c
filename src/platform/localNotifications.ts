import { appState } from './appState';
import { createKeyValueStore } from './keyValue';
import { createListeners } from './inner/listeners';

export const EventType = { DISMISSED: 0, PRESS: 1, ACTION_PRESS: 2, DELIVERED: 3 } as const;
export type EventType = (typeof EventType)[keyof typeof EventType];
export const AndroidVisibility = { PRIVATE: 0, PUBLIC: 1, SECRET: -1 } as const;
export const AndroidStyle = { BIGPICTURE: 0 } as const;

export type AndroidChannel = {
  id: string;
  name: string;
  vibration?: boolean;
  visibility?: (typeof AndroidVisibility)[keyof typeof AndroidVisibility];
  sound?: string;
  soundURI?: string;
};

export type LocalNotification = {
  /** A shown notification with the same id is replaced. */
  id?: string;
  title?: string;
  body?: string;
  data?: { [field: string]: string };
  android?: {
    channelId?: string;
    style?: { type: typeof AndroidStyle.BIGPICTURE; picture: string; summary?: string };
    groupSummary?: boolean;
    smallIcon?: string;
    pressAction?: { id: string };
    color?: string;
    colorized?: boolean;
  };
  ios?: { attachments?: { url: string }[]; sound?: string };
};

export type EventDetail = { notification?: LocalNotification; pressAction?: { id: string } };
export type LocalNotificationEvent = { type: EventType; detail: EventDetail };
export type DisplayedNotification = { id?: string; notification: LocalNotification };

export type ShownNotification = LocalNotification & { id: string };

const channels = createKeyValueStore('notification_channels');
const foreground = createListeners<LocalNotificationEvent>();
const changes = createListeners<readonly ShownNotification[]>();

let shown: readonly ShownNotification[] = [];
let badge = 0;
let lastId = 0;
let backgroundHandler: ((event: LocalNotificationEvent) => Promise<void>) | undefined;

function show(next: readonly ShownNotification[]): void {
  shown = next;
  changes.emit(shown);
}

function tell(type: EventType, notification: ShownNotification): void {
  const event = { type, detail: { notification } };
  if (appState.current === 'active') foreground.emit(event);
  else void backgroundHandler?.(event);
}

export const localNotifications = {
  isChannelCreated: async (id: string): Promise<boolean> => channels.contains(id),
  async createChannel(channel: AndroidChannel): Promise<string> {
    channels.set(channel.id, JSON.stringify(channel));
    return channel.id;
  },
  /** The id it is shown under; its "delivered" event follows. */
  async displayNotification(notification: LocalNotification): Promise<string> {
    const id = notification.id ?? `local-${Date.now()}-${++lastId}`;
    const displayed = { ...notification, id };
    show([displayed, ...shown.filter((known) => known.id !== id)]);
    setTimeout(() => tell(EventType.DELIVERED, displayed), 0);
    return id;
  },
  getDisplayedNotifications: async (): Promise<DisplayedNotification[]> =>
    shown.map((notification) => ({ id: notification.id, notification })),
  async cancelNotification(id: string): Promise<void> {
    show(shown.filter((known) => known.id !== id));
  },
  /** The pressed notification that started the app; here only a push can do that. */
  getInitialNotification: async (): Promise<EventDetail | null> => null,
  onForegroundEvent: (listener: (event: LocalNotificationEvent) => void): (() => void) =>
    foreground.add(listener).remove,
  onBackgroundEvent(handler: (event: LocalNotificationEvent) => Promise<void>): void {
    backgroundHandler = handler;
  },
  async setBadgeCount(count: number): Promise<void> {
    badge = count;
  },
  getBadgeCount: async (): Promise<number> => badge,
};

/** What a person sees and does; only the drawn stand-in and tests call these. */
export const shownNotifications = {
  current: (): readonly ShownNotification[] => shown,
  subscribe: changes.add,
  press(id: string): void {
    const pressed = shown.find((known) => known.id === id);
    if (!pressed) return;
    show(shown.filter((known) => known !== pressed));
    tell(EventType.PRESS, pressed);
  },
};

export type NotificationSound = { title: string; url: string };

/** The device's own sounds. */
export const NotificationSounds = {
  getNotifications: async (_kind: 'notification'): Promise<NotificationSound[]> => [
    { title: 'Bell', url: 'content://settings/system/notification_sound' },
  ],
  playSample: async (_url: string): Promise<void> => {},
  stopSample: async (): Promise<void> => {},
};
