/*
 * Finds the notification that started the app and remembers it in a module variable, so later
 * calls get the same answer without asking the systems again.
 */
import { timeout } from '@/core/utils/timeout';
import { localNotifications } from '@/platform/localNotifications';
import { getInitialNotification, getMessaging } from '@/platform/messaging';
import { eventDetailToNotificationBase, remoteMessageToNotificationBase } from './records/conversions';
import type { NotificationBase } from './records/types';

type AskOptions = { retryAttempts?: number; retryDelayMs?: number };

/** The systems tell it once only. */
let found: NotificationBase | undefined;

async function ask(): Promise<NotificationBase | undefined> {
  const message = await getInitialNotification(getMessaging());
  if (message) return remoteMessageToNotificationBase(message);
  // Asked only when messaging has no message; a press belongs to one of the two sources.
  const detail = await localNotifications.getInitialNotification();
  return detail ? eventDetailToNotificationBase(detail) : undefined;
}

export const InitialNotification = {
  /** The notification whose press started the app; a system that is slow to tell is asked again. */
  async getInitialNotification({ retryAttempts = 1, retryDelayMs = 0 }: AskOptions = {}) {
    // With 3 attempts and a delay of 500 it asks, waits 500, asks, waits 500 and asks a last time,
    // stopping at the first find. The defaults ask once without waiting.
    for (let attempt = 0; !found && attempt < retryAttempts; attempt++) {
      if (attempt > 0) await timeout(retryDelayMs);
      found ??= await ask();
    }
    return found ?? null;
  },
  resetInMemoryCache(): void {
    found = undefined;
  },
};
