import { RESET } from 'jotai/utils';
import * as v from 'valibot';
import { createLocalStorageAtom, getsAsync } from '@/core/persisted';
import { store } from '@/core/store';
import { answerPatience } from '@/core/times';
import { answerWithin } from '@/core/utils/timeout';
import { arrayRemove, arrayUnion, setDoc, updateDoc } from '@/platform/documents';
import { createKeyValueStore } from '@/platform/keyValue';
import { deleteToken, getMessaging } from '@/platform/messaging';
import { getUserPrivateDoc } from '@/services/paths';
import { deviceRecord } from '@/services/userData/devices';
import { outgoing } from '@/services/userData/outbox';
import { writeUserData } from '@/services/userData/write';
import { read } from '@/services/schemas';
import { pushService } from '@/services/watched';
import { removePersonalNotifications } from './removePersonalNotifications';
import { topicAsShown } from './subscribeToTopic';
import { getTopicsOn } from './topicsStorage';

/** Left out of backups: another phone's tokens aren't this one's to end. */
const deviceStore = createKeyValueStore('device');
const tokenList = v.pipe(v.string(), v.parseJson(), v.array(v.string()));
const keyOf = (uid: string): string => `pushTokens_${uid}`;
const tokensOf = (uid: string): string[] => read(tokenList, deviceStore.getString(keyOf(uid))) ?? [];

/**
 * The account that knows this phone by its push token; nobody else gets messages by the same one. Empty once that
 * account has left: then not even the same person does, for the token is about to end.
 */
export const pushTokenOwnerState = createLocalStorageAtom<string | null>('pushTokenOwner', null, [
  getsAsync.getAsyncString,
  getsAsync.setAsyncValue,
]);

export function savePushToken(uid: string, token: string) {
  deviceStore.set(keyOf(uid), JSON.stringify([...new Set([...tokensOf(uid), token])]));
  store.set(pushTokenOwnerState, uid);
  return writeUserData('devices_prefs', {
    toFirebase: () => setDoc(getUserPrivateDoc({ docId: uid }), { fcmTokens: arrayUnion(token) }, { merge: true }),
    toMysql: () => void deviceRecord.keep({ fcm_token: token, permission_status: 'granted' }),
  });
}

/** Takes from the account's record what this phone has put there. */
export async function removePushTokens(uid: string): Promise<void> {
  const tokens = tokensOf(uid);
  deviceStore.delete(keyOf(uid));
  if (tokens.length) await updateDoc(getUserPrivateDoc({ docId: uid }), { fcmTokens: arrayRemove(...tokens) });
}

export const pushTokenRenewal = outgoing('push token renewal', {
  label: 'push token',
  params: v.object({}),
  subjectOf: () => 'push token',
  join: (_earlier, later) => later,
  async send() {
    await answerWithin(answerPatience, () => deleteToken(getMessaging()));
    // The system may have shown some that came by it.
    await removePersonalNotifications().catch(() => {});
    store.set(pushTokenOwnerState, RESET);
    // They were the old token's.
    for (const topic of getTopicsOn()) void topicAsShown.keep({ topic });
  },
  service: pushService,
  isOfDevice: true,
});

/**
 * Ends the token that an earlier account left, as soon as there is a connection. Without one, that account's record
 * can't be changed before it comes back.
 */
export function renewPushToken(): void {
  store.set(pushTokenOwnerState, '');
  void pushTokenRenewal.keep({});
}
