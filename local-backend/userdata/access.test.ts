/**
 * @jest-environment node
 * @jest-environment-options {"customExportConditions": ["node", "require"]}
 */
import { mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { NodeWrites } from '../../src/platform/localServices/nodeTree';
import type { Facility, ServiceRequest } from '../http';
import { createUserDataServices } from './index';

type Answer = { status: number; body: any }; // eslint-disable-line typescript/no-explicit-any

const dataDir = mkdtempSync(join(tmpdir(), 'corvane-'));
/**
 * Tokens by person. They are kept across start(), so the restart tests also use logins that were
 * issued before the restart.
 */
const tokens = new Map<string, string>();
let facilities: Facility[];

/**
 * Replaces the facilities with new ones over the same folder. With fresh left at false they pick
 * up what earlier ones stored, with true they begin again. Tests that check a restart close the
 * old facilities first.
 */
async function start(fresh = false): Promise<void> {
  facilities = createUserDataServices({ dataDir, fresh, now: () => Date.now() });
  await send('nobody', 'POST', '/services/control/userdata', { tellsMore: true });
}

/** One request as `person`; "visitor" is signed in anonymously, "nobody" is not signed in. */
async function send(person: string, method: string, address: string, body?: unknown): Promise<Answer> {
  // No server runs here: the facilities are called directly, and the loop below follows the
  // server's rule that the first result answers and no result is a 404. An address outside
  // "/services/" is treated as one of the local host.
  const url = new URL(address, 'http://local');
  const request: ServiceRequest = {
    method,
    path: url.pathname,
    host: address.startsWith('/services/') ? null : 'local',
    query: url.searchParams,
    headers: { authorization: `Bearer ${tokens.get(person) ?? ''}`, 'content-type': 'image/png' },
    // The body may also be a promise. Reading it then waits until the promise settles, which lets
    // a test change something between the start of a request and the arrival of its body.
    json: async () => body,
    // Each request carries these same bytes, and the headers above name image/png, so a PUT to the
    // storage passes as a picture.
    bytes: async () => Buffer.from('picture'),
  };
  try {
    for (const facility of facilities) {
      const answer = await facility.handle(request);
      if (answer) return { status: answer.status ?? 200, body: answer.body };
    }
  } catch (error) {
    // An error with a status counts as a refusal and one without as a 500, so a crash cannot be
    // mistaken for an expected 403.
    return { status: (error as { status?: number }).status ?? 500, body: error };
  }
  return { status: 404, body: null };
}

/**
 * All changes go into one commit. That matters for rules that compare documents with each other,
 * such as a fan star and its count.
 */
const write = (person: string, ...writes: object[]) =>
  send(person, 'POST', '/services/firestore/commit', { documents: writes });
/**
 * Without merge a set replaces the whole document. This is why a profile set without its ban field
 * is an attempt to lift the ban.
 */
const set = (path: string, data: object, merge = false) => ({ kind: 'set', path, data, merge });
const update = (path: string, data: object) => ({ kind: 'update', path, data });
const remove = (path: string) => ({ kind: 'delete', path });

/**
 * Must run before a person's first request that needs a login. Until then send gives an empty
 * token, which stands for nobody.
 */
async function signIn(...people: string[]): Promise<void> {
  for (const person of people) {
    const { body } = await send('nobody', 'POST', '/services/control/userdata', { person });
    tokens.set(person, body.session.idToken);
  }
}

// The sign-up without an email gives the anonymous account that the tests call "visitor". The
// others are signed in by name through the control address.
beforeAll(async () => {
  await start(true);
  await signIn('nora', 'mia', 'hiro', 'salma', 'june', 'dario', 'rex', 'tom', 'lena');
  tokens.set('visitor', (await send('nobody', 'POST', '/services/auth/sign-up', {})).body.idToken);
});

afterAll(async () => {
  for (const facility of facilities) await facility.close?.();
  rmSync(dataDir, { recursive: true });
});

const chat = 'chat/test/messages';
/**
 * This sign takes two UTF-16 units, so LONG has a length of 20,000 but holds 10,000 characters.
 * The cases accept LONG and refuse one sign more, which only works if the limit counts characters
 * and not units.
 */
const LAST = '🥊';
const LONG = LAST.repeat(10_000);
/**
 * Minutes from now in milliseconds, so soon(4) is 240,000 ahead. Four minutes ahead is accepted
 * and six is refused, which places the tolerated clock difference between them. In the table below
 * the value is fixed when the file loads, slightly before the case runs.
 */
const soon = (minutes: number) => Date.now() + minutes * 60_000;
/**
 * The fields in "more" come last and replace the defaults, so a case names only what makes it
 * special, such as a blank text or a missing date.
 */
const message = (uid: string, more = {}) => ({ uid, created_at: 1, message: 'Hi', ...more });
const comment = (uid: string, more = {}) => ({
  uid,
  created_at: 1,
  comment: 'Hi',
  parents: ['e'],
  likes: 0,
  source: 'fight',
  ...more,
});

// The cases share one state and depend on their order. Message 1 must be written by hiro before
// others try to hide, change or delete it, and scorecard 1 must belong to hiro before mia tries to
// take it over. Message 9 is refused with a date six minutes ahead and then accepted under the
// same path with four. A case that is moved or run alone may be refused for another reason than
// the one in its name.
test.each<[string, string, object, boolean]>([
  ['the own profile', 'hiro', update('usersPublic/hiro', { bio: 'Hello' }), true],
  ['somebody else’s profile', 'hiro', update('usersPublic/mia', { bio: 'Hello' }), false],
  ['the end of the own ban', 'rex', update('usersPublic/rex', { ban: 0 }), false],
  ['a profile that leaves the ban out', 'rex', set('usersPublic/rex', { name: 'Rex' }), false],
  ['the own role', 'hiro', set('users/hiro', { roles: ['admin'] }, true), false],
  ['a ban by an administrator', 'nora', update('usersPublic/dario', { ban: 4_000_000_000 }), true],
  ['somebody’s bio by an administrator', 'nora', update('usersPublic/mia', { bio: '' }), false],
  ['a profile of a visitor', 'visitor', set('usersPublic/visitor', { name: 'V' }), false],
  ['a message', 'hiro', set(`${chat}/1`, message('hiro')), true],
  ['a message in another name', 'hiro', set(`${chat}/2`, message('mia')), false],
  ['a message of a visitor', 'visitor', set(`${chat}/3`, message('visitor')), false],
  ['a message of somebody banned', 'rex', set(`${chat}/4`, message('rex')), false],
  ['a message of somebody muted', 'tom', set(`${chat}/5`, message('tom')), false],
  ['a message as the brand', 'hiro', set(`${chat}/6`, message('hiro', { as_brand: true })), false],
  ['a message as the brand by an administrator', 'nora', set(`${chat}/7`, message('nora', { as_brand: true })), true],
  ['a message that hides itself from reports', 'hiro', set(`${chat}/8`, message('hiro', { reportCount: -9 })), false],
  ['a message from the far future', 'hiro', set(`${chat}/9`, message('hiro', { created_at: soon(6) })), false],
  ['a message by a clock that is ahead', 'hiro', set(`${chat}/9`, message('hiro', { created_at: soon(4) })), true],
  ['a message without a date', 'hiro', set(`${chat}/10`, message('hiro', { created_at: null })), false],
  ['a message that is no text', 'hiro', set(`${chat}/10`, message('hiro', { message: { text: 'Hi' } })), false],
  ['an empty message', 'hiro', set(`${chat}/10`, message('hiro', { message: ' ' })), false],
  ['a message of 10,001 letters', 'hiro', set(`${chat}/10`, message('hiro', { message: LONG + LAST })), false],
  ['a message of 10,000 letters', 'hiro', set(`${chat}/10`, message('hiro', { message: LONG })), true],
  ['hiding a message', 'mia', update(`${chat}/1`, { visible: 'invisible' }), false],
  ['hiding a message as an administrator', 'nora', update(`${chat}/1`, { visible: 'invisible' }), true],
  ['changing the text of a message', 'nora', update(`${chat}/1`, { message: 'Ha' }), false],
  ['deleting a message', 'mia', remove(`${chat}/1`), false],
  ['a message among administrators', 'hiro', set('chat/moderators/messages/1', message('hiro')), false],
  ['a comment', 'hiro', set('comments/e/comments/1', comment('hiro')), true],
  ['a comment with likes', 'hiro', set('comments/e/comments/2', comment('hiro', { likes: 99 })), false],
  ['an empty comment', 'hiro', set('comments/e/comments/2', comment('hiro', { comment: '' })), false],
  ['deleting a comment as an administrator', 'nora', remove('comments/e/comments/1'), true],
  ['the own scorecard', 'hiro', set('scorecards/1', { user_id: 'hiro', user_scorecard: {} }), true],
  ['a scorecard taken over', 'mia', set('scorecards/1', { user_id: 'mia', user_scorecard: {} }), false],
  ['fan stars for oneself', 'hiro', update('usersPublic/hiro', { fanStarsAvailable: 4 }), false],
  ['a fan count on its own', 'hiro', set('boxerFans/5', { count: 1000 }), false],
  [
    'a star without its count',
    'hiro',
    update('usersPublic/hiro', { votedBoxers: [{ boxerId: '5', votedAt: '' }] }),
    false,
  ],
  ['a poll', 'nora', set('quizzes/p', {}), false],
  ['a place that no record has', 'hiro', set('usersPublic/no-record', {}), false],
  ['the own place spelled in another way', 'hiro', set('usersPublic/%68iro', {}), false],
])('%s, written by %s', async (_what, person, change, isAllowed) => {
  // A refusal must be exactly 403. A malformed request or a crash would give another status and
  // fail the case.
  expect((await write(person, change)).status).toBe(isAllowed ? 200 : 403);
});

test('what everybody reads holds no address, and the administrators’ room is theirs', async () => {
  // The author writes an email into the comment, and the read gives null in its place. The key
  // stays, and so do the name and the title that was null already.
  const data = comment('hiro', { added_data: { email: 'hiro@mail.example', name: 'Hiro', title: null } });
  await write('hiro', set('comments/e/comments/3', data));
  const read = (person: string, target: object) => send(person, 'POST', '/services/firestore/read', target);
  const [found] = (await read('mia', { document: 'comments/e/comments/3' })).body;
  expect(found.data.added_data).toEqual({ email: null, name: 'Hiro', title: null });

  // The same room is read in two ways, as a document query and through the service address. Both
  // must refuse mia and admit nora, or one would be a way around the other.
  const query = { collection: 'chat/moderators/messages' };
  for (const [person, status] of [
    ['mia', 403],
    ['nora', 200],
  ] as const) {
    expect((await read(person, { query })).status).toBe(status);
    expect((await send(person, 'GET', '/v2/chat/moderators/messages')).status).toBe(status);
  }
});

// The message exists as a document by hiro, while the service has not heard of it. The service
// must therefore look at the document's author when somebody posts under the same firestore_id:
// mia gets 403, hiro gets 200.
test('nobody takes the place of a message that the service does not know yet', async () => {
  await write('hiro', set(`${chat}/late`, message('hiro')));
  const post = (person: string) =>
    send(person, 'POST', '/v2/me/chat-messages', { firestore_id: 'late', chat_id: 'test', body: 'Hi', payload: {} });
  expect((await post('mia')).status).toBe(403);
  expect((await post('hiro')).status).toBe(200);
  // Clears the service's list for the chat "test", because the next test expects that list to be
  // empty at its end.
  await send('nora', 'PATCH', '/v2/chat/messages/late', { status: 'deleted' });
});

test('three people together remove a message, each counted once', async () => {
  const path = `${chat}/reported`;
  await write('hiro', set(path, message('hiro')));
  await send('hiro', 'POST', '/v2/me/chat-messages', {
    firestore_id: 'reported',
    chat_id: 'test',
    body: 'Hi',
    payload: {},
  });
  // Grows by one name per round: mia, then mia and salma, then all three. The count sent with it
  // is index + 1, so names and count stay equal.
  const reportedBy: Record<string, true> = {};
  for (const [index, person] of ['mia', 'salma', 'june'].entries()) {
    // Each person tries to delete before reporting. For june two reports already exist, and the
    // refusal shows that two are not enough.
    expect((await write(person, remove(path))).status).toBe(403);
    reportedBy[person] = true;
    // The names are copied because send hands the object over as it is, without turning it into
    // JSON. A later round would otherwise change what an earlier write carried.
    const report = update(path, { reportCount: index + 1, reportedBy: { ...reportedBy } });
    expect((await write(person, report)).status).toBe(200);
    // The same person tries to raise the count once more without a new name, for example from 1 to
    // 2 in the first round, and is refused.
    expect((await write(person, update(path, { reportCount: index + 2 }))).status).toBe(403);
  }
  // With three different names on the message, the deletion that was refused before is accepted.
  // It is made on the document, yet the message is gone from the service's list too.
  expect((await write('june', remove(path))).status).toBe(200);
  const { body } = await send('mia', 'GET', '/v2/chat/test/messages');
  expect(body.data).toEqual([]);
});

test('a fan star moves the count with the own list, and the ranking follows', async () => {
  // Builds both halves of the change. For ['900'] with count 1 the list has one entry, 3 - 1 = 2
  // stars remain and the boxer's count is 1. For an empty list all 3 stars are back.
  const star = (ids: string[], count: number) => [
    update('usersPublic/june', {
      votedBoxers: ids.map((boxerId) => ({ boxerId, votedAt: '' })),
      fanStarsAvailable: 3 - ids.length,
    }),
    set('boxerFans/900', { count }, true),
  ];
  // One new star may move the count by one only, so a count of 2 is refused and the same list with
  // a count of 1 is accepted.
  expect((await write('june', ...star(['900'], 2))).status).toBe(403);
  expect((await write('june', ...star(['900'], 1))).status).toBe(200);
  const counts = async () =>
    (await send('june', 'POST', '/services/firestore/read', { document: 'rankings/fanTop50' })).body[0].data.counts;
  expect((await send('june', 'GET', '/v2/boxers/900/fan-summary')).body.data.total_stars).toBe(1);
  const before = Object.keys(await counts()).length;
  expect((await write('june', ...star([], 0))).status).toBe(200);
  // The ranking has as many entries as before although 900 is not among them, so a place that 900
  // held must have gone to another boxer.
  expect(Object.keys(await counts())).toHaveLength(before);
  expect(await counts()).not.toHaveProperty('900');
});

test('nobody gives more fan stars than they have, on either side', async () => {
  // Each call lists the first "count" boxers and raises the counter of the last one only, since
  // the earlier ones were counted by the calls before. give(2, 1) lists 800 and 801, leaves one
  // star and sets the count of 801.
  const give = (count: number, left: number) =>
    write(
      'salma',
      update('usersPublic/salma', {
        votedBoxers: Array.from({ length: count }, (_, index) => ({ boxerId: `80${index}`, votedAt: '' })),
        fanStarsAvailable: left,
      }),
      set(`boxerFans/80${count - 1}`, { count: 1 }, true),
    );
  const vote = async (boxer_id: number, stars: unknown) =>
    (await send('salma', 'POST', '/v2/me/fan-stars/votes', { boxer_id, stars })).status;
  // The awaits run from left to right. Four stars are more than salma has and give 403, a negative
  // number is not valid and gives 422, and three are accepted.
  expect([await vote(800, 4), await vote(800, -1), await vote(800, 3)]).toEqual([403, 422, 204]);
  for (const count of [1, 2, 3]) expect((await give(count, 3 - count)).status).toBe(200);
  // A fourth boxer is refused even though the sent remainder of 0 is not negative, so the length
  // of the list is checked against the stars too.
  expect((await give(4, 0)).status).toBe(403);
  // The last star, told to the service after the documents have it.
  expect([await vote(802, 1), await vote(803, 1)]).toEqual([204, 403]);
});

test('the service takes no endless, empty or future message', async () => {
  const post = async (body: unknown, created_at: unknown = 1) => {
    const answer = await send('mia', 'POST', '/v2/me/chat-messages', {
      firestore_id: 'limits',
      chat_id: 'limits',
      body,
      payload: { collection: 'chat', created_at },
    });
    return answer.status;
  };
  // The service answers 422 to the kinds of content that the document rules refuse with 403. The
  // four cases are one letter too many, no text, a number as text and a date six minutes ahead.
  expect([await post(LONG + LAST), await post(''), await post(5), await post('Hi', soon(6))]).toEqual([
    422, 422, 422, 422,
  ]);
  // Both limits are touched at once: exactly 10,000 letters, dated four minutes ahead.
  expect(await post(LONG, soon(4))).toBe(200);
  const target = { target_type: 'event', target_id: 'e', firestore_id: 'x' };
  expect((await send('mia', 'POST', '/v2/comments', { ...target, body: LONG + LAST })).status).toBe(422);
});

test('a repeated write is accepted and changes nothing, also after a restart', async () => {
  // The fixed id marks each call as the same write sent again, as a client might do when it never
  // saw the first answer.
  const commit = (person: string) =>
    send(person, 'POST', '/services/firestore/commit', {
      id: 'once',
      documents: [update('usersPublic/mia', { bio: 'Written once' })],
    });
  const bio = async () =>
    (await send('mia', 'POST', '/services/firestore/read', { document: 'usersPublic/mia' })).body[0].data.bio;
  expect((await commit('mia')).status).toBe(200);
  await write('mia', update('usersPublic/mia', { bio: 'Changed since' }));
  for (const facility of facilities) await facility.close?.();
  await start();
  // The repeat gets 200, but the bio keeps its newer value. The id must therefore have been stored
  // on disk, because the facilities were closed and created anew in between.
  expect([(await commit('mia')).status, await bio()]).toEqual([200, 'Changed since']);
  // Knowing the id is not enough: hiro sends the same one and is still refused, since the profile
  // belongs to mia.
  expect((await commit('hiro')).status).toBe(403);
});

// A counter may move by one, and only together with the sender's own flag in the same write. The
// order matters here as well: the first case stores hiro's vote for option a of question p/q, so a
// second vote for a or a vote for c is refused, while question p/r is still open. The last case
// takes back a like that was never given, which would bring the counter to -1.
test.each<[string, NodeWrites, boolean]>([
  ['a vote with its flag', { 'quizzes/p/q/a': 1, 'users/hiro/votes/p/q/a': true }, true],
  ['a second vote for the same', { 'quizzes/p/q/a': 2, 'users/hiro/votes/p/q/a': true }, false],
  ['a second vote for another option', { 'quizzes/p/q/c': 1, 'users/hiro/votes/p/q/c': true }, false],
  ['a vote in the next question', { 'quizzes/p/r/a': 1, 'users/hiro/votes/p/r/a': true }, true],
  ['a vote that counts twice', { 'quizzes/p/q/b': 2, 'users/hiro/votes/p/q/b': true }, false],
  ['a counter alone', { 'likes/news/_/x': 1 }, false],
  ['a flag alone', { 'users/hiro/likes/news/_/x': true }, false],
  ['somebody else’s flag', { 'likes/news/_/x': 1, 'users/mia/likes/news/_/x': true }, false],
  [
    'somebody else’s flag beside the own',
    { 'likes/news/_/x': 1, 'users/hiro/likes/news/_/x': true, 'users/mia/likes/news/_/x': true },
    false,
  ],
  ['a like taken back that was not given', { 'likes/news/_/x': -1, 'users/hiro/likes/news/_/x': false }, false],
])('realtime nodes: %s', async (_what, nodes, isAllowed) => {
  expect((await send('hiro', 'POST', '/services/database/write', { nodes })).status).toBe(isAllowed ? 200 : 403);
});

test('the service takes the author from the login and leaves moderation to administrators', async () => {
  const target = { target_type: 'event', target_id: 'e', body: 'Hello', firestore_id: 'x' };
  expect((await send('visitor', 'POST', '/v2/comments', target)).status).toBe(401);
  expect((await send('rex', 'POST', '/v2/comments', target)).status).toBe(403);
  expect((await send('mia', 'POST', '/v2/comments', { ...target, as_brand: true })).status).toBe(403);
  // The uid in the body names hiro, but the request carries mia's token, and the token decides who
  // the author is.
  const { id, author } = (await send('mia', 'POST', '/v2/comments', { ...target, uid: 'hiro' })).body.data;
  expect(author.firebase_uid).toBe('mia');
  const address = `/v2/comments/${id}`;
  expect((await send('hiro', 'PATCH', address, { status: 'invisible' })).status).toBe(403);
  // The service accepts "invisible" and answers with its own word for it, "hidden".
  expect((await send('nora', 'PATCH', address, { status: 'invisible' })).body.data.status).toBe('hidden');
  expect((await send('hiro', 'DELETE', address)).status).toBe(403);
  expect((await send('mia', 'DELETE', address)).status).toBe(200);
  // After the author's deletion the comment is gone for readers, which a 200 from the DELETE alone
  // would not show.
  expect((await send('nobody', 'GET', address)).status).toBe(404);
});

// June's like reaches the server twice, through the service and through the nodes. The service
// counts 1, the node write adds nothing, and the DELETE brings it to 0. The second round starts
// with the nodes and then tells the service, and the count is again 1 and not 2.
test('both sides of one like count once, in whichever order they arrive', async () => {
  const like = { target_type: 'post', target_id: 'liked' };
  const node = (count: number, liked: boolean) =>
    send('june', 'POST', '/services/database/write', {
      nodes: { 'likes/news/_/liked': count, 'users/june/likes/news/_/liked': liked },
    });
  // The target is sent both in the query and in the body, so POST and DELETE can share this
  // helper.
  const service = async (method: string) =>
    (await send('june', method, `/v2/likes?target_type=post&target_id=liked`, like)).body.data.like_count;
  expect(await service('POST')).toBe(1);
  await node(1, true);
  expect((await send('mia', 'GET', '/v2/likes/me?target_type=post&target_id=liked')).body.data).toMatchObject({
    like_count: 1,
  });
  expect(await service('DELETE')).toBe(0);
  await node(0, false);
  await node(1, true);
  expect(await service('POST')).toBe(1);
});

test('what was written is there after a restart, until a fresh start', async () => {
  const read = async () =>
    (await send('hiro', 'POST', '/services/firestore/read', { document: 'usersPublic/hiro' })).body[0].data.bio;
  await write('hiro', update('usersPublic/hiro', { bio: 'Still here' }));
  // A path part named "__proto__" could reach Object.prototype if the tree were built from plain
  // objects. The write must be accepted like any other name and leave the prototype alone, which
  // is checked after the restart, when the stored nodes have been loaded again.
  const nodes = { 'likes/__proto__/polluted/x': 1, 'users/hiro/likes/__proto__/polluted/x': true };
  expect((await send('hiro', 'POST', '/services/database/write', { nodes })).status).toBe(200);
  for (const facility of facilities) await facility.close?.();
  await start();
  expect(await read()).toBe('Still here');
  expect(Object.prototype).not.toHaveProperty('polluted');
  await start(true);
  // A fresh start brings back a profile for hiro whose bio is null, so the document itself is
  // there and only the written text is gone.
  expect(await read()).toBeNull();
});

test('a magic link works once, and only in the app', async () => {
  const email = 'mia@mail.example';
  const request = async (body: object) => (await send('nobody', 'POST', '/v2/auth/magic-link/request', body)).body.data;
  // Nobody learns who has an account.
  expect(await request({ email: 'x@y.example' })).toEqual({ sent: true });
  // A continue_url on another host gets the same answer as any request. The mail read below still
  // links into the app's own path, so the given address has no say in it.
  expect(await request({ email, continue_url: 'https://other.example/link' })).toEqual({ sent: true });
  const [mail] = (await send('nobody', 'POST', '/services/control/userdata', { mails: true })).body.mails;
  expect(mail.link).toMatch(/^\/android\/auth\/magic-link\?token=/);
  const token = mail.link.split('=')[1];
  const consume = () => send('nobody', 'POST', '/v2/auth/magic-link/consume', { token });
  const { custom_token: customToken } = (await consume()).body.data;
  // The consumed link yields a custom token, and signing in with it must lead to the account that
  // belongs to the email.
  expect((await send('nobody', 'POST', '/services/auth/sign-in', { customToken })).body.account.uid).toBe('mia');
  // The first use spent the token, so the same one is now unknown.
  expect((await consume()).status).toBe(404);
});

test('who is silenced or gone says no more, not even what is on its way or made up', async () => {
  // The fresh start drops the bans, mutes and messages of the earlier tests, and the three people
  // sign in again for it.
  await start(true);
  await signIn('nora', 'hiro', 'salma');
  await write('nora', update('usersPublic/dario', { mute: 4_000_000_000 }));
  await send('salma', 'POST', '/services/functions/userDelete');
  const { body } = await send('hiro', 'GET', '/v2/chat/general/messages?limit=100');
  const authors = new Set(body.data.map(({ author }: { author: { firebase_uid: string } }) => author.firebase_uid));
  // Neither dario, muted a moment ago, nor salma, whose account was deleted, is among the authors.
  // Their earlier messages in the room are left out as well, not just new ones.
  expect([...authors].sort()).toEqual(['camille', 'hiro', 'june', 'mia', 'nora', 'pavlo']);

  // The request has begun, its body comes later.
  const mute = () => write('nora', update('usersPublic/hiro', { mute: 4_000_000_000 }));
  // The mute starts at once, and the body settles only after it is done. The service must check
  // the author after reading the body, because a check made before it would still find hiro
  // allowed to write.
  const late = mute().then(() => ({ target_type: 'event', target_id: 'late', body: 'Hi', firestore_id: 'late' }));
  expect((await send('hiro', 'POST', '/v2/comments', late)).status).toBe(403);
});

test('a deleted account leaves nothing behind', async () => {
  const { body } = await send('nobody', 'POST', '/services/auth/sign-up', {
    email: 'gone@mail.example',
    password: 'secret',
  });
  const { uid } = body.account;
  tokens.set('gone', body.idToken);
  const picture = `/services/storage/files/usersPublic/${uid}/${uid}`;
  // Leaves a trace in each place that this test knows of: profile, messages, comments, survey,
  // scorecard, picture, devices, likes and a requested mail. A new kind of personal data needs a
  // line here, or its removal goes untested.
  const all = [
    await write('gone', set(`usersPublic/${uid}`, { name: 'Gone' }), set(`users/${uid}`, {})),
    await write('gone', set(`${chat}/farewell`, message(uid)), set('comments/e/comments/farewell', comment(uid))),
    await write('gone', set(`surveyV2/${uid}`, { a: 1 }), set('scorecards/farewell', { user_id: uid })),
    await send('gone', 'PUT', picture),
    await send('gone', 'POST', '/v2/surveys/1/answers', { answers: [] }),
    await send('gone', 'POST', '/v2/me/survey', { payload: {} }),
    await send('gone', 'POST', '/v2/me/devices', { installation_id: 'phone' }),
    await send('gone', 'POST', '/services/messaging/token', { device: 'phone' }),
    await send('gone', 'POST', '/services/database/write', {
      nodes: { 'likes/news/_/farewell': 1, [`users/${uid}/likes/news/_/farewell`]: true },
    }),
    await send('gone', 'POST', '/v2/likes', { target_type: 'post', target_id: 'farewell' }),
    await send('nobody', 'POST', '/v2/auth/magic-link/request', { email: 'gone@mail.example' }),
  ];
  // Comparing the failed answers with an empty list shows in the test output which of them went
  // wrong. If a write had been refused, the check at the end would prove nothing about it.
  expect(all.filter(({ status }) => status >= 300)).toEqual([]);
  expect((await send('gone', 'POST', '/services/functions/userDelete')).body).toEqual({ data: 'deleted user' });

  expect((await send('nobody', 'GET', picture)).status).toBe(404);
  for (const facility of facilities) await facility.close?.();
  await start();
  // The raw text of the journal is searched, so the uid is found whether it stands in a key, a
  // path or a value. The file is read after a close and a new start, which makes this the state
  // that lasts.
  expect(readFileSync(join(dataDir, 'userdata.jsonl'), 'utf8')).not.toContain(uid);
});
