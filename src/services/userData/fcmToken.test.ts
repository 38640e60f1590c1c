/*
 * Runs `registerFcmToken` against a content service that the tests control and looks at the
 * requests and log lines it leaves behind. The token has to reach the document store and then the
 * device record, without showing up in the log, and has to go nowhere once another user has signed
 * in.
 */
import { crashlytics } from '@/platform/crashlytics';
import { setSession, type Session } from '@/platform/localServices/session';
import { standInContentService } from '@/testing/contentService';
import { registerFcmToken } from './useFcmTokenManagement';

const signIn = (uid: string | null) =>
  setSession(
    uid === null
      ? null
      : ({ account: { uid, isAnonymous: false }, idToken: uid, refreshToken: '', expiresAt: Infinity } as Session),
  );

const lines = () => crashlytics.entries().map(({ text }) => text);
/**
 * `registerFcmToken` hands back a function to end it and no promise to await, so the test gives
 * its chain of calls 20 ms of real time.
 */
const settle = () => new Promise((resolve) => setTimeout(resolve, 20));

// Token refreshes come over a connection that has nobody to talk to here.
jest.mock('@/platform/localServices/connection', () => ({
  listen: () => () => {},
  whenListenersKnow: (_write: string, settle: () => void) => settle(),
}));

test('saves the token on both sides, but not for a user who left while it was fetched', async () => {
  const service = standInContentService();
  // Leaves out the request that fetches the token, so that what remains are the places it is saved
  // in.
  const writes = () => service.requests.filter(({ url }) => !url.endsWith('/messaging/token'));
  service.answer = () => ({ body: { token: 'push-token', data: {} } });
  signIn('mia');
  const end = registerFcmToken('mia', false);
  await settle();
  end();
  expect(writes().map(({ url }) => url.replace(/^.*\/(?=v2|firestore)/, ''))).toEqual(['firestore/commit', 'v2/me/devices']);
  expect(writes().every(({ body }) => body?.includes('push-token'))).toBe(true);
  expect(lines()).toContain('FCM token saved for user mia');
  expect(lines().some((line) => line.includes('push-token'))).toBe(false);

  // Forgets the first run's requests; the last check is about the second run alone.
  service.requests.length = 0;
  service.answer = () => {
    // Tom signs in while the answer is being made, so mia's token arrives in a session that is no
    // longer hers.
    signIn('tom');
    return { body: { token: 'push-token', data: {} } };
  };
  registerFcmToken('mia', false);
  await settle();
  expect(writes()).toEqual([]);
});
