import { useState } from 'react';
import { useAdminApiMode } from '@/core/admin/flags';
import { errorText, logLine } from '@/core/crashLog';
import { type Asker, asked } from '@/core/shared/asked';
import { userAuthSelect } from '@/core/shared/authState';
import { useTranslate } from '@/core/shared/text';
import { userPublicSelect } from '@/core/shared/userState';
import { store } from '@/core/store';
import { Alert } from '@/platform/alert';
import { LIVE_API } from '@/services/api/apiMode';
import { consumeMagicLink, requestMagicLink, UserDataApiError } from '@/services/userData';
import { isAnonymousUserAuth } from '../currentAccount';
import { takePhone } from '../leavePhone';
import { beginIdentifiedSignIn, endIdentifiedSignIn, identifiedSignInsEnded } from '../session/anonymousGuard';
import { ensureAnonymousUser } from '../session/ensureAnonymousUser';
import { signInWithProof } from '../session/signInChanges';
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

  async function whileBusy<T>(work: () => Promise<T>): Promise<T> {
    setBusy(true);
    return work().finally(() => setBusy(false));
  }

  /** Gives true when a link may be on its way. */
  const sendLink = (email: string) =>
    asked(async (me): Promise<boolean> => {
      if (!email.includes('@')) {
        me.tell(t('signIn.magicLink.emailRequiredTitle'), t('signIn.magicLink.emailRequiredBody'));
        return false;
      }
      const tellFailure = (words?: string) =>
        me.tell(t('signIn.magicLink.sendFailedTitle'), words || t('signIn.magicLink.sendFailedBody'));
      try {
        const answer = await me.after(whileBusy(() => requestMagicLink(mode, email.trim(), CONTINUE_URL)));
        if (!answer?.sent) {
          tellFailure();
          return false;
        }
      } catch (error) {
        logFailure(error);
        tellFailure(error instanceof UserDataApiError && error.isReadable ? error.message : undefined);
        return false;
      }
      expectMagicLink();
      me.tell(t('signIn.magicLink.checkEmailTitle'), t('signIn.magicLink.checkEmailBody'));
      return true;
    });

  /**
   * Whose account the link leads to shows only once it has signed in. It takes the phone from no account unasked, nor
   * from anybody who came after it was opened.
   */
  async function mayGoOn(me: Asker, hasCome: boolean): Promise<boolean> {
    const isVisitor = isAnonymousUserAuth();
    if (isVisitor && !hasCome) return true;
    const name = store.get(userPublicSelect).name || USER_DEFAULT_NAME;
    const question = isVisitor ? t('signIn.magicLink.lateBody') : t('signIn.magicLink.switchBody', { name });
    return me.ask(t('signIn.magicLink.title'), question, [
      { text: t('common.cancel'), style: 'cancel' },
      { text: t('signIn.magicLink.complete'), isYes: true },
    ]);
  }

  async function signIn(me: Asker, token: string): Promise<void> {
    const proof = proofs.get(token) ?? (await consumeMagicLink(mode, token))?.custom_token;
    if (!proof) return me.tell(t('signIn.magicLink.invalidTitle'), t('signIn.magicLink.invalidBody'));
    proofs.set(token, proof);
    me.mustBeHere();
    // An anonymous account that comes later would take the person's place.
    beginIdentifiedSignIn();
    try {
      const { user } = await takePhone(me, () => signInWithProof(me, proof));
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

  const goOn = (token: string, hasCome: boolean): Promise<void> =>
    asked(async (me) => {
      if (!(await mayGoOn(me, hasCome))) return;
      try {
        await whileBusy(() => signIn(me, token));
      } catch (error) {
        logFailure(error);
        if (!me.isHere() && proofs.has(token)) {
          await identifiedSignInsEnded();
          await goOn(token, true);
        } else me.tell(t('signIn.magicLink.failedTitle'), t('signIn.magicLink.failedBody'));
      }
    });

  /** Signs in to the account that the token was sent to, and leaves the screen. */
  async function completeSignIn(token: string): Promise<void> {
    if (isMagicLinkToken(token)) await goOn(token.trim(), false);
    else Alert.alert(t('signIn.magicLink.tokenRequiredTitle'), t('signIn.magicLink.tokenRequiredBody'));
  }

  return { isBusy, sendLink, completeSignIn };
}
