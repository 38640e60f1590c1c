/*
 * Deletes the signed-in account and turns a refused or failed request into a `UserDeleteError`.
 * The user is taken before the request, because the check after a failure and the dropping of
 * outgoing data both need it afterwards. That data is dropped only once the deletion counts as
 * done.
 */
import type { Asker } from '@/core/shared/asked';
import { t } from '@/core/shared/text';
import { auth, type AuthUser } from '@/platform/auth';
import { dropOutgoingOf } from '@/services/userData';
import { isAnonymousUserAuth } from './currentAccount';
import { isStaleAuthSession } from './session/isStaleAuthSession';
import { removeAccount } from './session/signInChanges';

const DELETED = 'deleted user';

export class UserDeleteError extends Error {
  override readonly name = 'UserDeleteError';
}

/** Without an answer there may be nobody to delete any more. */
const isGone = (user: AuthUser): Promise<boolean> => user.getIdToken(true).then(() => false, isStaleAuthSession);

/** What these say is meant for developers. */
const WITHOUT_WORDS = /(^|\/)(unavailable|internal|deadline-exceeded|unknown)$/;

async function deleteUser(me: Asker): Promise<typeof DELETED> {
  const user = auth().currentUser;
  if (!user || isAnonymousUserAuth() || !me.isHere()) {
    throw new UserDeleteError('Cannot delete an anonymous session');
  }
  const answer = await removeAccount(me).catch(async (cause: unknown) => {
    // The request can fail although the account is gone: if a forced token refresh then fails as a
    // stale session does, this counts as deleted.
    if (await isGone(user)) return DELETED;
    const { code, message } = (cause ?? {}) as { code?: unknown; message?: unknown };
    // A code such as 'x/internal' matches and gets the translated text; without a code the test
    // sees 'undefined', and the error's own message is used.
    if (WITHOUT_WORDS.test(String(code))) throw new UserDeleteError(t('signIn.removeAccount.error'), { cause });
    throw new UserDeleteError(typeof message === 'string' && message ? message : 'Could not delete account', { cause });
  });
  if (answer !== DELETED) throw new UserDeleteError(typeof answer === 'string' ? answer : 'Account was not deleted');
  dropOutgoingOf(user.uid);
  return DELETED;
}

/** Has the service delete the asker's account; fails with a `UserDeleteError` unless it did. */
export const useUserDelete = (): typeof deleteUser => deleteUser;
