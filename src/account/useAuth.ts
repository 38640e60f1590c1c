import { useEffect, useState } from 'react';
import { errorText, logLine } from '@/core/crashLog';
import { userAuthSelect } from '@/core/shared/authState';
import { store } from '@/core/store';
import { startPatience } from '@/core/times';
import { auth, onAuthStateChanged, signInAnonymously, signOut, type AuthUser } from '@/platform/auth';
import { getAnonymousSignInGeneration, shouldDeferAnonymousSignIn } from './session/anonymousGuard';
import { isStaleAuthSession } from './session/isStaleAuthSession';

const logFailure = (error: unknown) => logLine(errorText(error));
const isCurrent = (user: AuthUser) => auth().currentUser?.uid === user.uid;

let attempt: Promise<void> | undefined;

/** Creates the anonymous account where there is none; callers at the same time share one attempt. */
function ensureAnonymousUser(): Promise<void> {
  if (auth().currentUser || shouldDeferAnonymousSignIn()) return Promise.resolve();
  if (attempt) return attempt;
  const generation = getAnonymousSignInGeneration();
  attempt = signInAnonymously(auth())
    .then(({ user }) => {
      const isOutdated = generation !== getAnonymousSignInGeneration() || shouldDeferAnonymousSignIn();
      if (!isOutdated && isCurrent(user)) store.set(userAuthSelect, user);
    })
    .catch(logFailure)
    .finally(() => {
      attempt = undefined;
    });
  return attempt;
}

async function handleUser(user: AuthUser): Promise<void> {
  try {
    await user.getIdToken(true);
  } catch (error) {
    logFailure(error);
    if (isStaleAuthSession(error)) {
      if (isCurrent(user)) await signOut(auth()).catch(logFailure);
      await ensureAnonymousUser();
      return;
    }
    // Offline: the app starts with the account as the device knows it.
  }
  if (isCurrent(user)) store.set(userAuthSelect, user);
}

async function handleNoUser(): Promise<void> {
  if (!shouldDeferAnonymousSignIn()) await ensureAnonymousUser();
  if (!auth().currentUser) store.set(userAuthSelect, null);
}

/** Keeps the sign-in state for as long as the app runs; `isSyncAuth` once the first one is settled. */
export function useAuth(): { isSyncAuth: boolean } {
  const [isSyncAuth, setSyncAuth] = useState(false);

  useEffect(() => {
    const settle = () => {
      clearTimeout(timer);
      setSyncAuth(true);
    };
    const timer = setTimeout(() => {
      // The answer may be long in coming; until then the account is the one that the device knows.
      const { currentUser } = auth();
      if (currentUser) store.set(userAuthSelect, currentUser);
      settle();
    }, startPatience);
    const unsubscribe = onAuthStateChanged(auth(), (user) => {
      (user ? handleUser(user) : handleNoUser()).catch(logFailure).finally(settle);
    });
    return () => {
      clearTimeout(timer);
      unsubscribe();
    };
  }, []);

  return { isSyncAuth };
}
