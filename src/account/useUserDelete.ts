import { t } from '@/core/shared/text';
import { auth, type AuthUser } from '@/platform/auth';
import { getFunctions, httpsCallable } from '@/platform/functions';
import { dropOutgoingOf } from '@/services/userData';
import { isAnonymousUserAuth } from './currentAccount';
import { isStaleAuthSession } from './session/isStaleAuthSession';

const DELETED = 'deleted user';

export class UserDeleteError extends Error {
  override readonly name = 'UserDeleteError';
}

/** Without an answer there may be nobody to delete any more. */
const isGone = (user: AuthUser): Promise<boolean> => user.getIdToken(true).then(() => false, isStaleAuthSession);

/** What these say is meant for developers. */
const WITHOUT_WORDS = /(^|\/)(unavailable|internal|deadline-exceeded|unknown)$/;

async function deleteUser(): Promise<typeof DELETED> {
  const user = auth().currentUser;
  if (!user || isAnonymousUserAuth()) throw new UserDeleteError('Cannot delete an anonymous session');
  const { data } = await httpsCallable(getFunctions(), 'userDelete')().catch(async (cause: unknown) => {
    if (await isGone(user)) return { data: DELETED };
    const { code, message } = (cause ?? {}) as { code?: unknown; message?: unknown };
    if (WITHOUT_WORDS.test(String(code))) throw new UserDeleteError(t('signIn.removeAccount.error'), { cause });
    throw new UserDeleteError(typeof message === 'string' && message ? message : 'Could not delete account', { cause });
  });
  if (data !== DELETED) throw new UserDeleteError(typeof data === 'string' ? data : 'Account was not deleted');
  dropOutgoingOf(user.uid);
  return DELETED;
}

/** Has the service delete the signed-in account; fails with a `UserDeleteError` unless it did. */
export const useUserDelete = (): (() => Promise<typeof DELETED>) => deleteUser;
