import { store } from '@/core/store';
import { startPatience } from '@/core/times';
import { withTimeout } from '@/core/utils';
import { pushTokenOwnerState, removePushTokens } from '@/notifications/pushToken';
import { removePersonalNotifications } from '@/notifications/removePersonalNotifications';
import { getInstallationId } from '@/services/api/apiMode';
import { deviceRemoval, getIdentifiedUser, getStoredApiMode, writeUserData } from '@/services/userData';

const ignore = () => {};

/**
 * Takes this phone from the signed-in account, which is about to leave it. Nobody waits long for that, and it never
 * fails: the service hears of it later, too, by the proof that the account gives now.
 */
export async function leavePhone(): Promise<void> {
  const user = getIdentifiedUser();
  if (!user) return;
  removePersonalNotifications().catch(ignore);
  // It may know the phone since before that was noted.
  store.set(pushTokenOwnerState, user.uid);
  const removal = writeUserData('devices_prefs', {
    toFirebase: () => removePushTokens(user.uid),
    async toMysql() {
      const proof = await user.getIdToken();
      await deviceRemoval.keep({ uid: user.uid, id: getInstallationId(), mode: getStoredApiMode(), proof });
    },
  });
  await withTimeout(removal, startPatience);
}
