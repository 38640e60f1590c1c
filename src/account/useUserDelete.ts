import { auth } from '@/platform/auth';
import { getFunctions, httpsCallable } from '@/platform/functions';
import { dropOutgoingOf } from '@/services/userData';
import { isAnonymousUserAuth } from './currentAccount';

const DELETED = 'deleted user';

export class UserDeleteError extends Error {
  override readonly name = 'UserDeleteError';
}

async function deleteUser(): Promise<typeof DELETED> {
  const uid = auth().currentUser?.uid;
  if (!uid || isAnonymousUserAuth()) throw new UserDeleteError('Cannot delete an anonymous session');
  const { data } = await httpsCallable(getFunctions(), 'userDelete')().catch((cause: unknown) => {
    const { message } = (cause ?? {}) as { message?: unknown };
    throw new UserDeleteError(typeof message === 'string' && message ? message : 'Could not delete account', { cause });
  });
  if (data !== DELETED) throw new UserDeleteError(typeof data === 'string' ? data : 'Account was not deleted');
  dropOutgoingOf(uid);
  return DELETED;
}

/** Has the service delete the signed-in account; fails with a `UserDeleteError` unless it did. */
export const useUserDelete = (): (() => Promise<typeof DELETED>) => deleteUser;
