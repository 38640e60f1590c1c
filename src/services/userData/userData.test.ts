import { asked } from '@/core/shared/asked';
import { setValue } from '@/core/persisted';
import { crashlytics } from '@/platform/crashlytics';
import { setSession, type Session } from '@/platform/localServices/session';
import { remoteConfig } from '@/platform/remoteConfig';
import { standInContentService } from '@/testing/contentService';
import {
  answerBeside,
  apiRequest,
  consumeMagicLink,
  countComments,
  followEvent,
  getCommentDetail,
  getDevicePreferences,
  getLikeStatus,
  listBoxerFollows,
  listChatMessages,
  listChatRooms,
  listEventFollows,
  recordFailureThrottled,
  syncDeviceTheme,
  tellLike,
  toQuery,
  userApiFetch,
  writeUserData,
} from '.';
import type { ServiceId, RemarkId, RemarkPath } from '../talk/ids';
import { createPostSocialBatcher } from './postSocial';

const mode = { stage: false, vultr: false, local: false };
/**
 * The path under which a device follows event 7. An id of 36 characters has the length of a UUID
 * with its hyphens, so a path that lacks the device's id doesn't match.
 */
const device = /\/v2\/me\/devices\/[\w-]{36}\/follows\/events\/7$/;

let service: ReturnType<typeof standInContentService>;

/**
 * Puts a session in place without a call. The token carries the uid, so a header shows for whom a
 * request was sent, and it never runs out by the clock: only an answer of the service can make a
 * renewal necessary.
 */
const signIn = (uid: string | null, isAnonymous = false) =>
  setSession(
    uid === null
      ? null
      : ({ account: { uid, isAnonymous }, idToken: `token-${uid}`, refreshToken: '', expiresAt: Infinity } as Session),
  );

const logged = () => crashlytics.entries().filter(({ text }) => text.startsWith('[userDataSync]'));

beforeEach(async () => {
  service = standInContentService();
  signIn('mia');
  // `writeUserData` asks for the mode at each write, so a test can change it by setting the
  // default again.
  await remoteConfig.setDefaults({ mysql_write_chat: 'both' });
});

describe('a dual write', () => {
  // Throws at once instead of rejecting. That must count as a failed side too, and does, because
  // `toFirebase` is only called inside the `try` of `runSide`.
  const fail = () => {
    throw new TypeError('no mail for rex@mail.example');
  };
  const reject = () => Promise.reject(new Error('down'));
  const run = () => Promise.resolve();

  // In mode `firebase` the only side given is the one that the mode shuts out, so nothing runs and
  // `ok` is true all the same. In mode `mysql` the failing document side isn't even called: it is
  // skipped, not an error.
  test.each([
    ['both', { toFirebase: fail, toMysql: run }, { firebase: 'error', mysql: 'ok', ok: true }],
    ['both', { toFirebase: run, toMysql: reject }, { firebase: 'ok', mysql: 'error', ok: true }],
    ['both', { toFirebase: fail, toMysql: reject }, { firebase: 'error', mysql: 'error', ok: false }],
    ['firebase', { toMysql: run }, { firebase: 'skipped', mysql: 'skipped', ok: true }],
    ['mysql', { toFirebase: fail, toMysql: run }, { firebase: 'skipped', mysql: 'ok', ok: true }],
  ])('with %s tells the truth and never fails', async (writeMode, sides, expected) => {
    await remoteConfig.setDefaults({ mysql_write_chat: writeMode });
    const before = logged().length;
    await expect(writeUserData('chat', sides)).resolves.toEqual({ mode: writeMode, ...expected });
    // One line in the log for each failed side: one for each of the first two rows, two for the
    // third, none for the others.
    const failures = [expected.firebase, expected.mysql].filter((side) => side === 'error');
    expect(logged()).toHaveLength(before + failures.length);
  });

  test('logs a failed side in one line, without the address in its message', async () => {
    await writeUserData('chat', { toFirebase: fail, toMysql: run });
    expect(logged().at(-1)?.text).toBe('[userDataSync] chat:firebase failed: TypeError: no mail for <address>');
    // Looks through the whole log, since the address could also get there by another entry than
    // the last.
    expect(crashlytics.entries().some(({ text }) => text.includes('rex@'))).toBe(false);
  });
});

test('the answer to a call counts for a minute', async () => {
  jest.useFakeTimers();
  // Lets a whole minute pass while the call is under way. `allSettled` takes up a rejection during
  // that time, which would otherwise be unhandled, and hands it over as an outcome. An answer
  // after 59 seconds is in time; after 61 the call has already given up.
  const call = async (delay: number) => {
    service.delay = delay;
    const [outcome] = await Promise.allSettled([userApiFetch('/v2/me'), jest.advanceTimersByTimeAsync(60_000)]);
    return outcome;
  };
  service.answer = () => ({ body: { data: 7 } });
  expect(await call(59_000)).toMatchObject({ value: 7 });
  expect(await call(61_000)).toMatchObject({ status: 'rejected' });
  jest.useRealTimers();
});

/**
 * JSON that broke off on its way: it begins like a list but can't be parsed.
 */
const BROKEN = '{"data":[{"id":"m"';

test('a body that isn’t what was asked for is no answer; only an empty one says nothing', async () => {
  // The first text is what a network with a login page sends in place of the service. Taken for an
  // answer, it would make a lost like look sent, or a list look empty.
  for (const text of ['<!doctype html><p>Log in', BROKEN]) {
    service.answer = () => ({ text });
    await expect(userApiFetch('/v2/likes', { method: 'POST' })).rejects.toThrow('No answer of use');
    await expect(listChatRooms()).rejects.toThrow('No answer of use');
    await expect(consumeMagicLink(mode, 'token')).rejects.toThrow('No answer of use');
  }
  // Who sends something can do without an answer and gets null. Who asks for a list can't, so the
  // same empty body is an error there.
  for (const status of [200, 204]) {
    service.answer = () => ({ status, text: '' });
    await expect(userApiFetch('/v2/likes', { method: 'POST' })).resolves.toBeNull();
    await expect(listChatRooms()).rejects.toThrow('No data');
  }
  // With an error status the unreadable body doesn't matter: status and path, with its query, make
  // the message.
  service.answer = () => ({ status: 502, text: '<h1>Bad gateway' });
  await expect(userApiFetch('/v2/me?a=b')).rejects.toMatchObject({ status: 502, message: 'HTTP 502 /v2/me?a=b' });
});

test('a list is empty where the service itself says so', async () => {
  // A 404 with a code that can be read is the service's own word, unlike a bare 404 from somewhere
  // on the way.
  const refused = { status: 404, body: { error: { code: 'NOT_FOUND' } } };
  for (const answer of [{ body: { data: [] } }, { body: { data: null } }, refused]) {
    service.answer = () => answer;
    await expect(listChatRooms()).resolves.toEqual([]);
  }
  service.answer = () => ({ body: { data: null } });
  expect([await countComments('event', 'e'), await likeOfComment()]).toEqual([0, { like_count: 0, liked: false }]);
});

test.each([{ body: { data: null } }, { status: 404, body: { error: { code: 'NOT_FOUND' } } }])(
  'nothing is known of a device or a comment only where the service itself says so (%j)',
  async (nothing) => {
    const ask = () => Promise.all([getDevicePreferences(), listEventFollows(), getCommentDetail('c' as RemarkId)]);
    service.answer = () => nothing;
    expect(await ask()).toEqual([{ preferences: [] }, { event_ids: [] }, null]);
    // The same status, but with a page instead of the service's error. If this passed for
    // "nothing", somebody's follows and choices would seem to be gone while only the network is in
    // the way.
    service.answer = () => ({ status: 404, text: '<h1>Log in to surf' });
    await expect(getDevicePreferences()).rejects.toThrow('404');
    await expect(getCommentDetail('c' as RemarkId)).rejects.toThrow('404');
    await expect(listChatRooms()).rejects.toThrow('404');
  },
);

test('a list loses only the entries that can’t be read', async () => {
  // The first three entries have nothing to make a message of and are dropped. The last one stays,
  // though two of its fields are wrong: a null body becomes an empty text and the author 7 is left
  // out.
  service.answer = () => ({ body: { data: [null, 'x', {}, { id: 'm', author: 7, body: null, status: 'visible' }] } });
  expect((await listChatMessages('general'))?.data).toMatchObject([{ id: 'm', body: '', author: undefined }]);
});

/**
 * Tests further up use this as well; that works because their bodies run only after the whole
 * module has been loaded.
 */
const likeOfComment = () =>
  getLikeStatus({ target_type: 'comment', target_id: '5c8d1f30-0000-4000-8000-000000000001' as ServiceId });

// Bad entries are dropped one by one, and a count that came as text becomes a number: '3' gives 3.
// Where the list itself or the whole like is missing, the result is null and not an empty value,
// so that "unknown" can't be mistaken for "none".
test.each([
  ['follows', listEventFollows, { event_ids: [7, null, '8'] }, { event_ids: [7, '8'] }],
  ['follows without their list', listBoxerFollows, { boxer_ids: null }, null],
  [
    'notification choices',
    getDevicePreferences,
    { preferences: [{ type: 'boxing_tv', enabled: false }, { type: 'new_fights' }, null] },
    { preferences: [{ type: 'boxing_tv', enabled: false }] },
  ],
  ['a like', likeOfComment, { like_count: '3', liked: true }, { like_count: 3, liked: true }],
  ['a like that says nothing', likeOfComment, {}, null],
])('of %s only what can be read is taken', async (_name, ask, data, taken) => {
  service.answer = () => ({ body: { data } });
  await expect(ask()).resolves.toEqual(taken);
});

test('a document write without a connection is waited for ten seconds: the device sends it later', async () => {
  jest.useFakeTimers();
  // The executor of the promise runs at once, so `refuse` is the real one before the write begins.
  let refuse = (_error: Error) => {};
  const write = new Promise((_, reject) => (refuse = reject));
  const result = writeUserData('chat', { toFirebase: () => write });
  await jest.advanceTimersByTimeAsync(9_999);
  // The plain value wins the race only while `result` is still open, which shows that nothing was
  // settled one millisecond early.
  await expect(Promise.race([result, 'waiting'])).resolves.toBe('waiting');
  await jest.advanceTimersByTimeAsync(1);
  await expect(result).resolves.toMatchObject({ firebase: 'ok', ok: true });
  jest.useRealTimers();
  // The write has already been reported as done, so a late refusal can't change the result any
  // more; it must at least reach the log. Waiting for the same promise afterwards gives the
  // handler that logs it, attached earlier, its turn first.
  refuse(new Error('refused after all'));
  await write.catch(() => {});
  expect(logged().at(-1)?.text).toContain('refused after all');
});

test('failures of one kind are recorded once a minute', () => {
  jest.useFakeTimers({ now: 1_000_000 });
  const before = logged().length;
  // The calls come at 0, 59,999 and 60,000 milliseconds after the start. The second falls within
  // the minute and is dropped; the third comes exactly at its end and is recorded again, which
  // makes two.
  for (const wait of [0, 59_999, 1]) {
    jest.setSystemTime(Date.now() + wait);
    recordFailureThrottled('chat:list', new Error('down'));
  }
  jest.useRealTimers();
  expect(logged()).toHaveLength(before + 2);
});

test('a question that the documents answer after ten seconds is given up', async () => {
  jest.useFakeTimers();
  service.isSilent = true;
  // The dot keeps this id out of the common lookup for posts, so each question makes a request of
  // its own with its own signal.
  const target = { target_type: 'post', target_id: 'a.b' } as const;
  const asked = [
    answerBeside('both', (signal) => getLikeStatus(target, signal)),
    answerBeside('both', (signal) => countComments('post', 'a.b', signal)),
  ];
  // Attached before the clock moves, or the rejections would come while nobody handles them.
  const outcomes = Promise.allSettled(asked);
  await jest.advanceTimersByTimeAsync(10_000);
  jest.useRealTimers();
  expect((await outcomes).map(({ status }) => status)).toEqual(['rejected', 'rejected']);
  // Giving up must also end the requests, not only the waiting for them.
  expect(service.requests.map(({ signal }) => signal?.aborted)).toEqual([true, true]);
});

test('a token that the service takes no more is renewed once', async () => {
  // Requests without this header, such as the renewal itself, don't count here.
  const tokens = () => service.requests.flatMap(({ headers }) => headers?.Authorization ?? []);
  const account = { uid: 'mia', isAnonymous: false };
  let isRefused = false;
  service.answer = (path) => {
    if (path.endsWith('/auth/token')) {
      return { body: { account, idToken: 'renewed', refreshToken: '', expiresIn: Infinity } };
    }
    // Refuses until the newest request bears the renewed token; with `isRefused` it refuses that
    // one as well.
    return isRefused || tokens().at(-1) !== 'Bearer renewed' ? { status: 401, body: null } : { body: { data: 7 } };
  };
  expect(await userApiFetch('/v2/me')).toBe(7);
  expect(tokens()).toEqual(['Bearer token-mia', 'Bearer renewed']);
  isRefused = true;
  await expect(userApiFetch('/v2/me')).rejects.toMatchObject({ status: 401 });
  // Two from the first call, then one try and one repeat from the second. After that the 401
  // stands, so a token that is refused for good can't lead to an endless loop.
  expect(tokens()).toHaveLength(4);
});

test('a like that waited for the id of its comment isn’t given by the next who signs in', async () => {
  const likes = () =>
    service.requests.flatMap(({ url, headers }) => (url.endsWith('/likes') ? headers.Authorization : []));
  service.answer = (path) => {
    // Tom signs in while the service is being asked for its own id of the comment, that is,
    // between mia's tap and the sending of her like.
    if (path.includes('/comments/')) signIn('tom');
    return { body: { data: { id: 'own', firestore_id: 'late', target_type: 'post', target_id: 'post' } } };
  };
  const like = tellLike(
    { target_type: 'comment', target_id: 'late' as RemarkId, path: 'newsComments/post/comments/late' as RemarkPath },
    true,
  );
  await expect(like).rejects.toThrow('Somebody else is signed in.');
  expect(likes()).toEqual([]);
});

test('each way of authentication sends its own credentials', async () => {
  service.answer = () => ({ body: { data: 1 } });
  // Of the application's token only its presence is told, because its value isn't this test's
  // concern.
  const credentials = () => {
    const {
      Authorization,
      'Application-Token': token,
      'X-Firebase-ID-Token': viewer,
    } = service.requests.at(-1)!.headers;
    return { Authorization, hasToken: token !== undefined, viewer };
  };
  await apiRequest('/v2/x', {}, mode, 'required');
  expect(credentials()).toEqual({ Authorization: 'Bearer token-mia', hasToken: false, viewer: undefined });
  await apiRequest('/v2/x', {}, { ...mode, stage: true }, 'application-and-viewer');
  expect(credentials()).toMatchObject({ viewer: 'token-mia', Authorization: expect.not.stringContaining('mia') });

  // An anonymous visitor has a token but isn't logged in: an optional call goes out without it,
  // and calls that need an account give null without any request.
  signIn('visitor', true);
  await apiRequest('/v2/x', {}, mode, 'optional');
  expect(credentials()).toEqual({ Authorization: undefined, hasToken: false, viewer: undefined });
  const sent = service.requests.length;
  await expect(apiRequest('/v2/x', {}, mode, 'required')).resolves.toBeNull();
  await expect(asked((me) => syncDeviceTheme(me, 'dark'))).resolves.toBeNull();
  expect(service.requests).toHaveLength(sent);
});

test('an error answer brings the code and message of the service, else its status and path', async () => {
  service.answer = () => ({ status: 500, body: { error: { code: 'BUSY', message: 'Later' } } });
  await expect(userApiFetch('/v2/x')).rejects.toMatchObject({ status: 500, code: 'BUSY', message: 'Later' });
  service.answer = () => ({ status: 502, body: null });
  await expect(userApiFetch('/v2/x?a=1')).rejects.toMatchObject({ code: undefined, message: 'HTTP 502 /v2/x?a=1' });
  // Empty text and null are left out, but 0 and false are values and stay. Without any value there
  // is no question mark either.
  expect(toQuery({ a: '', b: null, c: 0, d: 'x y', e: false })).toBe('?c=0&d=x%20y&e=false');
  expect(toQuery({})).toBe('');
});

describe('a call for an unknown device', () => {
  const unknown = { status: 404, body: { error: { code: 'DEVICE_NOT_FOUND' } } };

  test('registers it once and is repeated once', async () => {
    setValue('theme', 'dark');
    let isKnown = false;
    // The device is unknown until any other path is called, which here is its registration.
    service.answer = (path) => {
      if (device.test(path)) return isKnown ? { body: { data: { followed: true } } } : unknown;
      isKnown = true;
      return { body: { data: {} } };
    };
    await expect(followEvent(7)).resolves.toEqual({ followed: true });
    expect(service.requests.map(({ method }) => method)).toEqual(['PUT', 'POST', 'PUT']);
    const payload = JSON.parse(service.requests[1]?.body ?? '') as object;
    // The order counts too. The theme set above isn't among the keys: registering doesn't send it.
    expect(Object.keys(payload)).toEqual([
      'app_version',
      'distribution_channel',
      'environment',
      'platform',
      'installation_id',
    ]);

    // Now registering succeeds but the device stays unknown. Call, registration and one repeat
    // make three requests, then the error goes to the caller.
    service.requests.length = 0;
    service.answer = (path) => (device.test(path) ? unknown : { body: { data: {} } });
    await expect(followEvent(7)).rejects.toMatchObject({ code: 'DEVICE_NOT_FOUND' });
    expect(service.requests).toHaveLength(3);
  });

  test('changes nothing for another user who has signed in meanwhile', async () => {
    service.answer = (path) => {
      // The user changes while the first call is under way. Registering or repeating now would act
      // in tom's name, so it ends after one request.
      if (device.test(path)) signIn('tom');
      return device.test(path) ? unknown : { body: { data: {} } };
    };
    await expect(followEvent(7)).rejects.toMatchObject({ code: 'DEVICE_NOT_FOUND' });
    expect(service.requests).toHaveLength(1);
  });
});

describe('numbers of posts', () => {
  const social = (id: string) => ({ target_id: id, like_count: 3, comment_count: 2, liked: true });

  test('are asked for together, at most fifty at a time', async () => {
    const chunks: number[] = [];
    const lookUp = createPostSocialBatcher<null>(
      () => '',
      async (ids) => {
        chunks.push(ids.length);
        return new Map(ids.map((id) => [id, social(id)]));
      },
    );
    const ids = Array.from({ length: 120 }, (_, index) => `post-${index}`);
    // There are 121 questions for 120 different ids. The second `post-0` shares the answer of the
    // first, so the last chunk holds 20 and not 21.
    const found = await Promise.all([...ids, 'post-0'].map((id) => lookUp(id, null)));
    expect(chunks).toEqual([50, 50, 20]);
    expect(found.at(-1)).toEqual(social('post-0'));
  });

  test('fall back to single calls when the service has no such lookup or the id is no id', async () => {
    service.answer = (path) =>
      path.endsWith('/social') ? { status: 404, body: null } : { body: { data: { count: 9 } } };
    await expect(countComments('post', 'a')).resolves.toBe(9);
    await expect(countComments('post', 'a.b')).resolves.toBe(9);
    // `a` is tried in the common lookup (POST) and then alone; `a.b` goes straight to the single
    // call.
    expect(service.requests.map(({ method }) => method)).toEqual(['POST', undefined, undefined]);
  });

  test('that were asked for by an earlier user reach nobody', async () => {
    service.answer = (path) => {
      // The answer tells whether mia likes the post. By the time it arrives tom is signed in, and
      // he must not see her likes as his.
      signIn('tom');
      return { body: { data: path.endsWith('/social') ? [social('a')] : null } };
    };
    await expect(getLikeStatus({ target_type: 'post', target_id: 'a' })).rejects.toThrow('Social viewer changed');
  });
});
