import type { Asker } from '@/core/shared/asked';
import { store } from '@/core/store';
import { startPatience } from '@/core/times';
import { withTimeout } from '@/core/utils';
import { pushTokenOwnerState, removePushTokens } from '@/notifications/pushToken';
import { removePersonalNotifications } from '@/notifications/removePersonalNotifications';
import type { AuthUser, UserCredential } from '@/platform/auth';
import { getInstallationId } from '@/services/api/apiMode';
import { deviceRemoval, getIdentifiedUser, getStoredApiMode, writeUserData } from '@/services/userData';

const ignore = () => {};

const lastThings = new Set<() => Promise<unknown>>();

/** Has something done before the account that is signed in leaves, such as saving an open text; gives its end. */
export function beforeLeaving(work: () => Promise<unknown>): () => void {
  lastThings.add(work);
  return () => void lastThings.delete(work);
}

const doLastThings = () => withTimeout(Promise.allSettled([...lastThings].map((work) => work())), startPatience);

/** The service hears of it later, too, by the proof that the account has given. */
const removeDevice = ({ uid }: AuthUser, proof: string) =>
  deviceRemoval.keep({ uid, id: getInstallationId(), mode: getStoredApiMode(), proof });

/** Takes this phone from the asker's account, which is about to leave it. Nobody waits long. */
export async function leavePhone(me: Asker): Promise<void> {
  const user = getIdentifiedUser();
  if (!user) return;
  await me.after(doLastThings());
  removePersonalNotifications().catch(ignore);
  // It may know the phone since before that was noted.
  store.set(pushTokenOwnerState, user.uid);
  const removal = writeUserData('devices_prefs', {
    toFirebase: () => removePushTokens(user.uid),
    toMysql: async () => removeDevice(user, await user.getIdToken()),
  });
  await withTimeout(removal, startPatience);
}

/** Signs in while the asker's account may have this phone; that keeps it with all that it has there if this fails. */
export async function takePhone(me: Asker, signIn: () => Promise<UserCredential>): Promise<UserCredential> {
  const earlier = getIdentifiedUser();
  if (!earlier) return signIn();
  await me.after(doLastThings());
  const proof = await me.after(withTimeout(earlier.getIdToken(), startPatience).catch(ignore));
  // The next one gets no messages by the same token.
  store.set(pushTokenOwnerState, earlier.uid);
  const signedIn = await signIn();
  if (signedIn.user.uid === earlier.uid) return signedIn;
  removePersonalNotifications().catch(ignore);
  if (typeof proof === 'string') {
    void writeUserData('devices_prefs', { toMysql: () => void removeDevice(earlier, proof) });
  }
  return signedIn;
}
