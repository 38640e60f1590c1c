/*
 * Tests how the app's account, documents, realtime values, remote config and scorecards behave
 * when a service is slow, silent or out of reach. Each test sets the state of a simulated service,
 * starts a question without awaiting it, moves the faked clock and then looks at how the question
 * stands. What the simulated phone has stored stays from test to test, so each document or node
 * has a path of its own.
 */
import { Platform } from 'react-native';
import { signInWithApple } from '@/account/signIn/methods';
import { asked } from '@/core/shared/asked';
import { authState } from '@/core/shared/authState';
import { store } from '@/core/store';
import { auth } from '@/platform/auth';
import { doc, getDoc, getDocFromServer, getFirestore, setDoc } from '@/platform/documents';
import { get, getDatabase, ref } from '@/platform/realtime';
import { remoteConfig } from '@/platform/remoteConfig';
import { storedListState } from '@/scorecards/state';
import { followScorecards } from '@/scorecards/stores/followScorecards';
import { configService } from './configSide';
import { database } from './databaseSide';
import { documentsService } from './documentsSide';
import { authService } from './nativeSide';

// Only the first call brings the name; each later one falls back to an empty fullName.
jest.mock('expo-apple-authentication', () => ({
  AppleAuthenticationOperation: {},
  AppleAuthenticationScope: {},
  // Later only without the name (AppleAuthenticationRequest.swift).
  signInAsync: jest
    .fn(async () => ({ user: 'lena', identityToken: 'proof', fullName: {} }))
    .mockResolvedValueOnce({
      user: 'lena',
      identityToken: 'proof',
      fullName: { givenName: 'Lena', familyName: 'Frisch' },
    }),
  formatFullName: ({ givenName, familyName }: Record<string, string>) =>
    [givenName, familyName].filter(Boolean).join(' '),
}));
jest.mock('expo-crypto', () => ({
  CryptoDigestAlgorithm: {},
  digestStringAsync: async () => 'hash',
  randomUUID: () => 'nonce',
}));

// Only the reach and the list of writes start afresh; known and documents keep what earlier tests
// put there.
beforeEach(() => {
  jest.useFakeTimers();
  Object.assign(documentsService, { reach: 'answers', written: [] });
});
afterEach(() => jest.useRealTimers());

/**
 * The async form lets promise callbacks run between the timers, so chains of timers and promises
 * move on.
 */
const pass = (ms: number) => jest.advanceTimersByTimeAsync(ms);
const at = (path: string) => doc(getFirestore(), path);

/** How a question stands. */
function follow<T>(question: Promise<T>) {
  // Stays {} while the question is open, which is what the tests compare with. Both outcomes are
  // taken up here, so a rejection never goes unhandled.
  const state: { answer?: T; error?: unknown } = {};
  question.then(
    (answer) => (state.answer = answer),
    (error: unknown) => (state.error = error),
  );
  return state;
}

it('lets no document that doesn’t answer hold back what is written', async () => {
  documentsService.reach = 'silent';
  const read = follow(getDoc(at('quiz/1')));
  // On Android documentGet holds its thread until the answer is there. With a silent service that
  // is forever, and this write would stay in line behind it.
  void setDoc(at('messages/1'), {});
  await pass(100);
  expect([read, documentsService.written]).toEqual([{}, ['messages/1']]);
});

it('reads a document from its service, and soon from the phone when that is out of reach', async () => {
  // The phone and the service hold the same object, so only fromCache tells which of them
  // answered.
  documentsService.known['quiz/2'] = documentsService.documents['quiz/2'] = {};
  const read = follow(getDoc(at('quiz/2')));
  await pass(10);
  expect(read.answer?.metadata.fromCache).toBe(false);
  documentsService.reach = 'out of reach';
  const known = follow(getDoc(at('quiz/2')));
  // The first isn't known to the phone; the second is, but asks for the service alone. Both have
  // to fail rather than hang.
  const others = [getDoc(at('quiz/3')), getDocFromServer(at('quiz/2'))].map(follow);
  await pass(1000);
  expect(known.answer?.metadata.fromCache).toBe(true);
  for (const { error } of others) expect(error).toMatchObject({ code: 'firestore/unavailable' });
});

if (Platform.OS === 'android')
  it('reads a document from the phone when the service takes too long', async () => {
    documentsService.known['quiz/4'] = {};
    documentsService.reach = 'silent';
    const read = follow(getDoc(at('quiz/4')));
    // Still open after 9 seconds and answered after 10, so the limit lies between the two.
    await pass(9000);
    expect(read).toEqual({});
    await pass(1000);
    expect(read.answer?.exists()).toBe(true);
  });

it('takes no answer of the phone for the end of the scorecards', async () => {
  documentsService.reach = 'silent';
  const status = () => store.get(storedListState).status;
  const stop = followScorecards('fan');
  await pass(10);
  // The phone has already told an empty list from its cache by now. Taken for the whole list, it
  // would make the status ready.
  expect(status()).toBe('loading');
  await pass(10_000);
  expect(status()).toBe('failed');
  stop();
  documentsService.reach = 'answers';
  // The first listener asked while the service was silent, and that promise never resolves, so
  // only a new one can hear the answer.
  followScorecards('fan');
  await pass(10);
  expect(status()).toBe('ready');
});

// The service's value comes 100 ms after the connection: at 100 ms in the first case, at 4100 in
// the second. The kept 1 comes before it both times and must not end the read.
it.each([
  ['connected', 0, 1000],
  ['connecting', 4000, 5000],
])('reads a node anew while the phone is %s, though it has kept an older value', async (_state, connectsAfter, end) => {
  Object.assign(database, { kept: { 'likes/7': 1 }, values: { 'likes/7': 2 }, connectsAfter });
  const read = follow(get(ref(getDatabase(), 'likes/7')));
  await pass(end);
  expect(read.answer?.val()).toBe(2);
});

it('goes on with the kept value of a node after ten seconds without a connection', async () => {
  // The connection is an hour away and the service has no value, so the kept 1 is all that can
  // ever come.
  Object.assign(database, { kept: { 'likes/8': 1 }, values: {}, connectsAfter: 3_600_000 });
  const read = follow(get(ref(getDatabase(), 'likes/8')));
  await pass(9000);
  expect(read).toEqual({});
  await pass(1100);
  expect(read.answer?.val()).toBe(1);
});

it('knows the values that came too late for an earlier start, before anything is asked for', async () => {
  configService.values = { forced: 'yes' };
  // Fetches without activating: the values lie ready on the phone, as after a start that ended too
  // early.
  const earlier = follow(remoteConfig.fetch(0));
  await pass(10);
  expect(earlier).toHaveProperty('answer');
  // From here a fetch takes a minute, so a start that waits for one would still be open after the
  // 10 ms below.
  configService.answersAfter = 60_000;
  const start = follow(remoteConfig.setDefaults({ forced: 'no' }).then(() => remoteConfig.activate()));
  await pass(10);
  // True because activate put the fetched values in the place of the active ones; these win over
  // the default 'no'.
  expect([start, remoteConfig.getString('forced')]).toEqual([{ answer: true }, 'yes']);
});

it('gives the account the name that Apple tells once, though the first try failed', async () => {
  authService.isInReach = false;
  // The clock has to move while the sign-in is awaited, or its timers never fire. The expectation
  // comes first so that the rejection is caught when it happens.
  await Promise.all([expect(asked(signInWithApple)).rejects.toThrow('network'), pass(100)]);
  authService.isInReach = true;
  // Apple's answer is without a name this time, so the name can only come from what the failed try
  // left behind.
  await Promise.all([asked(signInWithApple), pass(100)]);
  // Changing the profile takes 20 ms on the simulated phone, and the sign-in may be done before
  // that.
  await pass(100);
  expect([auth().currentUser?.displayName, store.get(authState).name]).toEqual(['Lena Frisch', 'Lena Frisch']);
});
