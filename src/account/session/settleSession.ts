import { errorText, logLine } from '@/core/crashLog';
import { asked } from '@/core/shared/asked';
import { userAuthSelect } from '@/core/shared/authState';
import { store } from '@/core/store';
import { keepTrying } from '@/core/waiting';
import { auth, type AuthUser } from '@/platform/auth';
import { authService } from '@/services/watched';
import { ensureAnonymousUser } from './ensureAnonymousUser';
import { isStaleAuthSession } from './isStaleAuthSession';
import { signOut } from './signInChanges';

const logFailure = (error: unknown) => logLine(errorText(error));
const isCurrent = (user: AuthUser) => auth().currentUser?.uid === user.uid;

let stopLooking = () => {};

/** Signs out of an account that is gone or closed; fails as long as nobody can tell. */
const leaveIfGone = (user: AuthUser) =>
  asked(async (me): Promise<boolean> => {
    if (me.uid !== user.uid) return false;
    try {
      await user.getIdToken(true);
      return false;
    } catch (error) {
      logFailure(error);
      if (!isStaleAuthSession(error)) throw error;
      await signOut(me).catch(logFailure);
      await ensureAnonymousUser();
      return true;
    }
  });

async function settleUser(user: AuthUser): Promise<void> {
  stopLooking();
  const isLeft = await leaveIfGone(user).catch(() => {
    // Offline: the app goes on with the account as the device knows it, until it can be asked for.
    if (isCurrent(user)) stopLooking = keepTrying(authService, () => leaveIfGone(user));
  });
  // Its profile may have changed meanwhile.
  if (!isLeft && isCurrent(user)) store.set(userAuthSelect, auth().currentUser);
}

async function settleNobody(): Promise<void> {
  await ensureAnonymousUser();
  if (!auth().currentUser) store.set(userAuthSelect, null);
}

/** Brings the app in line with who is signed in at the service; an account that is gone gives way to an anonymous one. */
export const settleSession = (user: AuthUser | null): Promise<void> => (user ? settleUser(user) : settleNobody());
