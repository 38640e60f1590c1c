/*
 * Registers the device's push token for the signed-in user and saves it again whenever it is
 * renewed. The hook decides when a registration may run, and `registerFcmToken` does the work and
 * returns its own cleanup. Each wait in there can outlast the user's session, so the user is
 * compared again before a token is saved.
 */
import { useAtomValue } from 'jotai';
import { useEffect } from 'react';
import { logError, logLine } from '@/core/crashLog';
import { useNotificationPermissions } from '@/core/hooks/useNotificationPermissions';
import { userAuthDocIdSelect, userIsAnonymousSelect } from '@/core/shared/authState';
import {
  AuthorizationStatus,
  getAPNSToken,
  getMessaging,
  getToken,
  isDeviceRegisteredForRemoteMessages,
  onTokenRefresh,
  registerDeviceForRemoteMessages,
  requestPermission,
} from '@/platform/messaging';
import { os, osVersion } from '@/platform/os';
import { getIdentifiedUser } from '@/services/userData/client';
import { pushTokenOwnerState, renewPushToken, savePushToken } from '../pushToken';

/**
 * `parseInt` stops at the dot, so "26.1" gives 26. Text without a leading number gives NaN, which
 * counts as no.
 */
const needsApnsToken = (): boolean => os === 'ios' && Number.parseInt(osVersion, 10) >= 26;

async function isApnsReady(): Promise<boolean> {
  const messaging = getMessaging();
  if (!isDeviceRegisteredForRemoteMessages(messaging)) {
    // A failed registration is swallowed here because the APNs token read next decides: without
    // one the answer is false.
    await registerDeviceForRemoteMessages(messaging).catch(() => {});
  }
  return Boolean(await getAPNSToken(messaging));
}

/** Registers the push token for one user; gives the function that ends it. */
export function registerFcmToken(uid: string, withApns = needsApnsToken()): () => void {
  const messaging = getMessaging();
  let isEnded = false;
  let unsubscribe = () => {};
  // False once the registration has ended or somebody else is signed in. Call it anew after each
  // await; an earlier answer may no longer hold.
  const isCurrent = () => !isEnded && getIdentifiedUser()?.uid === uid;

  const refresh = async (token: string) => {
    if (!isCurrent()) return;
    try {
      await savePushToken(uid, token);
      logLine(`FCM token refreshed for user ${uid}`);
    } catch (error) {
      logError(error);
    }
  };

  const run = async () => {
    if (os === 'ios') {
      const level = await requestPermission(messaging);
      const isGranted = level === AuthorizationStatus.AUTHORIZED || level === AuthorizationStatus.PROVISIONAL;
      if (!isGranted || !isCurrent()) return;
    }
    if (withApns && (!(await isApnsReady()) || !isCurrent())) {
      logLine('[FCM] APNS token not ready yet (iOS 26+) — skip');
      return;
    }
    const token = await getToken(messaging);
    if (!token || !isCurrent()) return;
    await savePushToken(uid, token);
    logLine(`FCM token saved for user ${uid}`);
    // Checked once more because saving took time. If the registration ended meanwhile, its cleanup
    // has already run and nothing would remove a listener added now.
    if (isCurrent()) unsubscribe = onTokenRefresh(messaging, (next) => void refresh(next));
  };
  run().catch(logError);

  // Both steps are needed: before the listener exists `unsubscribe` does nothing, and only
  // `isEnded` stops the run that is under way.
  return () => {
    isEnded = true;
    unsubscribe();
  };
}

/** Keeps the device's push token with the signed-in user; mounted for the app's whole life. */
export function useFcmTokenManagement(): void {
  const uid = useAtomValue(userAuthDocIdSelect);
  const isAnonymous = useAtomValue(userIsAnonymousSelect);
  const { access } = useNotificationPermissions();
  const owner = useAtomValue(pushTokenOwnerState);
  const withApns = needsApnsToken();
  // With owner "mia" and user "tom" this is true; without an owner or without a user it is false.
  const isLeft = uid !== null && owner !== null && owner !== uid;
  useEffect(() => {
    // While another user still owns the token, `isDue` below is false, so registration waits until
    // the owner has changed.
    if (isLeft) renewPushToken();
  }, [isLeft]);
  const isDue = access && !isAnonymous && !isLeft;
  // The returned function is the effect's cleanup: a new user, lost permission or changed owner
  // ends the old registration before another begins.
  useEffect(() => (uid && isDue ? registerFcmToken(uid, withApns) : undefined), [uid, isDue, withApns]);
}
