import { useNavigation } from '@react-navigation/native';
import { useRef } from 'react';
import { adminKeySelector, apiModeSelector } from '@/core/admin/flags';
import { errorText } from '@/core/crashLog';
import { useGoBack } from '@/core/hooks';
import { useProcessingRun } from '@/core/processing';
import { userAuthSelect, userIsSignInSelect } from '@/core/shared/authState';
import { store } from '@/core/store';
import { startPatience } from '@/core/times';
import { withTimeout } from '@/core/utils';
import { Alert } from '@/platform/alert';
import {
  auth,
  reauthenticateWithCredential,
  signInWithCredential,
  signOut,
  type AuthCredential,
} from '@/platform/auth';
import { os } from '@/platform/os';
import { mergeAppAccount } from '@/services/userData';
import { isAnonymousUserAuth } from '../currentAccount';
import { beginIdentifiedSignIn, endIdentifiedSignIn } from '../session/anonymousGuard';
import { anonymousSignInSettled } from '../session/ensureAnonymousUser';
import { settleSession } from '../session/settleSession';
import type { SignInHandlers } from './methods';

/** Covers the screen and holds anonymous sign-ins back; both end once, whatever way the flow takes. */
function startFlow(run: ReturnType<typeof useProcessingRun>['run']) {
  const task = run('Sing In');
  beginIdentifiedSignIn();
  let isGuarded = true;
  const lowerGuard = () => {
    if (isGuarded) endIdentifiedSignIn();
    isGuarded = false;
  };
  return {
    lowerGuard,
    end() {
      lowerGuard();
      task.stop();
    },
  };
}

/** Begins a session of its own for the account that the person has just proven to be theirs. */
async function signInAfresh(credential: AuthCredential): Promise<void> {
  const { currentUser } = auth();
  if (currentUser) await reauthenticateWithCredential(currentUser, credential);
  await signOut(auth());
  await signInWithCredential(auth(), credential);
}

/**
 * What happens around an identified sign-in. The anonymous account gives way to it; in the end the person is signed
 * in, or has a new anonymous account. Then `onEnd` runs; without it a success goes back.
 */
export function useSignIn(onEnd?: () => void): Required<SignInHandlers> {
  const navigation = useNavigation();
  const { run } = useProcessingRun();
  const flow = useRef<ReturnType<typeof startFlow>>(undefined);
  useGoBack();

  return {
    async onSingIn() {
      flow.current?.end();
      if (store.get(userIsSignInSelect)) return true;
      flow.current = startFlow(run);
      await anonymousSignInSettled();
      const { currentUser } = auth();
      if (currentUser?.isAnonymous) await currentUser.delete();
      return false;
    },

    async onFinish(_result, credential) {
      if (os === 'android' && credential) {
        await signInAfresh(credential).catch(() => {
          // Who is signed in now decides how it goes on.
        });
      }
      if (isAnonymousUserAuth()) throw new Error('The sign-in ended without a user');
      store.set(userAuthSelect, auth().currentUser);
      const merge = mergeAppAccount(store.get(apiModeSelector)).catch(() => null);
      await withTimeout(merge, startPatience);
      flow.current?.end();
      if (onEnd) onEnd();
      else if (navigation.canGoBack()) navigation.goBack();
    },

    async onError(error) {
      if (store.get(adminKeySelector('isAdminUser'))) Alert.alert('Auth error', errorText(error));
      // Lowered first: no anonymous account is made while it is up.
      flow.current?.lowerGuard();
      await withTimeout(settleSession(auth().currentUser), startPatience);
      flow.current?.end();
      onEnd?.();
    },
  };
}
