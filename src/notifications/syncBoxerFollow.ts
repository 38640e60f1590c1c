import { deviceFollow, writeUserData, type UserDataWriteResult } from '@/services/userData';

/** Tells the user-data service that this device follows a boxer; ids that it can't have are not sent. */
export async function syncBoxerFollow(
  boxerId: number | string,
  isFollowed: boolean,
): Promise<UserDataWriteResult | null> {
  const id = Number(boxerId);
  if (!Number.isInteger(id) || id <= 0) return null;
  return writeUserData('follows', { toMysql: () => void deviceFollow.keep({ type: 'boxer', id, isFollowed }) });
}
