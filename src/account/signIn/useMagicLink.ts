import { useState } from 'react';
import { useAdminApiMode } from '@/core/admin/flags';
import { errorText, logLine } from '@/core/crashLog';
import { userAuthSelect } from '@/core/shared/authState';
import { useTranslate, type TextKey } from '@/core/shared/text';
import { userPublicSelect } from '@/core/shared/userState';
import { store } from '@/core/store';
import { Alert } from '@/platform/alert';
import { auth, signInWithCustomToken } from '@/platform/auth';
import { LIVE_API } from '@/services/api/apiMode';
import { consumeMagicLink, requestMagicLink } from '@/services/userData';
import { isAnonymousUserAuth } from '../currentAccount';
import { takePhone } from '../leavePhone';
import { beginIdentifiedSignIn, endIdentifiedSignIn } from '../session/anonymousGuard';
import { anonymousSignInSettled, ensureAnonymousUser } from '../session/ensureAnonymousUser';
import { USER_DEFAULT_NAME } from '../userRecord';
import { expectMagicLink } from './expectedLink';
import { useCloseScreen } from './useCloseScreen';

const CONTINUE_URL = `${LIVE_API}/android/auth/magic-link`;
const LEAST_TOKEN = 16;

/** Whether a text can be a link's token. */
export const isMagicLinkToken = (token = ''): boolean => token.trim().length >= LEAST_TOKEN;

const logFailure = (error: unknown): void => logLine(`magic link failed: ${errorText(error)}`);

/** What the service gave for the tokens of links that haven't signed in yet: it takes each token once. */
const proofs = new Map<string, string>();

/** The two steps of the sign-in by e-mail; each tells the person how it went. */
export function useMagicLink() {
  const t = useTranslate();
  const mode = useAdminApiMode();
  const close = useCloseScreen();
  const [isBusy, setBusy] = useState(false);

  const tell = (title: TextKey, body: TextKey) => Alert.alert(t(title), t(body));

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
    const answer = await whileBusy(() => requestMagicLink(mode, email.trim(), CONTINUE_URL)).catch(logFailure);
    if (!answer?.sent) {
      tell('signIn.magicLink.sendFailedTitle', 'signIn.magicLink.sendFailedBody');
      return false;
    }
    expectMagicLink();
    tell('signIn.magicLink.checkEmailTitle', 'signIn.magicLink.checkEmailBody');
    return true;
  }

  /** Whose account the link leads to shows only once it has signed in. */
  const mayGoOn = (): Promise<boolean> =>
    new Promise((resolve) => {
      if (isAnonymousUserAuth()) return resolve(true);
      const name = store.get(userPublicSelect).name || USER_DEFAULT_NAME;
      Alert.alert(t('signIn.magicLink.title'), t('signIn.magicLink.switchBody', { name }), [
        { text: t('common.cancel'), style: 'cancel', onPress: () => resolve(false) },
        { text: t('signIn.magicLink.complete'), onPress: () => resolve(true) },
      ]);
    });

  async function signIn(token: string): Promise<void> {
    const proof = proofs.get(token) ?? (await consumeMagicLink(mode, token))?.custom_token;
    if (!proof) return tell('signIn.magicLink.invalidTitle', 'signIn.magicLink.invalidBody');
    proofs.set(token, proof);
    // An anonymous account that comes later would take the person's place.
    beginIdentifiedSignIn();
    try {
      await anonymousSignInSettled();
      const { user } = await takePhone(() => signInWithCustomToken(auth(), proof));
      store.set(userAuthSelect, user);
      proofs.delete(token);
    } catch (error) {
      // It ends after an hour.
      if (errorText(error).includes('custom-token')) proofs.delete(token);
      throw error;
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
    if (!(await mayGoOn())) return;
    await whileBusy(() => signIn(token.trim())).catch((error: unknown) => {
      logFailure(error);
      tell('signIn.magicLink.failedTitle', 'signIn.magicLink.failedBody');
    });
  }

  return { isBusy, sendLink, completeSignIn };
}
