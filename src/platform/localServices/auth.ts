import type { Auth, AuthCredential, AuthUser, UserCredential } from '../types/auth';
// Writes that wait go out at the start.
import './connection';
import { tell } from '../inner/listeners';
import { dropWritesOf } from './outbox';
import { callService, ServiceError } from './request';
import { type AccountInfo, callForSession, getIdTokenOf, getSession, onSessionChange, setSession } from './session';

type Credential = AuthCredential & { token: string; secret?: string };

let user: AuthUser | null = null;

function toUser(account: AccountInfo): AuthUser {
  return {
    ...account,
    getIdToken: (forceRefresh) => getIdTokenOf(account.uid, forceRefresh),
    async delete() {
      await callService('auth/delete', {}, await getIdTokenOf(account.uid));
      dropWritesOf(account.uid);
      if (getSession()?.account.uid === account.uid) setSession(null);
    },
  };
}

const instance: Auth = {
  /** The same record as long as the same account is signed in. */
  get currentUser() {
    const account = getSession()?.account;
    if (!account) user = null;
    else if (user?.uid !== account.uid) user = toUser(account);
    return user;
  },
};

export const auth = (): Auth => instance;

export function onAuthStateChanged({ currentUser }: Auth, listener: (user: AuthUser | null) => void): () => void {
  let isActive = true;
  let last: string | null | undefined;
  const announce = async (next: AuthUser | null) => {
    await null;
    const uid = next?.uid ?? null;
    if (!isActive || uid === last) return;
    last = uid;
    tell(listener, next);
  };
  void announce(currentUser);
  const subscription = onSessionChange(() => void announce(instance.currentUser));
  return () => {
    isActive = false;
    subscription.remove();
  };
}

async function signIn(path: string, body: unknown): Promise<UserCredential> {
  const session = await callForSession(path, body);
  user = toUser(session.account);
  const signedIn = user;
  setSession(session);
  return { user: signedIn };
}

export async function signInAnonymously({ currentUser }: Auth): Promise<UserCredential> {
  return currentUser?.isAnonymous ? { user: currentUser } : signIn('auth/sign-up', {});
}

export const signInWithCredential = (_auth: Auth, credential: AuthCredential) => signIn('auth/sign-in', { credential });

export const signInWithCustomToken = (_auth: Auth, customToken: string) => signIn('auth/sign-in', { customToken });

export const signInWithEmailAndPassword = (_auth: Auth, email: string, password: string) =>
  signIn('auth/sign-in', { email, password });

export const createUserWithEmailAndPassword = (_auth: Auth, email: string, password: string) =>
  signIn('auth/sign-up', { email, password });

export async function signOut(_auth: Auth): Promise<void> {
  if (!getSession()) throw new ServiceError('auth/no-current-user', 'No user is signed in.');
  setSession(null);
}

export async function reauthenticateWithCredential(
  { uid }: AuthUser,
  credential: AuthCredential,
): Promise<UserCredential> {
  const session = await callForSession('auth/reauthenticate', { credential }, await getIdTokenOf(uid));
  setSession(session);
  return { user: instance.currentUser ?? toUser(session.account) };
}

export async function updateProfile({ uid }: AuthUser, profile: { displayName: string }): Promise<void> {
  const session = await callForSession('auth/profile', profile, await getIdTokenOf(uid));
  if (getSession()?.account.uid !== uid) return;
  user = toUser(session.account);
  setSession(session);
}

export const AppleAuthProvider = {
  credential: (identityToken: string, nonce?: string): Credential => ({
    providerId: 'apple.com',
    token: identityToken,
    secret: nonce,
  }),
};

export const GoogleAuthProvider = {
  credential: (idToken: string): Credential => ({ providerId: 'google.com', token: idToken }),
};
