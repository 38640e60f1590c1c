import { errorText, logLine } from '@/core/crashLog';
import { userAuthSelect } from '@/core/shared/authState';
import { store } from '@/core/store';
import { minute } from '@/core/times';
import { auth } from '@/platform/auth';
import { authService } from '@/services/watched';
import { getAnonymousSignInGeneration, shouldDeferAnonymousSignIn } from './anonymousGuard';
import { signInAsVisitor } from './signInChanges';

let attempt: Promise<void> | undefined;
/** For a device without any user, as after a start without a connection. */
const waiter = authService.waiter(() => void ensureAnonymousUser(), { longestPause: minute });

/** Creates the anonymous account where there is none; callers at the same time share one attempt. Never fails. */
export function ensureAnonymousUser(): Promise<void> {
  if (auth().currentUser) return Promise.resolve();
  if (shouldDeferAnonymousSignIn()) {
    waiter.failed();
    return Promise.resolve();
  }
  if (attempt) return attempt;
  const generation = getAnonymousSignInGeneration();
  attempt = signInAsVisitor(() => !shouldDeferAnonymousSignIn())
    .then((signedIn) => {
      const isOutdated = generation !== getAnonymousSignInGeneration() || shouldDeferAnonymousSignIn();
      if (!signedIn || isOutdated) return;
      const { user } = signedIn;
      if (auth().currentUser?.uid === user.uid) store.set(userAuthSelect, user);
    })
    .catch((error: unknown) => {
      logLine(errorText(error));
      waiter.failed();
    })
    .finally(() => {
      attempt = undefined;
    });
  return attempt;
}
