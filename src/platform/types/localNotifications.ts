type AndroidChannel = {
  id: string;
  name: string;
  vibration?: boolean;
  visibility?: number;
  sound?: string;
  soundURI?: string;
};

/** What is told of a shown notification. */
export type NotificationContent = {
  id?: string;
  title?: string;
  body?: string;
  data?: { [field: string]: string | number | object };
};

/**
 * `remote` belongs to a push that iOS showed by itself, under an id of its own. Those that Android showed are all called
 * "0", and have a tag.
 */
export type ShownContent = NotificationContent & {
  remote?: { messageId?: string };
  android?: { channelId?: string; tag?: string };
};

/** A shown notification with the same id is replaced. */
export type LocalNotification = NotificationContent & {
  android?: {
    channelId?: string;
    style?: { type: 0; picture: string; summary?: string };
    groupSummary?: boolean;
    smallIcon?: string;
    pressAction?: { id: string };
    color?: string;
    colorized?: boolean;
  };
  ios?: { attachments?: { url: string }[]; sound?: string };
};

export type EventDetail = { notification?: ShownContent; pressAction?: { id: string } };
export type LocalNotificationEvent = { type: number; detail: EventDetail };
export type DisplayedNotification = { id?: string; notification: ShownContent };

export type LocalNotificationsSdk = {
  EventType: { readonly DISMISSED: 0; readonly PRESS: 1; readonly ACTION_PRESS: 2; readonly DELIVERED: 3 };
  AndroidVisibility: { readonly PRIVATE: 0; readonly PUBLIC: 1; readonly SECRET: -1 };
  AndroidStyle: { readonly BIGPICTURE: 0 };
  localNotifications: {
    isChannelCreated(id: string): Promise<boolean>;
    createChannel(channel: AndroidChannel): Promise<string>;
    /** The id it is shown under; its "delivered" event follows. */
    displayNotification(notification: LocalNotification): Promise<string>;
    getDisplayedNotifications(): Promise<DisplayedNotification[]>;
    cancelNotification(id: string, tag?: string): Promise<void>;
    /** The pressed notification that started the app. */
    getInitialNotification(): Promise<EventDetail | null>;
    onForegroundEvent(listener: (event: LocalNotificationEvent) => void): () => void;
    onBackgroundEvent(handler: (event: LocalNotificationEvent) => Promise<void>): void;
    setBadgeCount(count: number): Promise<void>;
    getBadgeCount(): Promise<number>;
  };
};

type NotificationSound = { title: string; url: string };
/** The device's own sounds. */
export type NotificationSounds = {
  getNotifications(kind: 'notification'): Promise<NotificationSound[]>;
  playSample(url: string): Promise<void>;
  stopSample(): Promise<void>;
};
