import { useAtomValue } from 'jotai';
import { useEffect } from 'react';
import { logError } from '@/core/crashLog';
import { appReadyState } from '@/core/shared/appAtoms';
import { isAnyOpen, untilClosed } from '@/core/shared/untilClosed';
import { os } from '@/platform/os';
import { NotificationEvents } from '../delivery/pressEvents';
import { InitialNotification } from '../InitialNotification';
import { addMessage } from '../inbox/addMessage';
import { logNotificationPayload, notificationNavLog } from '../notificationNavLog';
import { clearPendingNotificationPress, consumePendingNotificationPress } from '../pendingPress';
import type { NotificationBase } from '../records/types';
import { getPressDestination } from './destinations';
import {
  markNotificationNavigationHandled,
  markOpeningHandled,
  shouldProcessInitialNotification,
  shouldProcessPressNotification,
} from './lastHandled';

/** Android may take a moment to know what started the app. */
const LAUNCH_TRIES = { retryAttempts: os === 'android' ? 12 : 2, retryDelayMs: 50 };

/** The last press over the call to update, where nothing opens; it is followed once the update was put off. */
let held: NotificationBase | undefined;

async function hold(record: NotificationBase): Promise<void> {
  held = record;
  await untilClosed('VersionUpgrade');
  if (held === record) follow(record);
}

function follow(record: NotificationBase): void {
  const { data } = record;
  clearPendingNotificationPress();
  notificationNavLog('useNotificationsMove:onEvent');
  logNotificationPayload('useNotificationsMove:data', data);
  // The system may have shown it while the app wasn't there to keep it.
  addMessage(record);
  const destination = getPressDestination(data);
  if (!destination) return;
  if (isAnyOpen('VersionUpgrade')) return void hold(record);
  held = undefined;
  notificationNavLog(`useNotificationsMove:navigate ${destination.screen}`);
  destination.open();
  if (destination.isOnce) markNotificationNavigationHandled(data);
}

async function followLaunch(isEnded: () => boolean): Promise<void> {
  const pending = consumePendingNotificationPress();
  if (pending) {
    notificationNavLog('useNotificationsMove:pending-press');
    return follow(pending);
  }
  const initial = await InitialNotification.getInitialNotification(LAUNCH_TRIES);
  if (!initial || isEnded() || !shouldProcessInitialNotification(initial.data)) return undefined;
  notificationNavLog('useNotificationsMove:initial-notification');
  markOpeningHandled(initial.data);
  return follow(initial);
}

/** Opens the screen of every notification that is pressed, and of the one that started the app. */
export function useNotificationsMove(): void {
  const isReady = useAtomValue(appReadyState);

  useEffect(() => {
    if (!isReady) return undefined;
    notificationNavLog('useNotificationsMove:ready');
    let isEnded = false;
    // The launch's own screen is drawn first.
    const launch = setTimeout(() => void followLaunch(() => isEnded).catch(logError), 0);
    const endPresses = NotificationEvents.pressSubscribe((record) => {
      if (!shouldProcessPressNotification(record.data)) return;
      notificationNavLog('useNotificationsMove:press', { id: record.data.id });
      follow(record);
    });
    return () => {
      isEnded = true;
      clearTimeout(launch);
      endPresses();
    };
  }, [isReady]);
}
