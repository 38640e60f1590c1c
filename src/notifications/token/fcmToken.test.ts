import { crashlytics } from '@/platform/crashlytics';
import { setSession, type Session } from '@/platform/localServices/session';
import { standInContentService } from '@/testing/contentService';
import { deviceControls } from '@/platform/standIns/deviceControls';
import { removePushTokens, savePushToken } from '../pushToken';
import { registerFcmToken } from './useFcmTokenManagement';

/**
 * The session never expires, so the clock has no part in the tests.
 */
const signIn = (uid: string | null) =>
  setSession(
    uid === null
      ? null
      : ({ account: { uid, isAnonymous: false }, idToken: uid, refreshToken: '', expiresAt: Infinity } as Session),
  );

const lines = () => crashlytics.entries().map(({ text }) => text);
/**
 * `registerFcmToken` returns its end function and not a promise, so the tests can only give the
 * work some time.
 */
const settle = () => new Promise((resolve) => setTimeout(resolve, 20));

type Listening = { accept(data: unknown): void; refresh(): void };
/**
 * Jest moves `jest.mock` calls above the imports and lets their factories use only outer variables
 * whose names begin with `mock`; renaming this one or the next would break that.
 */
const mockListenings: Listening[] = [];
const renewToken = (token: string) => {
  for (const { accept, refresh } of mockListenings) {
    accept([{ token }]);
    refresh();
  }
};

// New tokens come over a connection that has nobody to talk to here.
jest.mock('@/platform/localServices/connection', () => ({
  listen(_target: unknown, listening: Listening) {
    mockListenings.push(listening);
    // Leaves the listener in the array, so `renewToken` still reaches it after the registration
    // has ended.
    return () => {};
  },
}));
const mockDocumentWrites: unknown[] = [];
jest.mock('@/platform/documents', () => ({
  ...jest.requireActual('@/platform/documents'),
  setDoc: async (_place: unknown, data: unknown) => void mockDocumentWrites.push(data),
  updateDoc: async (_place: unknown, data: unknown) => void mockDocumentWrites.push(data),
}));

test('saves every new token on both sides, but not for a user who left', async () => {
  const service = standInContentService();
  // Fetching the token is itself a request; it is left out, so that only the saves count.
  const calls = () => service.requests.filter(({ url }) => !url.endsWith('/messaging/token'));
  const writes = () => [...mockDocumentWrites, ...calls().map(({ body }) => body)].map((data) => JSON.stringify(data));
  service.answer = () => ({ body: { token: 'push-token', data: {} } });
  signIn('mia');
  // `false` skips the APNs step, whatever system the test runs as.
  const end = registerFcmToken('mia', false);
  await settle();
  expect([mockDocumentWrites.length, calls().map(({ url }) => url.replace(/^.*\/(?=v2)/, ''))]).toEqual([
    1,
    ['v2/me/devices'],
  ]);
  expect(writes().every((write) => write.includes('push-token'))).toBe(true);
  expect(lines()).toContain('FCM token saved for user mia');
  // The log may name the user but must not contain the token.
  expect(lines().some((line) => line.includes('push-token'))).toBe(false);

  renewToken('newer');
  await settle();
  // Document writes come first in the list, then service calls. Two saves on each side give old,
  // new, old, new.
  expect(writes().map((write) => write.includes('newer'))).toEqual([false, true, false, true]);
  end();
  renewToken('newest');
  await settle();
  // Still two saves on each side: the token that came after `end` was not saved.
  expect(writes()).toHaveLength(4);

  service.requests.length = 0;
  mockDocumentWrites.length = 0;
  // Another user signs in while the token is being fetched. The answer then belongs to a
  // registration whose user is gone, so neither side may get a write.
  service.answer = () => {
    signIn('tom');
    return { body: { token: 'push-token', data: {} } };
  };
  registerFcmToken('mia', false);
  await settle();
  expect(writes()).toEqual([]);
});

test('who signs out on a phone that was set up from a backup ends its own token, not the old phone’s', async () => {
  standInContentService();
  signIn('mia');
  await savePushToken('mia', 'of the old phone');
  deviceControls.restoreBackup();
  await savePushToken('mia', 'of the new phone');
  // Drops the two saves, so that the first write left is the removal.
  mockDocumentWrites.length = 0;
  await removePushTokens('mia');
  const [removal] = mockDocumentWrites.map((data) => JSON.stringify(data));
  expect([removal?.includes('of the new phone'), removal?.includes('of the old phone')]).toEqual([true, false]);
});
