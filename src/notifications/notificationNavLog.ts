import { logLine } from '@/core/crashLog';
import type { NotificationPayload } from './records/types';

function toText(details: object): string {
  try {
    return JSON.stringify(details);
  } catch {
    return String(details);
  }
}

/** One line of the crash log about the way of a notification; never fails. */
export const notificationNavLog = (event: string, details?: object): void =>
  logLine(`[PushNav] ${event}${details ? ` ${toText(details)}` : ''}`);

/** Where a notification leads. */
export function logNotificationPayload(event: string, payload: NotificationPayload): void {
  const { id, sourceId, newsId, newsUUID, eventId, eventUUID, notifications, survey, title } = payload;
  const ids = { id, sourceId, newsId, newsUUID, eventId, eventUUID, notifications, survey };
  notificationNavLog(event, { ...ids, title: title?.slice(0, 80) });
}
