import { second } from '@/core/times';
import { MessagesStorage } from '../inbox/messagesStorage';
import { notificationNavLog } from '../notificationNavLog';
import type { NotificationPayload } from '../records/types';

const KEY = 'last_handled_notification_navigation';
const OPENINGS_KEY = 'handled_openings';
const MOST_OPENINGS = 50;

/** The notification that opened a screen last. */
type LastHandled = { id: string; handledAt: number };

export function getLastHandledNotificationNavigationStorage(): LastHandled | undefined {
  const text = MessagesStorage.getString(KEY);
  if (text === undefined) return undefined;
  try {
    const { id, handledAt } = JSON.parse(text) as Partial<LastHandled>;
    if (typeof id === 'string' && typeof handledAt === 'number') return { id, handledAt };
  } catch {
    // Forgotten below, as everything that isn't such a record.
  }
  MessagesStorage.delete(KEY);
  return undefined;
}

/**
 * A sender's own id may come again, with another text or in another message. The texts themselves aren't kept: they
 * may quote somebody, and the next person has the phone then.
 */
function openingOf({ id, sourceId, title, description }: NotificationPayload): string {
  const parts = JSON.stringify([id, sourceId, title, description]);
  let mark = 0;
  for (let index = 0; index < parts.length; index += 1) mark = (Math.imul(mark, 31) + parts.charCodeAt(index)) | 0;
  return String(mark);
}

const getOpenings = (): string[] => MessagesStorage.getString(OPENINGS_KEY)?.split('\n') ?? [];

/** Whatever else is pressed meanwhile, it won't open the app a second time. */
export function markOpeningHandled(payload: NotificationPayload): void {
  const others = getOpenings().filter((opening) => opening !== openingOf(payload));
  MessagesStorage.set(OPENINGS_KEY, [openingOf(payload), ...others].slice(0, MOST_OPENINGS).join('\n'));
}

export function markNotificationNavigationHandled(payload: NotificationPayload): void {
  const { id = '' } = payload;
  MessagesStorage.set(KEY, JSON.stringify({ id, handledAt: Date.now() } satisfies LastHandled));
  markOpeningHandled(payload);
  notificationNavLog('notification:marked-handled', { id });
}

/** How long ago the same notification opened its screen; nothing when another one did since. */
function getHandledAge({ id }: NotificationPayload): number | undefined {
  const last = getLastHandledNotificationNavigationStorage();
  return last && last.id === id ? Date.now() - last.handledAt : undefined;
}

/** The systems may name the notification that started the app again at any later start. */
export function shouldProcessInitialNotification(payload: NotificationPayload): boolean {
  if (!getOpenings().includes(openingOf(payload))) return true;
  notificationNavLog('initial:skip-already-handled', { id: payload.id, handledAgeMs: getHandledAge(payload) });
  return false;
}

/** One press may be told by both the push service and the local notifications. */
export function shouldProcessPressNotification(payload: NotificationPayload): boolean {
  const age = getHandledAge(payload);
  if (age === undefined || age >= 3 * second) return true;
  notificationNavLog('press:skip-duplicate', { id: payload.id });
  return false;
}
