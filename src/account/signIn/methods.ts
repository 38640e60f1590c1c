import { appleAuth } from '@/platform/appleSignIn';
import {
  AppleAuthProvider,
  auth,
  createUserWithEmailAndPassword,
  GoogleAuthProvider,
  signInWithCredential,
  signInWithEmailAndPassword,
  type AuthCredential,
  type UserCredential,
} from '@/platform/auth';
import { GoogleSignin } from '@/platform/googleSignIn';
import { settings } from '@/platform/settings';

/** Signs in, with the provider's credential where there is one; fails when the person gives up. */
type SignInMethod = () => Promise<{ result: UserCredential; credential: AuthCredential | null }>;

/** What a button tells the flow around it. */
export type SignInHandlers = {
  /** Before any work; true stops the button. */
  onSingIn?: () => Promise<boolean>;
  onFinish?: (result: UserCredential, credential: AuthCredential | null) => unknown;
  /** Gets the failure of whatever went wrong, the handlers above included. */
  onError: (error: unknown) => unknown;
};

export async function runMethod(method: SignInMethod, { onSingIn, onFinish, onError }: SignInHandlers): Promise<void> {
  try {
    if (await onSingIn?.()) return;
    const { result, credential } = await method();
    await onFinish?.(result, credential);
  } catch (error) {
    await onError(error);
  }
}

const withCredential = async (credential: AuthCredential) => ({
  result: await signInWithCredential(auth(), credential),
  credential,
});

export const signInWithApple: SignInMethod = async () => {
  const { Operation, Scope } = appleAuth;
  const { identityToken, nonce } = await appleAuth.performRequest({
    requestedOperation: Operation.LOGIN,
    requestedScopes: [Scope.EMAIL, Scope.FULL_NAME],
  });
  if (!identityToken) throw new Error('Apple Sign-In failed - no identify token returned');
  return withCredential(AppleAuthProvider.credential(identityToken, nonce));
};

GoogleSignin.configure({ webClientId: settings.googleClientId });

export const signInWithGoogle: SignInMethod = async () => {
  await GoogleSignin.hasPlayServices({ showPlayServicesUpdateDialog: true });
  const { type, data } = await GoogleSignin.signIn();
  if (!data?.idToken) throw new Error(`GoogleSignin ${type}`);
  return withCredential(GoogleAuthProvider.credential(data.idToken));
};

/** Creates the account, or signs in to the one that the address has. */
export async function signInWithPassword(email: string, password: string): ReturnType<SignInMethod> {
  const result = await createUserWithEmailAndPassword(auth(), email, password).catch((error: { code?: string }) => {
    if (error.code !== 'auth/email-already-in-use') throw error;
    return signInWithEmailAndPassword(auth(), email, password);
  });
  return { result, credential: null };
}
