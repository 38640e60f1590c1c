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
const settle = () => new Promise((resolve) => setTimeout(resolve, 20));

type Listening = { accept(data: unknown): void; refresh(): void };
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
    return () => {};
  },
  whenListenersKnow: (_write: string, settle: () => void) => settle(),
}));

test('saves every new token on both sides, but not for a user who left', async () => {
  const service = standInContentService();
  const writes = () => service.requests.filter(({ url }) => !url.endsWith('/messaging/token'));
  service.answer = () => ({ body: { token: 'push-token', data: {} } });
  signIn('mia');
  const end = registerFcmToken('mia', false);
  await settle();
  expect(writes().map(({ url }) => url.replace(/^.*\/(?=v2|firestore)/, ''))).toEqual([
    'firestore/commit',
    'v2/me/devices',
  ]);
  expect(writes().every(({ body }) => body?.includes('push-token'))).toBe(true);
  expect(lines()).toContain('FCM token saved for user mia');
  expect(lines().some((line) => line.includes('push-token'))).toBe(false);

  renewToken('newer');
  await settle();
  expect(writes().map(({ body }) => body?.includes('newer'))).toEqual([false, false, true, true]);
  end();
  renewToken('newest');
  await settle();
  expect(writes()).toHaveLength(4);

  service.requests.length = 0;
  service.answer = () => {
    signIn('tom');
    return { body: { token: 'push-token', data: {} } };
  };
  registerFcmToken('mia', false);
  await settle();
  expect(writes()).toEqual([]);
});
