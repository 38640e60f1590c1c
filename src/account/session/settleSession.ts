import { errorText, logLine } from '@/core/crashLog';
import { userAuthSelect } from '@/core/shared/authState';
import { store } from '@/core/store';
import { auth, signOut, type AuthUser } from '@/platform/auth';
import { ensureAnonymousUser } from './ensureAnonymousUser';
import { isStaleAuthSession } from './isStaleAuthSession';

const logFailure = (error: unknown) => logLine(errorText(error));
const isCurrent = (user: AuthUser) => auth().currentUser?.uid === user.uid;

async function settleUser(user: AuthUser): Promise<void> {
  try {
    await user.getIdToken(true);
  } catch (error) {
    logFailure(error);
    if (isStaleAuthSession(error)) {
      if (isCurrent(user)) await signOut(auth()).catch(logFailure);
      await ensureAnonymousUser();
      return;
    }
    // Offline: the app goes on with the account as the device knows it.
  }
  if (isCurrent(user)) store.set(userAuthSelect, user);
}

async function settleNobody(): Promise<void> {
  await ensureAnonymousUser();
  if (!auth().currentUser) store.set(userAuthSelect, null);
}

/** Brings the app in line with who is signed in at the service; an account that is gone gives way to an anonymous one. */
export const settleSession = (user: AuthUser | null): Promise<void> => (user ? settleUser(user) : settleNobody());
