import { userAuthSelect } from '@/core/shared/authState';
import { personState } from '@/core/shared/person';
import { store } from '@/core/store';
import { startPatience } from '@/core/times';
import { withTimeout } from '@/core/utils';
import { auth, signOut } from '@/platform/auth';
import { GoogleSignin } from '@/platform/googleSignIn';
import { os } from '@/platform/os';
import { leavePhone } from './leavePhone';

const ignore = () => {};

/** The next sign-in asks again which of the person's accounts it shall be. */
const leaveGoogle = () =>
  withTimeout(
    GoogleSignin.revokeAccess().catch(() => GoogleSignin.signOut()),
    startPatience,
  );

export async function signOutOfAccount(): Promise<void> {
  const uid = auth().currentUser?.uid;
  await leavePhone().catch(ignore);
  // Pressed twice, it must not sign out who came next.
  if (auth().currentUser?.uid === uid) await signOut(auth()).catch(ignore);
  if (os === 'android') await leaveGoogle().catch(ignore);
  // A new anonymous account may be there by now.
  if (auth().currentUser) return;
  store.set(userAuthSelect, null);
  store.set(personState, null);
}

/** Signs out of the account, which stays; never fails. */
export const useSignOut = (): (() => Promise<void>) => signOutOfAccount;
