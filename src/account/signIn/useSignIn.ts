import { useNavigation } from '@react-navigation/native';
import { useRef } from 'react';
import { adminKeySelector, apiModeSelector } from '@/core/admin/flags';
import { errorText } from '@/core/crashLog';
import { useGoBack } from '@/core/hooks';
import { useProcessingRun } from '@/core/processing';
import { userAuthSelect, userIsSignInSelect } from '@/core/shared/authState';
import { t } from '@/core/shared/text';
import { store } from '@/core/store';
import { startPatience } from '@/core/times';
import { withTimeout } from '@/core/utils';
import { auth } from '@/platform/auth';
import { os } from '@/platform/os';
import { mergeAppAccount } from '@/services/userData';
import { isAnonymousUserAuth } from '../currentAccount';
import { beginIdentifiedSignIn, endIdentifiedSignIn } from '../session/anonymousGuard';
import { settleSession } from '../session/settleSession';
import { removeVisitor, signInAfresh } from '../session/signInChanges';
import { SignInCancelled, type SignInHandlers } from './methods';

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
    async onSingIn(me) {
      flow.current?.end();
      if (store.get(userIsSignInSelect)) return true;
      flow.current = startFlow(run);
      await removeVisitor(me);
      return false;
    },

    async onFinish(_result, credential, me) {
      if (os === 'android' && credential) {
        await signInAfresh(me, credential).catch(() => {
          // Who is signed in now decides how it goes on.
        });
      }
      me.mustBeHere();
      if (isAnonymousUserAuth()) throw new Error('The sign-in ended without a user');
      store.set(userAuthSelect, auth().currentUser);
      const merge = mergeAppAccount(me, store.get(apiModeSelector)).catch(() => null);
      await withTimeout(merge, startPatience);
      flow.current?.end();
      if (onEnd) onEnd();
      else if (navigation.canGoBack()) navigation.goBack();
    },

    async onError(error, me) {
      if (store.get(adminKeySelector('isAdminUser'))) me.tell('Auth error', errorText(error));
      else if (!(error instanceof SignInCancelled)) me.tell(t('signIn.title'), t('signIn.error'));
      // Lowered first: no anonymous account is made while it is up.
      flow.current?.lowerGuard();
      await withTimeout(settleSession(auth().currentUser), startPatience);
      flow.current?.end();
      onEnd?.();
    },
  };
}
