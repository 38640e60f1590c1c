/**
 * @jest-environment node
 * @jest-environment-options {"customExportConditions": ["node", "require"]}
 */
import type { CommentsTarget } from '@/services/records';
import { ANSWERED_IS_GONE } from '@/components/InputFixed/state';
import { timeout } from '@/core/utils/timeout';
import { devicesForAll, until, type Device } from '@/testing/devices';
import { openFan as openTalker } from '@/testing/talkers';
import { answersTo, type RemarkId } from '@/services/talk/ids';
import type { CommentsListId, CommentsSortType } from './state';

const services = devicesForAll();

type Fan = Awaited<ReturnType<typeof openFan>>;

/**
 * Answers yes at once, so a list entered with it counts as being looked at.
 */
const isInSight = async () => true;

/** Lets a list look again and again, without the pauses between two looks. */
async function lookUntil(live: { refresh: () => Promise<void> }, isDone: () => boolean): Promise<void> {
  // Twenty seconds for the whole wait. The condition is checked before the first refresh, so a
  // list that already fulfils it isn't refreshed.
  const end = performance.now() + 20_000;
  while (!isDone()) {
    if (performance.now() > end) throw new Error('It never happened.');
    // A refresh that rejects ends the wait with its own error, and the short pause is skipped.
    await live.refresh().then(() => timeout(5));
  }
}

/**
 * Requests with `/v2/` in their path get a 503 and aren't sent; the others pass. In the write mode
 * "both" one store thus fails while the other goes on working.
 */
const withoutService: Device['intercept'] = async (path, send) =>
  path.includes('/v2/') ? new Response('{}', { status: 503 }) : send();

/** Waits for all that is kept for the service. */
function untilSent({ device }: Fan): Promise<void> {
  // An empty key list means that nothing waits to be sent any more.
  const outbox = device.app.keyValue.createKeyValueStore('outbox');
  return until(() => outbox.getAllKeys().length === 0);
}

/**
 * Goes up with each `openFans` call, so a test finds no comments of an earlier one: the first call
 * works below `post-1`, the second below `post-2`.
 */
let posts = 0;

/** Somebody who reads and writes below one post. */
async function openFan(person: string, mode: string, post: string) {
  const device = await openTalker(services, person, mode);
  const { store, liveComments, sendComment, moderateComment, getCommentsCountAtom } = device.app;
  const top: CommentsTarget = { collection: 'newsComments', idCollection: post, parents: [] };
  // Order is part of a list's id, so the same target in two orders makes two lists. `open` and
  // `read` build equal ids anew and have to meet in the same list.
  const toId = (target: CommentsTarget, order: CommentsSortType): CommentsListId => ({
    ...target,
    order,
    source: 'news',
  });
  // Enters the list right away and hands back the way out as `leave`. Where a test doesn't call
  // it, the list stays entered.
  const open = (target = top, size = 10, order: CommentsSortType = 'most_recent') => {
    const live = liveComments(toId(target, order));
    return { ...live, leave: live.enter(size, isInSight) };
  };
  // Takes the state as it is now, without entering or refreshing the list. Callers therefore wait
  // for what they expect before they read.
  const read = (target = top, order: CommentsSortType = 'most_recent') => {
    const { items: comments, hasMore } = store.get(liveComments(toId(target, order)).state);
    return { texts: comments.map(({ comment }) => comment), comments, hasMore };
  };
  // Opens the list newest first with ten comments and refreshes it until the text is there. The
  // first match is returned, so a test needs different texts within a list. The list stays entered
  // afterwards.
  const find = async (target: CommentsTarget, text: string) => {
    const live = open(target);
    await lookUntil(live, () => read(target).texts.includes(text));
    return read(target).comments.find(({ comment }) => comment === text)!;
  };
  return {
    device,
    top,
    open,
    read,
    find,
    say: (text: string, target = top) => sendComment({ ...target, source: 'news', title: 'A post', text }),
    /** The list of replies to a comment of `target`. */
    below: async (text: string, target = top): Promise<CommentsTarget> => {
      // The parents come from the found comment and not from `target`, so the chain grows with the
      // depth: the comment on a post has one parent, its reply two.
      const { id, parents } = await find(target, text);
      return { collection: 'newsCommentsReply', idCollection: answersTo(id), parents };
    },
    // The person who moderates first has to find the comment in a list of their own. Its fields
    // are spread after those of the target and win where both have one.
    moderate: async (text: string, action: 'hide' | 'delete', target = top) =>
      moderateComment({ ...target, ...(await find(target, text)) }, action),
    // Undefined as long as nothing has been counted on this device, which differs from 0.
    count: () => store.get(getCommentsCountAtom(top))?.count,
  };
}

/**
 * The tuple type keeps the number of names, so that `const [mia, hiro] = …` yields two fans that
 * need no check for undefined.
 */
const openFans = async <Names extends string[]>(
  mode: string,
  ...names: Names
): Promise<{ [Index in keyof Names]: Fan }> => {
  const post = `post-${(posts += 1)}`;
  // Everybody is opened at the same time, but `Promise.all` keeps the order of the names. `map`
  // loses the length of the tuple, hence the cast.
  return (await Promise.all(names.map((name) => openFan(name, mode, post)))) as { [Index in keyof Names]: Fan };
};

describe.each(['firebase', 'mysql', 'both'])('with the write mode "%s"', (mode) => {
  test('two people see a comment, a reply and a reply to the reply', async () => {
    const [mia, hiro] = await openFans(mode, 'mia', 'hiro');
    mia.open();
    await mia.say('  What a fight!  ');
    // Read without a wait: a comment of one's own is in the open list once `say` has resolved, and
    // the spaces around it are gone.
    expect(mia.read().texts).toEqual(['What a fight!']);

    const replies = await hiro.below('What a fight!');
    await hiro.say('It was.', replies);
    // The inner call finds the comment on the post, the outer one its reply, so `deeper` is the
    // list two levels below the post.
    const deeper = await mia.below('It was.', await mia.below('What a fight!'));
    await mia.say('Again!', deeper);
    const { parents, added_data } = await hiro.find(await hiro.below('It was.', replies), 'Again!');
    // Nearest first: the reply 'It was.', the comment 'What a fight!' and at the end the post.
    expect(parents).toHaveLength(3);
    expect(parents.at(-1)).toBe(mia.top.idCollection);
    expect(added_data.email).toBeNull();
    // Replies count for the post too. Mia has sent the comment and the deepest reply, which makes
    // 2, and hiro one reply, which makes 1.
    expect([mia.count(), hiro.count()]).toEqual([2, 1]);
  });

  test('what was hidden or deleted leaves the lists, those too that nobody looked at meanwhile', async () => {
    const [mia, hiro, nora] = await openFans(mode, 'mia', 'hiro', 'nora');
    // One after the other, so that 'deleted' is certain to be the newest.
    for (const text of ['stays', 'hidden', 'deleted']) await mia.say(text);
    // Both readers have to hold the three comments before the moderation, or there would be
    // nothing to take out of their lists.
    await hiro.find(hiro.top, 'deleted');
    await mia.find(mia.top, 'deleted');
    const closed = mia.open();
    closed.leave();
    // Hiro may not delete what mia wrote. The refusal comes as `false` rather than as an error,
    // and 'stays' has to survive it.
    expect(
      await hiro.device.app.moderateComment({ ...hiro.top, ...(await hiro.find(hiro.top, 'stays')) }, 'delete'),
    ).toBe(false);
    expect(await nora.moderate('hidden', 'hide')).toBe(true);
    expect(await nora.moderate('deleted', 'delete')).toBe(true);
    for (const fan of [hiro, mia]) {
      const live = fan.open();
      await lookUntil(live, () => fan.read().texts.length === 1);
      expect(fan.read().texts).toEqual(['stays']);
    }
    // The moderator keeps two: 'stays' and the hidden one, which is marked 'invisible'. The
    // deleted one is gone for her as well.
    await lookUntil(nora.open(), () => nora.read().texts.length === 2);
    expect(nora.read().comments.map(({ visible }) => visible)).toContain('invisible');
  });

  test('who answers a comment that was deleted meanwhile is told', async () => {
    const [mia, hiro, nora] = await openFans(mode, 'mia', 'hiro', 'nora');
    await mia.say('gone');
    // The target is taken before the deletion, so hiro still holds the list of a comment that will
    // be gone when he answers.
    const replies = await hiro.below('gone');
    expect(await nora.moderate('gone', 'delete')).toBe(true);
    await expect(hiro.say('too late', replies)).rejects.toThrow(ANSWERED_IS_GONE);
  });

  test('what most people like stands first, however old, and who deletes it takes it away', async () => {
    const [mia, hiro, nora] = await openFans(mode, 'mia', 'hiro', 'nora');
    // 'liked' is the oldest of eight. The three newest are 'g', 'f' and 'e', so in a list of three
    // it can stand first just through its like. The ten that `find` asks for still reach it.
    for (const text of ['liked', 'a', 'b', 'c', 'd', 'e', 'f', 'g']) await mia.say(text);
    const { id } = await hiro.find(hiro.top, 'liked');
    const place = { collection: 'newsComments', id: hiro.top.idCollection, idLike: id, userId: 'hiro' };
    expect(await hiro.device.app.toggleLike(place)).toBe(true);
    const list = nora.open(nora.top, 3, 'most_popular');
    const first = () => nora.read(nora.top, 'most_popular').texts[0];
    await lookUntil(list, () => first() === 'liked');
    expect(await nora.moderate('liked', 'delete')).toBe(true);
    // The seven others have no likes, so it doesn't matter which of them moves up.
    await lookUntil(list, () => first() !== 'liked');
  });

  test('hidden comments take no place in a short list', async () => {
    const [mia, hiro, nora] = await openFans(mode, 'mia', 'hiro', 'nora');
    const texts = Array.from({ length: 9 }, (_, index) => `text ${index}`);
    for (const text of texts) await mia.say(text);
    // Hides 'text 5' to 'text 8'. The newest three are then all hidden, and a list that counted
    // them would show hiro nothing.
    for (const text of texts.slice(-4)) expect(await nora.moderate(text, 'hide')).toBe(true);
    await lookUntil(hiro.open(hiro.top, 3), () => hiro.read().texts.length >= 2);
    // The newest two that are still visible. A third may have arrived or not, hence the `slice`.
    expect(hiro.read().texts.slice(0, 2)).toEqual(['text 4', 'text 3']);
  });

  test('a list has no hole, however many comments arrive between two looks', async () => {
    const [mia, hiro] = await openFans(mode, 'mia', 'hiro');
    for (const text of ['a', 'b', 'c']) await hiro.say(text);
    // Mia holds the first three before the flood begins. The 70 that follow are far more than the
    // ten her list is entered with, so a gap could open between old and new.
    await mia.find(mia.top, 'c');
    const live = mia.open();
    const texts = Array.from({ length: 70 }, (_, index) => `text ${index}`);
    for (const text of texts) await hiro.say(text);
    await lookUntil(live, () => mia.read().texts.includes('text 69'));
    // `lookUntil` calls whatever stands under `refresh`; here that pages backwards by ten until
    // nothing older is left.
    await lookUntil({ refresh: () => live.loadOlder(10) }, () => !mia.read().hasMore);
    // Sorted on both sides, since this is about completeness: 73 texts, none missing and none
    // twice.
    expect([...mia.read().texts].sort()).toEqual(['a', 'b', 'c', ...texts].sort());
  });
});

test.each(['hide', 'delete'] as const)(
  'what an administrator could %s before the service had it stays so, and who answers or likes it holds up nothing',
  async (action) => {
    const [mia, hiro, nora, june] = await openFans('both', 'mia', 'hiro', 'nora', 'june');
    // What these two write from here on doesn't reach the service and waits in their outboxes.
    // Nora and june still reach it.
    for (const fan of [mia, hiro]) fan.device.intercept = withoutService;
    for (const fan of [mia, hiro, nora]) fan.open();
    for (const text of ['rude', 'kind']) await mia.say(text);
    const { id } = await hiro.find(hiro.top, 'rude');
    // The answer and the like below hang on a comment that the service doesn't know yet, and wait
    // as well.
    await hiro.say('How rude!', await hiro.below('rude'));
    const place = { collection: 'newsComments', id: hiro.top.idCollection, idLike: id, userId: 'hiro' };
    expect(await hiro.device.app.toggleLike(place)).toBe(true);
    // Nora moderates while 'rude' still waits in mia's outbox, so the decision is there before the
    // comment arrives.
    expect(await nora.moderate('rude', action)).toBe(true);
    // Mia comes first, as hiro's answer and like refer to her comment. An entry that concerns the
    // moderated comment has to leave the outbox too, or this wait would fail.
    for (const fan of [mia, hiro]) {
      fan.device.intercept = (_path, send) => send();
      await untilSent(fan);
    }
    const reader = await openFan('salma', 'mysql', mia.top.idCollection);
    // 'kind' was written after 'rude'. Waiting for it makes sure that the list has been read
    // before the absence of 'rude' is checked.
    await reader.find(reader.top, 'kind');
    await june.find(june.top, 'kind');
    for (const fan of [mia, hiro, june, reader]) expect(fan.read().texts).toEqual(['kind']);
  },
);

test('who leaves the most popular few and is liked again comes back', async () => {
  const [mia, hiro, salma, june] = await openFans('firebase', 'mia', 'hiro', 'salma', 'june');
  for (const text of ['a', 'b', 'c', 'd']) await mia.say(text);
  const like = async (text: string, fan: Fan) => {
    const { id } = await fan.find(fan.top, text);
    // Toggling takes the id of the account, so each fan likes in their own name.
    const userId = fan.device.auth.auth().currentUser!.uid;
    const place = { collection: 'newsComments', id: fan.top.idCollection, idLike: id, userId };
    expect(await fan.device.app.toggleLike(place)).toBe(true);
  };
  // Room for one comment, so 'a' drops out of the list as soon as another one leads.
  mia.open(mia.top, 1, 'most_popular');
  const first = () => mia.read(mia.top, 'most_popular').texts[0];
  await like('a', hiro);
  // There is no refresh here: the open list has to learn of the like by itself.
  await until(() => first() === 'a');
  // 'b' and 'c' now have two likes each against one for 'a', which falls to the third place.
  for (const fan of [hiro, salma]) for (const text of ['b', 'c']) await like(text, fan);
  await until(() => first() !== 'a');
  // Two more make three for 'a', against two for the others. It has to return although the list
  // had let go of it.
  for (const fan of [salma, june]) await like('a', fan);
  await until(() => first() === 'a');
});

test('older ones that came along with new ones are still to be had', async () => {
  const [mia, hiro] = await openFans('firebase', 'mia', 'hiro');
  for (const text of ['a', 'b', 'c', 'd']) await mia.say(text);
  // Entered with two of four comments, so older ones remain from the start.
  const live = hiro.open(hiro.top, 2);
  await until(() => hiro.read().texts.length > 0);
  for (const text of ['e', 'f']) await mia.say(text);
  await until(() => hiro.read().texts.includes('f'));
  // Gives late updates time to arrive, so that `hasMore` is checked in its settled state.
  await timeout(100);
  expect(hiro.read().hasMore).toBe(true);
  // Two that the list was entered with and four more make the six, after which nothing older is
  // left.
  await live.loadOlder(4);
  expect(hiro.read()).toMatchObject({ texts: ['f', 'e', 'd', 'c', 'b', 'a'], hasMore: false });
});

test('a view that wants more gets it at once, and another order begins with what is known', async () => {
  const [mia, hiro] = await openFans('mysql', 'mia', 'hiro');
  const texts = Array.from({ length: 9 }, (_, index) => `text ${index}`);
  for (const text of texts) await mia.say(text);
  const { liveComments } = hiro.device.app;
  const live = liveComments({ ...hiro.top, order: 'most_recent', source: 'news' });
  // Out of sight, it would never look by itself.
  const isInSight = async () => false;
  // Nobody is in sight, so what arrives comes from entering itself and not from a later look.
  const leave = live.enter(2, isInSight);
  await until(() => hiro.read().texts.length > 0);
  leave();
  // The first view has left, and a larger one takes its place. The next `enter` comes while this
  // one is still there; both wishes have to be met at once.
  live.enter(5, isInSight);
  await until(() => hiro.read().texts.length >= 5);
  live.enter(8, isInSight);
  await until(() => hiro.read().texts.length >= 8);
  // Without a connection the other order can show just what the device already knows.
  hiro.device.setOffline(true);
  hiro.open(hiro.top, 3, 'most_popular');
  await timeout(50);
  // Nobody has liked anything, so the most popular order has no reason to differ from the most
  // recent one.
  expect(hiro.read(hiro.top, 'most_popular').texts).toEqual(hiro.read().texts);
});

test('the own comments are followed again after the server has ended their listener', async () => {
  // Two devices of the same person: what one sends has to reach the other through its listener.
  const [mia, other] = await openFans('both', 'mia', 'mia');
  const own = { ...mia.top, uid: 'mia' };
  await other.say('one');
  // The spy has to be in place before the list is opened, because opening it starts the listener.
  const listen = jest.spyOn(mia.device.documents, 'onSnapshot');
  mia.open(own, 10, 'my');
  // The last argument of the latest `onSnapshot` call is its error callback. Calling it by hand
  // plays the part of the server.
  const fail = listen.mock.lastCall?.at(-1) as unknown as (error: Error) => void;
  await until(() => mia.read(own, 'my').texts.length === 1);
  fail(new Error('The listener was ended.'));
  await other.say('two');
  await until(() => mia.read(own, 'my').texts.length === 2);
});

test('both stores know a comment as one: it stays in its place when the service takes over', async () => {
  await services.control({ tellsMore: true });
  const [mia, nora] = await openFans('both', 'mia', 'nora');
  mia.open();
  await mia.say('one');
  // Kept from the moment of sending, to be compared with what another reader gets from the
  // service.
  const [own] = mia.read().comments;
  const reader = await openFan('hiro', 'mysql', mia.top.idCollection);
  const listed = await reader.find(reader.top, 'one');
  // One text, with one id in both places. Different ids would make two comments of it or move it
  // when the service's list arrives.
  expect([mia.read().texts, mia.read().comments[0]?.id, listed.id]).toEqual([['one'], own?.id, own?.id]);
  expect(await nora.moderate('one', 'hide')).toBe(true);
  for (const mode of ['firebase', 'mysql']) {
    const reader = await openFan('june', mode, mia.top.idCollection);
    const live = reader.open();
    await live.refresh();
    // A list that hasn't been read yet is empty too, so the check below means something only after
    // loading has ended.
    await until(
      () =>
        !reader.device.app.store.get(
          reader.device.app.liveComments({ ...reader.top, order: 'most_recent', source: 'news' }).state,
        ).loading,
    );
    expect(reader.read().texts).toEqual([]);
  }
});

test('a notification finds its comment in either store, or learns that it is gone', async () => {
  const [mia, nora] = await openFans('both', 'mia', 'nora');
  const { loadComment } = mia.device.app;
  await mia.say('one');
  const replies = await mia.below('one');
  await mia.say('two', replies);
  const { id } = await mia.find(mia.top, 'one');
  const reply = await mia.find(replies, 'two');
  const { idCollection } = mia.top;
  const document = { collection: 'newsComments', idCollection } as const;

  const common = { collectionReply: 'newsCommentsReply', source: 'news', localDeep: 0 };
  // A comment on the post itself has depth 0 and the post as its one parent. For the reply further
  // down the depth is 1, and the comment stands before the post.
  const top = { ...common, collection: 'newsComments', idCollection, deep: 0, parents: [idCollection] };
  // Pushes tell the service's own ids.
  const ownIdOf = async (found: RemarkId) => (await mia.device.app.userData.getCommentDetail(found))!.id;
  const [ownId, ownReplyId] = [await ownIdOf(id), await ownIdOf(reply.id)];
  // Asked with the service's own id, it still answers with the `id` that the lists use, so the
  // comment can be found in them.
  expect(await loadComment({ id: ownId })).toMatchObject({ ...top, id, comment: 'one' });
  expect(await loadComment({ id, document })).toMatchObject({ ...top, id, comment: 'one' });
  expect(await loadComment({ id: ownReplyId })).toMatchObject({
    ...common,
    collection: 'newsCommentsReply',
    idCollection: id,
    deep: 1,
    parents: [id, idCollection],
  });

  await nora.moderate('one', 'delete');
  // Gone is told by null, with either kind of id. Offline nobody can know, so that case rejects
  // instead of passing for a deletion.
  expect(await loadComment({ id: ownId })).toBeNull();
  await expect(loadComment({ id, document })).resolves.toBeNull();
  mia.device.setOffline(true);
  await expect(loadComment({ id: ownReplyId })).rejects.toThrow();
});

test('a comment whose answer was lost isn’t posted twice', async () => {
  const [mia] = await openFans('mysql', 'mia');
  // The request really goes out and the comment is stored; just the successful answer gets lost,
  // with the error that `fetch` throws when a connection breaks.
  mia.device.intercept = async (path, send) => {
    const answer = await send();
    if (path.endsWith('/v2/comments') && answer.ok) throw new TypeError('Failed to fetch');
    return answer;
  };
  await expect(mia.say('once')).rejects.toThrow();
  // A comment whose fate is unknown isn't counted, so the repetition below brings the count to 1
  // and not to 2.
  expect(mia.count()).toBeUndefined();
  mia.device.intercept = (_path, send) => send();
  // The same text for the same list has to be recognised as the comment that was already stored.
  await mia.say('once');
  await mia.find(mia.top, 'once');
  expect([mia.read().texts, mia.count()]).toEqual([['once'], 1]);
});

test.each([
  ['nobody', {}, 'NOT_SIGNED_IN'],
  ['somebody muted', { mute: Math.floor(Date.now() / 1000) + 3600 }, 'The user may not write now.'],
])('%s can’t post', async (who, moderation, message) => {
  const [mia] = await openFans('both', 'mia');
  const { store, auth, user } = mia.device.app;
  if (who === 'nobody') store.set(auth.userAuthSelect, null);
  else store.set(user.userPublicSelect, moderation);
  await expect(mia.say('anybody?')).rejects.toThrow(message);
  // The refusal comes before the list is touched: no comment shows up and has to be taken back.
  expect(mia.read().texts).toEqual([]);
});
