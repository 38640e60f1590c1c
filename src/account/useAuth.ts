import { useEffect, useState } from 'react';
import { errorText, logLine } from '@/core/crashLog';
import { refusedProofsState, userAuthSelect } from '@/core/shared/authState';
import { store } from '@/core/store';
import { startPatience } from '@/core/times';
import { auth, onAuthStateChanged } from '@/platform/auth';
import { settleSession } from './session/settleSession';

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
      settleSession(user)
        .catch((error: unknown) => logLine(errorText(error)))
        .finally(settle);
    });
    const stopDoubting = store.sub(refusedProofsState, () => {
      settleSession(auth().currentUser).catch((error: unknown) => logLine(errorText(error)));
    });
    return () => {
      clearTimeout(timer);
      stopDoubting();
      unsubscribe();
    };
  }, []);

  return { isSyncAuth };
}
