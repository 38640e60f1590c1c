import { userAuthSelect } from '@/core/shared/authState';
import { store } from '@/core/store';
import { startPatience } from '@/core/times';
import { withTimeout } from '@/core/utils';
import { auth, signOut } from '@/platform/auth';
import { GoogleSignin } from '@/platform/googleSignIn';
import { os } from '@/platform/os';
import { deviceRemoval, writeUserData } from '@/services/userData';

const ignore = () => {};

/** Sent while the user is still there to prove it; a slow service holds nobody up. */
const detachDevice = () =>
  withTimeout(writeUserData('devices_prefs', { toMysql: () => deviceRemoval.tryNow({}) }), startPatience);

/** The next sign-in asks again which of the person's accounts it shall be. */
const leaveGoogle = () =>
  withTimeout(
    GoogleSignin.revokeAccess().catch(() => GoogleSignin.signOut()),
    startPatience,
  );

async function signOutOfAccount(): Promise<void> {
  await detachDevice().catch(ignore);
  await signOut(auth()).catch(ignore);
  if (os === 'android') await leaveGoogle().catch(ignore);
  // A new anonymous account may be there by now.
  if (!auth().currentUser) store.set(userAuthSelect, null);
}

/** Signs out of the account, which stays; never fails. */
export const useSignOut = (): (() => Promise<void>) => signOutOfAccount;
