import { useState } from 'react';
import { useAdminApiMode } from '@/core/admin/flags';
import { userAuthSelect } from '@/core/shared/authState';
import { useTranslate, type TextKey } from '@/core/shared/text';
import { userPublicSelect } from '@/core/shared/userState';
import { store } from '@/core/store';
import { Alert } from '@/platform/alert';
import { auth, signInWithCustomToken } from '@/platform/auth';
import { LIVE_API } from '@/services/api/apiMode';
import { consumeMagicLink, requestMagicLink } from '@/services/userData';
import { isAnonymousUserAuth } from '../currentAccount';
import { beginIdentifiedSignIn, endIdentifiedSignIn } from '../session/anonymousGuard';
import { anonymousSignInSettled, ensureAnonymousUser } from '../session/ensureAnonymousUser';
import { USER_DEFAULT_NAME } from '../userRecord';
import { signOutOfAccount } from '../useSignOut';
import { expectMagicLink } from './expectedLink';
import { useCloseScreen } from './useCloseScreen';

const CONTINUE_URL = `${LIVE_API}/android/auth/magic-link`;
const LEAST_TOKEN = 16;

/** Whether a text can be a link's token. */
export const isMagicLinkToken = (token = ''): boolean => token.trim().length >= LEAST_TOKEN;

/** The two steps of the sign-in by e-mail; each tells the person how it went. */
export function useMagicLink() {
  const t = useTranslate();
  const mode = useAdminApiMode();
  const close = useCloseScreen();
  const [isBusy, setBusy] = useState(false);

  const tell = (title: TextKey, body: TextKey, error?: unknown) =>
    Alert.alert(t(title), error instanceof Error ? error.message : t(body));

  async function whileBusy<T>(work: () => Promise<T>): Promise<T> {
    setBusy(true);
    return work().finally(() => setBusy(false));
  }

  /** Gives true when a link may be on its way. */
  async function sendLink(email: string): Promise<boolean> {
    if (!email.includes('@')) {
      tell('signIn.magicLink.emailRequiredTitle', 'signIn.magicLink.emailRequiredBody');
      return false;
    }
    let failure: unknown;
    const answer = await whileBusy(() => requestMagicLink(mode, email.trim(), CONTINUE_URL)).catch((error: unknown) => {
      failure = error;
    });
    if (!answer?.sent) {
      tell('signIn.magicLink.sendFailedTitle', 'signIn.magicLink.sendFailedBody', failure);
      return false;
    }
    expectMagicLink();
    tell('signIn.magicLink.checkEmailTitle', 'signIn.magicLink.checkEmailBody');
    return true;
  }

  /** Whoever is signed in may not know that the link leads to another account. */
  const mayLeave = (): Promise<boolean> =>
    new Promise((resolve) => {
      if (isAnonymousUserAuth()) return resolve(true);
      const name = store.get(userPublicSelect).name || USER_DEFAULT_NAME;
      Alert.alert(t('signIn.magicLink.title'), t('signIn.magicLink.switchBody', { name }), [
        { text: t('common.cancel'), style: 'cancel', onPress: () => resolve(false) },
        { text: t('signIn.magicLink.complete'), onPress: () => resolve(true) },
      ]);
    });

  async function signIn(token: string): Promise<void> {
    const customToken = (await consumeMagicLink(mode, token.trim()))?.custom_token;
    if (!customToken) return tell('signIn.magicLink.invalidTitle', 'signIn.magicLink.invalidBody');
    // An anonymous account that comes later would take the person's place.
    beginIdentifiedSignIn();
    try {
      await anonymousSignInSettled();
      if (!isAnonymousUserAuth()) await signOutOfAccount();
      const { user } = await signInWithCustomToken(auth(), customToken);
      store.set(userAuthSelect, user);
    } finally {
      endIdentifiedSignIn();
      void ensureAnonymousUser();
    }
    close();
  }

  /** Signs in to the account that the token was sent to, and leaves the screen. */
  async function completeSignIn(token: string): Promise<void> {
    if (!isMagicLinkToken(token)) {
      return tell('signIn.magicLink.tokenRequiredTitle', 'signIn.magicLink.tokenRequiredBody');
    }
    if (!(await mayLeave())) return;
    await whileBusy(() => signIn(token)).catch((error: unknown) =>
      tell('signIn.magicLink.failedTitle', 'signIn.magicLink.failedBody', error),
    );
  }

  return { isBusy, sendLink, completeSignIn };
}
