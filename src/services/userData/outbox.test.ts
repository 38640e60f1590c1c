/*
 * Drives the outbox through four kinds of entries that share one hand-operated `send`. It notes a
 * call in `told` and leaves it under way until `end` settles it, so a test decides when and how a
 * call finishes, while fake timers run through the pauses between tries. `told` and `ends` grow
 * together, so an index means the same call in both. Before each test mia signs in and both lists
 * are emptied; afterwards whatever mia and tom have left is dropped, and the store has to be
 * empty.
 */
import * as v from 'valibot';
import { createKeyValueStore } from '@/platform/keyValue';
import { setSession, type Session } from '@/platform/localServices/session';
import { standInContentService } from '@/testing/contentService';
import { serviceFetch, userDataService } from '../serviceFetch';
import { UserDataApiError } from './client';
import { dropOutgoingOf, outgoing } from './outbox';

const signIn = (uid: string) =>
  setSession({ account: { uid, isAnonymous: false }, idToken: uid, refreshToken: '', expiresAt: Infinity } as Session);

/**
 * Opened under the name that the outbox stores its entries under, to see what would outlast a
 * restart.
 */
const kept = createKeyValueStore('outbox');
const error = (status: number) => new UserDataApiError(status, undefined, `HTTP ${status}`);
const LOST = new TypeError('Failed to fetch');

/** What the service was told, and how each call ends; without an end it stays under way. */
let told: string[];
let ends: ((failure?: Error) => void)[];

const send = ({ of, value }: { of: string; value: number }) => {
  told.push(`${of}${value}`);
  return new Promise<string>((resolve, reject) => {
    ends.push((failure) => (failure ? reject(failure) : resolve(`${of}${value}`)));
  });
};
const kind = {
  label: 'test',
  params: v.object({ of: v.string(), value: v.number() }),
  subjectOf: ({ of }: { of: string }) => of,
  send,
};
/**
 * `choice` and `deviceChoice` both use the bare `of` as their subject and so share one queue for
 * `a`; `post` and `vote` add a prefix and have queues of their own. Of the four, `choice` alone
 * can join a later change with a waiting one.
 */
const choice = outgoing('notification choices', { ...kind, join: (_earlier, later) => later });
const post = outgoing('comment', { ...kind, subjectOf: ({ of }) => `post ${of}` });
const deviceChoice = outgoing('device removal', { ...kind, isOfDevice: true });
const vote = outgoing('fan star', { ...kind, subjectOf: ({ of }) => `vote ${of}`, isCounted: true });

const pass = (ms = 0) => jest.advanceTimersByTimeAsync(ms);
/**
 * Passing 0 ms after settling a call lets the pending promise callbacks run, so that whatever
 * follows from its end has gone out before the test goes on.
 */
const end = async (index: number, failure?: Error) => {
  ends[index]!(failure);
  await pass();
};

beforeEach(() => {
  jest.useFakeTimers();
  told = [];
  ends = [];
  signIn('mia');
});
afterEach(() => {
  dropOutgoingOf('mia');
  dropOutgoingOf('tom');
  expect(kept.getAllKeys()).toEqual([]);
  jest.useRealTimers();
});

test('changes of one subject go out in order, the last in the place of those that still waited', async () => {
  const changes = [1, 2, 3].map((value) => choice.keep({ of: 'a', value }));
  const posts = [1, 2].map((value) => post.keep({ of: 'a', value }));
  // Four entries for five changes: the choice 1 is under way and can't be replaced, 3 has taken
  // the place of 2, and the posts, which have no `join`, both stay.
  expect([told, kept.getAllKeys().length]).toEqual([['a1', 'a1'], 4]);
  for (const index of [0, 1, 2, 3]) await end(index);
  expect(told).toEqual(['a1', 'a1', 'a3', 'a2']);
  // Whoever made the replaced change 2 isn't left waiting: that promise resolves with the outcome
  // of 3.
  expect(await Promise.all([...changes, ...posts])).toEqual(['a1', 'a3', 'a3', 'a1', 'a2']);
});

const DENIED = Object.assign(new Error('Denied'), { code: 'firestore/permission-denied' });

test.each<[string, Error, boolean]>([
  ['400', error(400), false],
  ['403', error(403), false],
  ['a refused document', DENIED, false],
  ['401', error(401), true],
  ['408', error(408), true],
  ['425', error(425), true],
  ['429', error(429), true],
  ['503', error(503), true],
  ['a refusal in a hotel’s words', new UserDataApiError(403, undefined, '', false), true],
  ['a device still to be registered', new UserDataApiError(404, 'DEVICE_NOT_FOUND', ''), true],
  ['no answer', LOST, true],
])('after %s a call is tried again, or not', async (_what, cause, isRepeated) => {
  const settled = jest.fn();
  post.keep({ of: 'a', value: 1 }).then(settled, settled);
  await end(0, cause);
  expect(settled).toHaveBeenCalledTimes(isRepeated ? 0 : 1);
  await pass(2_000);
  expect(told).toHaveLength(isRepeated ? 2 : 1);
  if (!isRepeated) return;
  // The pauses grow, but nobody waits for the end of one once there is something new.
  await end(1, cause);
  await pass(3_999);
  expect(told).toHaveLength(2);
  // The second pause lasts four seconds and has one millisecond to go. The new entry ends it, but
  // `a1` is of the same subject and older, so it gets its third try before `a2` goes out.
  void post.keep({ of: 'a', value: 2 });
  await end(2);
  expect([told, settled.mock.calls]).toEqual([['a1', 'a1', 'a1', 'a2'], [['a1']]]);
});

test('the pauses grow to ten minutes', async () => {
  void post.keep({ of: 'a', value: 1 });
  for (let tries = 0; tries < 12; tries += 1) {
    await end(tries, LOST);
    // The pause is 2 s after the first failure and doubles up to 512 s after the ninth; the tenth
    // would make it 1,024 s, so from there on it is 600 s. Stopping one millisecond short and then
    // adding it pins down the exact end.
    await pass(Math.min(2_000 * 2 ** tries, 600_000) - 1);
    expect(told).toHaveLength(tries + 1);
    await pass(1);
  }
  expect(told).toHaveLength(13);
});

test.each([
  ['a service that is down', post, 503, 'a1 a2'],
  ['a service that fails on a choice', choice, 500, 'a2'],
])('%s changes no order', async (_what, made, status, expected) => {
  void made.keep({ of: 'a', value: 1 });
  // Six failures are one more than an entry gets with a 500 before others of its subject may pass
  // it. With a 503 that doesn't happen, and the older post still goes first.
  for (let tries = 0; tries < 6; tries += 1) {
    await end(tries, error(status));
    if (tries < 5) await pass(60_000);
  }
  expect(new Set(told)).toEqual(new Set(['a1']));
  told = [];
  void made.keep({ of: 'a', value: 2 });
  await end(6);
  await pass(60_000);
  // Just the posts have an eighth call. The later choice has taken in the waiting one, so a single
  // call sends both.
  if (ends[7]) await end(7);
  expect(told.join(' ')).toBe(expected);
});

test('four are on their way at once, and who waits for an outcome passes them', async () => {
  // Five different subjects, so what holds `e1` back is the limit on calls under way and not the
  // order within a subject.
  for (const of of ['a', 'b', 'c', 'd', 'e']) void post.keep({ of, value: 1 });
  expect(told).toEqual(['a1', 'b1', 'c1', 'd1']);
  void post.tryNow({ of: 'f', value: 1 });
  expect(told.at(-1)).toBe('f1');
  for (const index of [0, 1, 2, 3, 4, 5]) await end(index);
});

test('of too many the oldest gives way', async () => {
  const first = post.keep({ of: 'a', value: 0 });
  // With the one above this makes 1,001 entries where 1,000 are kept. The oldest is dropped
  // although its call is under way, and its promise rejects.
  for (let value = 1; value <= 1000; value += 1) void post.keep({ of: 'a', value });
  await expect(first).rejects.toThrow('Too much');
  expect(post.kept()).toHaveLength(1000);
});

test('one try stays one: a later change takes it in no more than another person sends it', async () => {
  void choice.keep({ of: 'a', value: 1 });
  // Neither does this take in the waiting `a1`, nor does the later 3 take this in: its caller
  // wants the outcome of exactly this value.
  const tried = choice.tryNow({ of: 'a', value: 2 });
  void choice.keep({ of: 'a', value: 3 });
  // The one before failed before anybody waited for an outcome.
  await end(0, LOST);
  await end(1);
  expect(told).toEqual(['a1', 'a1', 'a2']);
  await end(2);
  expect(await tried).toBe('a2');
  // `a3` is under way as the fourth call, so 4 has to wait behind it. With tom signed in its one
  // try can't be made for mia, and it rejects rather than staying for her return.
  const left = choice.tryNow({ of: 'a', value: 4 });
  signIn('tom');
  await expect(left).rejects.toThrow('Somebody else');
  await end(3);
});

test('what is refused to somebody else waits for its owner; what is the device’s own has no newer proof', async () => {
  void post.keep({ of: 'a', value: 1 });
  const own = deviceChoice.keep({ of: 'b', value: 1 });
  signIn('tom');
  // Both outcomes are the reverse of the usual ones. The 403 came while tom was signed in and so
  // says nothing final about mia's entry, which stays. The 401 would be tried again for an
  // account's entry, as a new token may help, but ends this one, which belongs to the device.
  await end(0, error(403));
  await end(1, error(401));
  await expect(own).rejects.toMatchObject({ status: 401 });
  signIn('mia');
  await pass(2_000);
  expect(told).toEqual(['a1', 'b1', 'a1']);
  await end(2);
});

test('what has arrived in time isn’t kept', async () => {
  const tried = post.tryOrKeep({ of: 'a', value: 1 });
  await end(0);
  // Twenty seconds are well past the ten after which a slow call counts as kept, so a leftover
  // entry would show by now.
  await pass(20_000);
  expect([await tried, kept.getAllKeys()]).toEqual(['a1', []]);
});

test('nobody sends what another has made; it waits for them', async () => {
  void post.keep({ of: 'a', value: 1 });
  await end(0, LOST);
  signIn('tom');
  await pass(60_000);
  void post.keep({ of: 'a', value: 2 });
  // Both entries have the subject `post a`, yet mia's waiting `a1` doesn't hold up tom's `a2`:
  // hers can't go out before she is back.
  expect([told, post.kept().length]).toEqual([['a1', 'a2'], 2]);
  signIn('mia');
  await pass();
  expect(told).toEqual(['a1', 'a2', 'a1']);
});

test('what an account and its device say of one thing goes out in order, also once it is pointless', async () => {
  void deviceChoice.keep({ of: 'a', value: 1 });
  // This drops the entry but can't call back the request under way, and `a2` still waits for that
  // to end.
  deviceChoice.drop(() => true);
  void choice.keep({ of: 'a', value: 2 });
  expect(told).toEqual(['a1']);
  await end(0);
  void deviceChoice.keep({ of: 'a', value: 3 });
  // `a3` belongs to the device, so it goes out under tom as well, though not before mia's `a2` has
  // ended.
  signIn('tom');
  expect(told).toEqual(['a1', 'a2']);
  await end(1);
  expect(told).toEqual(['a1', 'a2', 'a3']);
  await end(2);
});

test('who is told of a failure has one try, which waits for nothing that hangs', async () => {
  void post.keep({ of: 'a', value: 1 });
  const first = post.tryNow({ of: 'a', value: 2 });
  // What was under way before says nothing of now.
  await end(0, LOST);
  // This try of `a1` began after `first` was made, so its failure counts for `first` too: the same
  // error reaches the caller, and `a2` isn't sent.
  await end(1, LOST);
  await expect(first).rejects.toBe(LOST);
  const second = post.tryNow({ of: 'a', value: 3 });
  await end(2);
  // A kept entry would be tried again after a 503. Here the caller gets the error, and the minute
  // that follows brings no further call.
  await end(3, error(503));
  await expect(second).rejects.toMatchObject({ status: 503 });
  await pass(60_000);
  expect(told).toEqual(['a1', 'a1', 'a1', 'a3']);
});

test('what has to wait for another store goes with it', async () => {
  // Holds the end of the latest write, as `write` replaces it with each call.
  let settle = (_isWritten: boolean) => {};
  const write = () =>
    new Promise<void>((resolve, reject) => {
      settle = (isWritten) => (isWritten ? resolve() : reject(new Error('refused')));
    });
  const refused = post.keep({ of: 'a', value: 1 }, write());
  // The entry is stored at once but not sent: its call has to wait for the write, and a refused
  // write ends it unsent.
  expect([told, kept.getAllKeys().length]).toEqual([[], 1]);
  settle(false);
  await expect(refused).rejects.toThrow('refused');
  void post.keep({ of: 'a', value: 2 }, write());
  settle(true);
  await pass();
  expect(told).toEqual(['a2']);
});

test('a change that takes an earlier one in waits for both of their writes', async () => {
  // Hides the outer `ends`: these settle the writes to the other store, while `end` still settles
  // the calls to the service.
  const ends: (() => void)[] = [];
  const write = () => new Promise<void>((resolve) => ends.push(resolve));
  const changes = [choice.keep({ of: 'a', value: 1 }, write()), choice.keep({ of: 'a', value: 2 }, write())];
  // The write of 2 is done first, but 2 has taken in 1 and with it the wait for the write of 1, so
  // nothing goes out yet.
  ends[1]!();
  await pass();
  expect(told).toEqual([]);
  ends[0]!();
  await pass();
  await end(0);
  expect([told, await Promise.all(changes)]).toEqual([['a2'], ['a2', 'a2']]);
});

test('what the service fails on again and again holds up no other', async () => {
  for (const value of [1, 2]) void post.keep({ of: 'a', value });
  // `a1` gets five tries in a row while `a2` waits. With the fifth failure `a2` moves up at once,
  // and `a1` has its next try after a pause, by then behind `a3` too.
  for (const index of [0, 1, 2, 3, 4]) {
    expect(told).toEqual(Array.from({ length: index + 1 }, () => 'a1'));
    await end(index, error(500));
    if (index < 4) await pass(60_000);
  }
  expect(told.at(-1)).toBe('a2');
  const next = post.tryNow({ of: 'a', value: 3 });
  await end(5);
  await end(6);
  expect(await next).toBe('a3');
  await pass(60_000);
  await end(7);
  expect(told.slice(5)).toEqual(['a2', 'a3', 'a1']);
});

test('what another version of the app kept holds up nothing, and goes out once this one knows it', async () => {
  const owner = 'mia {"stage":false,"vultr":false,"local":false}';
  // The ids of the service's messages may have any form.
  const entry = { owner, kind: 'survey', subject: 'post a', params: { of: 'old', value: 1 }, record: '48213' };
  // The modules are loaded a second time below, and this global would outlive the fresh registry;
  // cleared, it can't hand them a store from the first time.
  delete (globalThis as { __JOTAI_DEFAULT_STORE__?: unknown }).__JOTAI_DEFAULT_STORE__;
  await jest.isolateModulesAsync(async () => {
    const keyValue: typeof import('@/platform/keyValue') = require('@/platform/keyValue');
    const stored = keyValue.createKeyValueStore('outbox');
    // The three entries are stored before `./outbox` is loaded, so it meets them as it would after
    // a restart: one of a kind not yet set up, one whose params lack `value`, and one that isn't
    // even JSON.
    stored.set('000000000001 a', JSON.stringify(entry));
    stored.set(
      '000000000002 b',
      JSON.stringify({ ...entry, kind: 'notification choices', subject: 'b', params: { of: 'b' } }),
    );
    stored.set('000000000003 c', 'no entry');
    require('@/platform/localServices/session').setSession({ account: { uid: 'mia' }, expiresAt: Infinity });
    const again: typeof import('./outbox') = require('./outbox');
    void again.outgoing('comment', { ...kind, subjectOf: ({ of }) => `post ${of}` }).tryNow({ of: 'a', value: 2 });
    expect(told).toEqual(['a2']);
    // Before this call the outbox has no `send` for the stored `survey` entry, so `a2` has gone
    // past it although both have the subject `post a`.
    again.outgoing('survey', kind);
    await end(0);
    expect(told).toEqual(['a2', 'old1']);
    void again
      .outgoing('notification choices', { ...kind, join: (_earlier, later) => later })
      .keep({ of: 'b', value: 3 });
    expect(stored.getAllKeys()).not.toContain('000000000003 c');
  });
});

test.each([
  ['no answer came', LOST],
  ['it failed at the work', error(500)],
  ['somebody else lost its answer', error(504)],
])('what the service would count twice is repeated when it said no, but not when %s', async (_what, cause) => {
  const star = vote.keep({ of: 'a', value: 1 });
  // Unlike other kinds, a counted one isn't stored while its call is under way: after a restart in
  // the middle it would be sent again though it may have counted already. The 503 says that it
  // hasn't, so then it is stored.
  expect(kept.getAllKeys()).toEqual([]);
  await end(0, error(503));
  expect(kept.getAllKeys()).toHaveLength(1);
  await pass(2_000);
  await end(1, cause);
  await expect(star).rejects.toBe(cause);
  await pass(60_000);
  expect(told).toHaveLength(2);
});

test('what has become pointless on its way isn’t kept again when it fails', async () => {
  for (const [index, [call, status]] of (
    [
      [vote, 503],
      [post, 500],
    ] as const
  ).entries()) {
    void call.keep({ of: 'b', value: 1 });
    for (let fault = 0; fault < 4; fault += 1) {
      // The last index is that of the latest call. The pauses after these four failures are at
      // most 16 s, so a minute is enough for the next try to go out.
      await end(told.length - 1, error(status));
      await pass(60_000);
    }
    call.drop(() => true);
    await end(told.length - 1, error(status));
    await pass(60_000);
    // Four failures and the dropped try make five calls for each kind, so 5 and then 10 in total.
    // `index` is there to show which round failed.
    expect([index, told.length, kept.getAllKeys()]).toEqual([index, 5 * (index + 1), []]);
  }
});

test('the pauses grow whatever screens give up; only a service that was down and is back ends one', async () => {
  const service = standInContentService();
  service.answer = () => ({ body: {} });
  const ask = (signal?: AbortSignal) => serviceFetch(userDataService, 'https://local.example/', { signal });
  await ask();
  await pass(10_000);
  void post.keep({ of: 'a', value: 1 });
  await end(0, error(503));
  service.isOffline = true;
  // A request that its caller has aborted doesn't mark the service as down, even while it is
  // offline.
  await ask(AbortSignal.abort()).catch(() => {});
  service.isOffline = false;
  await pass(1_500);
  // So this success is no return of the service and ends no pause; the next try comes when the two
  // seconds are over.
  await ask();
  expect(told).toHaveLength(1);
  await pass(500);
  await end(1, error(503));

  service.isOffline = true;
  await ask().catch(() => {});
  await pass(1_000);
  service.isOffline = false;
  // This time a real failure came before, so the success ends the four-second pause after one
  // second.
  await ask();
  expect(told).toHaveLength(3);
  await end(2, error(503));
  // The return has also set the pauses back to their start: after a third failure in a row it
  // would be eight seconds, but here it is two.
  await pass(1_999);
  expect(told).toHaveLength(3);
  await pass(1);
  await end(3);
});

test('a call that is slow counts as done after ten seconds: from then on it is kept', async () => {
  const settled = jest.fn();
  post.tryOrKeep({ of: 'a', value: 1 }).then(settled, settled);
  // Only a restart would send it again.
  expect(kept.getAllKeys()).toHaveLength(1);
  await pass(9_999);
  // `kept()` leaves the entry out while its caller may still get an answer in time, although the
  // store has had it from the start.
  expect(post.kept()).toEqual([]);
  await pass(1);
  expect(post.kept()).toHaveLength(1);
  // The failure comes after the ten seconds and is treated like that of a kept entry: the caller's
  // promise doesn't reject but resolves with the second try, two seconds later.
  await end(0, LOST);
  expect(settled).not.toHaveBeenCalled();
  await pass(2_000);
  await end(1);
  expect([told, settled.mock.calls]).toEqual([['a1', 'a1'], [['a1']]]);
});
