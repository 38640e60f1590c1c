import { errorText, logLine } from '@/core/crashLog';
import { userAuthSelect } from '@/core/shared/authState';
import { store } from '@/core/store';
import { auth, signInAnonymously } from '@/platform/auth';
import { onServicesBack } from '@/services/serviceWatch';
import { getAnonymousSignInGeneration, shouldDeferAnonymousSignIn } from './anonymousGuard';

let attempt: Promise<void> | undefined;

/** Creates the anonymous account where there is none; callers at the same time share one attempt. Never fails. */
export function ensureAnonymousUser(): Promise<void> {
  if (auth().currentUser || shouldDeferAnonymousSignIn()) return Promise.resolve();
  if (attempt) return attempt;
  const generation = getAnonymousSignInGeneration();
  attempt = signInAnonymously(auth())
    .then(({ user }) => {
      const isOutdated = generation !== getAnonymousSignInGeneration() || shouldDeferAnonymousSignIn();
      if (!isOutdated && auth().currentUser?.uid === user.uid) store.set(userAuthSelect, user);
    })
    .catch((error: unknown) => logLine(errorText(error)))
    .finally(() => {
      attempt = undefined;
    });
  return attempt;
}

// Whoever signed out without a connection gives way at once.
onServicesBack(() => void ensureAnonymousUser());

/** Waits for an attempt that is under way: its late answer would sign out whoever signed in meanwhile. */
export const anonymousSignInSettled = (): Promise<void> => attempt ?? Promise.resolve();
