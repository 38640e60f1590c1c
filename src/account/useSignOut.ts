import { asked, type Asker } from '@/core/shared/asked';
import { userAuthSelect } from '@/core/shared/authState';
import { personState } from '@/core/shared/person';
import { store } from '@/core/store';
import { auth } from '@/platform/auth';
import { os } from '@/platform/os';
import { leavePhone } from './leavePhone';
import { leaveGoogle, signOut } from './session/signInChanges';

const ignore = () => {};

export async function signOutOfAccount(me: Asker): Promise<void> {
  await leavePhone(me).catch(ignore);
  await signOut(me).catch(ignore);
  // A new anonymous account may be there by now.
  if (!auth().currentUser) {
    store.set(userAuthSelect, null);
    store.set(personState, null);
  }
  if (os === 'android') await leaveGoogle(me).catch(ignore);
}

const signOutNow = () => asked(signOutOfAccount);

/** Signs out of the account, which stays; never fails. */
export const useSignOut = (): (() => Promise<void>) => signOutNow;
