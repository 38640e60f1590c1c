export type RemoteMessage = {
  messageId?: string;
  data?: { [field: string]: string | object };
  notification?: { title?: string; body?: string };
};

export type Messaging = object;
export type AuthorizationLevel = number;

export type MessagingSdk = {
  getMessaging(): Messaging;
  AuthorizationStatus: {
    readonly NOT_DETERMINED: -1;
    readonly DENIED: 0;
    readonly AUTHORIZED: 1;
    readonly PROVISIONAL: 2;
  };
  requestPermission(messaging: Messaging): Promise<AuthorizationLevel>;
  isDeviceRegisteredForRemoteMessages(messaging: Messaging): boolean;
  registerDeviceForRemoteMessages(messaging: Messaging): Promise<void>;
  /** Only iOS has one, and only once the device is registered. */
  getAPNSToken(messaging: Messaging): Promise<string | null>;
  /** Fails with "messaging/unknown" while the push service has none. */
  getToken(messaging: Messaging): Promise<string>;
  /** Ends the token: what is sent to it reaches nobody, and its topics are gone. The next one is another. */
  deleteToken(messaging: Messaging): Promise<void>;
  onTokenRefresh(messaging: Messaging, listener: (token: string) => void): () => void;
  subscribeToTopic(messaging: Messaging, topic: string): Promise<void>;
  unsubscribeFromTopic(messaging: Messaging, topic: string): Promise<void>;
  /** Messages that arrive while the app is in front. */
  onMessage(messaging: Messaging, listener: (message: RemoteMessage) => void): () => void;
  /** One handler for the whole run; the system waits for its promise. */
  setBackgroundMessageHandler(messaging: Messaging, handler: (message: RemoteMessage) => Promise<unknown>): void;
  /** A tapped message that brought the app back. */
  onNotificationOpenedApp(messaging: Messaging, listener: (message: RemoteMessage) => void): () => void;
  /** The tapped message that started the app, given once. */
  getInitialNotification(messaging: Messaging): Promise<RemoteMessage | null>;
};
