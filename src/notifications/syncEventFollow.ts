import { deviceFollow, writeUserData, type UserDataWriteResult } from '@/services/userData';

/** Tells the user-data service that this device follows an event; ids that it can't have are not sent. */
export async function syncEventFollow(
  eventId: number | string,
  isFollowed: boolean,
): Promise<UserDataWriteResult | null> {
  const id = Number(eventId);
  if (!Number.isInteger(id) || id <= 0) return null;
  return writeUserData('follows', { toMysql: () => void deviceFollow.keep({ type: 'event', id, isFollowed }) });
}
