/*
 * Turns each way to sign in into a function of the same shape, and runs any of them between the
 * handlers of the flow around it. `runMethod` asks `onSingIn` first, then runs the method, and
 * hands its result and credential to `onFinish`. Whatever fails on the way goes to `onError`,
 * where `SignInCancelled` lets a person's own choice be told from a real failure.
 */
import { asked, type Asker } from '@/core/shared/asked';
import { appleAuth } from '@/platform/appleSignIn';
import { AppleAuthProvider, GoogleAuthProvider, type AuthCredential, type UserCredential } from '@/platform/auth';
import { GoogleSignin } from '@/platform/googleSignIn';
import { settings } from '@/platform/settings';
import { signInWithPassword as signInOrUp, signInWithProvider } from '../session/signInChanges';
import { keepAppleName } from './keepAppleName';

/** Signs in, with the provider's credential where there is one; fails when the person gives up. */
type SignInMethod = (me: Asker) => Promise<{ result: UserCredential; credential: AuthCredential | null }>;

/** The person has closed the provider's window. */
export class SignInCancelled extends Error {}

/** What a button tells the flow around it. */
export type SignInHandlers = {
  /** Before any work; true stops the button. */
  onSingIn?: (me: Asker) => Promise<boolean>;
  onFinish?: (result: UserCredential, credential: AuthCredential | null, me: Asker) => unknown;
  /** Gets the failure of whatever went wrong, the handlers above included. */
  onError: (error: unknown, me: Asker) => unknown;
};

/**
 * The handlers are awaited one after another, so the method starts only when `onSingIn` has done
 * its work. When that gives true, neither `onFinish` nor `onError` runs.
 */
export const runMethod = (method: SignInMethod, { onSingIn, onFinish, onError }: SignInHandlers): Promise<void> =>
  asked(async (me) => {
    try {
      if (await onSingIn?.(me)) return;
      const { result, credential } = await method(me);
      // Awaited inside the `try`, so that a failure in `onFinish` reaches `onError` too.
      await onFinish?.(result, credential, me);
    } catch (error) {
      await onError(error, me);
    }
  });

/**
 * The credential goes back beside the result because `onFinish` may need it to sign in a second
 * time.
 */
const withCredential = async (me: Asker, credential: AuthCredential) => ({
  result: await signInWithProvider(me, credential),
  credential,
});

export const signInWithApple: SignInMethod = async (me) => {
  const { Operation, Scope } = appleAuth;
  const request = { requestedOperation: Operation.LOGIN, requestedScopes: [Scope.EMAIL, Scope.FULL_NAME] };
  const { identityToken, nonce, fullName } = await appleAuth
    .performRequest(request)
    .catch((error: { code?: string }) => {
      // Only the code for a cancelled request is translated; other errors pass unchanged.
      throw error.code === appleAuth.Error.CANCELED ? new SignInCancelled('Apple Sign-In cancelled') : error;
    });
  if (!identityToken) throw new Error('Apple Sign-In failed - no identify token returned');
  const signedIn = await withCredential(me, AppleAuthProvider.credential(identityToken, nonce));
  // Comes after the sign-in, since the name is for the account that is signed in by then. It isn't
  // awaited: it keeps trying by itself and doesn't hold up the result.
  if (fullName) keepAppleName(me, fullName);
  return signedIn;
};

// Runs when the module is loaded, and so before any call of `signInWithGoogle`.
GoogleSignin.configure({ webClientId: settings.googleClientId });

export const signInWithGoogle: SignInMethod = async (me) => {
  await GoogleSignin.hasPlayServices({ showPlayServicesUpdateDialog: true });
  const { type, data } = await GoogleSignin.signIn();
  // A closed window is an ordinary answer here, not a rejection, so it is turned into the error
  // that the flow knows.
  if (type === 'cancelled') throw new SignInCancelled(`GoogleSignin ${type}`);
  if (!data.idToken) throw new Error(`GoogleSignin ${type}`);
  return withCredential(me, GoogleAuthProvider.credential(data.idToken));
};

/**
 * Takes the address and password first and gives a method that `runMethod` can run. The null
 * credential makes `onFinish` skip its second sign-in.
 */
export const signInWithPassword =
  (email: string, password: string): SignInMethod =>
  async (me) => ({ result: await signInOrUp(me, email, password), credential: null });
