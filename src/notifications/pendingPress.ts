import { second } from '@/core/times';
import { notificationNavLog } from './notificationNavLog';
import type { NotificationBase } from './records/types';

const LONGEST_WAIT = 20 * second;

/** A press that nobody has followed yet; it is lost with the process. */
let pending: { record: NotificationBase; at: number } | undefined;

const getDetails = ({ record, at }: NonNullable<typeof pending>) => ({ id: record.data.id, ageMs: Date.now() - at });

export function stashPendingNotificationPress(record: NotificationBase): void {
  pending = { record, at: Date.now() };
  notificationNavLog('pendingPress:stash', getDetails(pending));
}

export function clearPendingNotificationPress(): void {
  pending = undefined;
  notificationNavLog('pendingPress:clear');
}

/** The press, given once and only while it is recent. */
export function consumePendingNotificationPress(): NotificationBase | undefined {
  if (!pending) return undefined;
  const { record } = pending;
  const details = getDetails(pending);
  const isRecent = details.ageMs <= LONGEST_WAIT;
  notificationNavLog(isRecent ? 'pendingPress:consume' : 'pendingPress:stale-discard', details);
  clearPendingNotificationPress();
  return isRecent ? record : undefined;
}
