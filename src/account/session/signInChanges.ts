import { type Asker, currentUid } from '@/core/shared/asked';
import { startPatience } from '@/core/times';
import { inOrder } from '@/core/utils/inOrder';
import { withTimeout } from '@/core/utils/timeout';
import {
  auth,
  type AuthCredential,
  createUserWithEmailAndPassword,
  reauthenticateWithCredential,
  signInAnonymously,
  signInWithCredential,
  signInWithCustomToken,
  signInWithEmailAndPassword,
  signOut as endSession,
  updateProfile,
  type UserCredential,
} from '@/platform/auth';
import { getFunctions, httpsCallable } from '@/platform/functions';
import { GoogleSignin } from '@/platform/googleSignIn';

/*
 * Whatever changes who is signed in. One change runs after the other, because a late answer would sign in over
 * somebody who came meanwhile; and each runs only for the one who asked, who goes on as the account that it leads to.
 */

const inTurn = <Result>(change: () => Promise<Result>): Promise<Result> => inOrder('sign-in', change);

const changing =
  <Args extends unknown[], Result>(change: (...args: Args) => Promise<Result>) =>
  (me: Asker, ...args: Args): Promise<Result> =>
    inTurn(async () => {
      me.mustBeHere();
      try {
        return await change(...args);
      } finally {
        me.uid = currentUid();
      }
    });

export const signInWithProvider = changing((credential: AuthCredential) => signInWithCredential(auth(), credential));

/** Begins a session of its own for the account that the person has just proven to be theirs. */
export const signInAfresh = changing(async (credential: AuthCredential): Promise<void> => {
  const { currentUser } = auth();
  if (currentUser) await reauthenticateWithCredential(currentUser, credential);
  await endSession(auth());
  await signInWithCredential(auth(), credential);
});

/** Creates the account, or signs in to the one that the address has. */
export const signInWithPassword = changing((email: string, password: string): Promise<UserCredential> =>
  createUserWithEmailAndPassword(auth(), email, password).catch((error: { code?: string }) => {
    if (error.code !== 'auth/email-already-in-use') throw error;
    return signInWithEmailAndPassword(auth(), email, password);
  }),
);

/** For an account that has no name yet. */
export const nameAccount = changing(async (displayName: string) => {
  const { currentUser } = auth();
  if (currentUser && !currentUser.displayName) await updateProfile(currentUser, { displayName });
});

export const signInWithProof = changing((proof: string) => signInWithCustomToken(auth(), proof));

export const signOut = changing(() => endSession(auth()));

/** A visitor's account gives way to the person's own. */
export const removeVisitor = changing(async () => {
  const { currentUser } = auth();
  if (currentUser?.isAnonymous) await currentUser.delete();
});

/** Has the service delete the account; gives its answer. */
export const removeAccount = changing(async () => (await httpsCallable(getFunctions(), 'userDelete')()).data);

/** The next sign-in asks again which of the person's accounts it shall be. */
export const leaveGoogle = changing(() =>
  withTimeout(
    GoogleSignin.revokeAccess().catch(() => GoogleSignin.signOut()),
    startPatience,
  ),
);

/** For a phone without any account; `isWanted` has the last word. */
export const signInAsVisitor = (isWanted: () => boolean): Promise<UserCredential | undefined> =>
  inTurn(async () => (auth().currentUser || !isWanted() ? undefined : signInAnonymously(auth())));
