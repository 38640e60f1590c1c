/*
 * Brings presses on notifications from three sources to one listener: pushes that reopened the
 * app, local ones pressed in front, and local ones pressed in the background. Each source's
 * payload is converted to the common record, stashed as a pending press, and then handed over.
 * Ending the subscription ends all three.
 */
import { EventType, localNotifications, type EventDetail } from '@/platform/localNotifications';
import { getMessaging, onNotificationOpenedApp } from '@/platform/messaging';
import { notificationNavLog } from '../notificationNavLog';
import { stashPendingNotificationPress } from '../pendingPress';
import { eventDetailToNotificationBase, remoteMessageToNotificationBase } from '../records/conversions';
import type { NotificationBase } from '../records/types';
import { subscribeBackgroundPress } from './backgroundEvents';

type PressListener = (record: NotificationBase) => void;

const tell = (record: NotificationBase | undefined, listener: PressListener) => {
  // A payload that can't be converted is neither stashed nor told.
  if (!record) return;
  // Stashed before the listener runs, so the pending press is already there for whatever the
  // listener sets off.
  stashPendingNotificationPress(record);
  listener(record);
};

/** A push that iOS showed, and that brought the app back. */
const subscribePush = (listener: PressListener) =>
  onNotificationOpenedApp(getMessaging(), (message) => {
    const { messageId, data } = message;
    // Logs only whether there is data, not what it holds.
    notificationNavLog('firebase:onNotificationOpenedApp', { messageId, hasData: Boolean(data) });
    const record = remoteMessageToNotificationBase(message);
    if (!record) notificationNavLog('firebase:onNotificationOpenedApp:parse-failed');
    tell(record, listener);
  });

/** A notification that the app itself has shown. */
function subscribeLocal(listener: PressListener): () => void {
  // The source only names the log line; both kinds of local press take the same path.
  const press = (source: string) => (detail: EventDetail) => {
    notificationNavLog(`localNotification:${source}-press`);
    tell(eventDetailToNotificationBase(detail), listener);
  };
  const pressInFront = press('foreground');
  const endForeground = localNotifications.onForegroundEvent(({ type, detail }) => {
    if (type === EventType.PRESS) pressInFront(detail);
  });
  // Goes through the emitter, because the system's single background handler is already taken in
  // `backgroundEvents`. The emitter also logs what a listener throws.
  const endBackground = subscribeBackgroundPress(press('background'));
  return () => {
    endForeground();
    endBackground();
  };
}

export const NotificationEvents = {
  /** Calls the listener with every notification that is pressed while the app runs. */
  pressSubscribe(listener: PressListener): () => void {
    const ends = [subscribePush(listener), subscribeLocal(listener)];
    return () => {
      for (const end of ends) end();
    };
  },
};
