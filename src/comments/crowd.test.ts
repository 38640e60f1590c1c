/**
 * @jest-environment node
 * @jest-environment-options {"customExportConditions": ["node", "require"]}
 */
import { timeout } from '@/core/utils/timeout';
import type { Comment, CommentsTarget } from '@/services/records';
import { answersTo } from '@/services/talk/ids';
import { personAt, readFurtherUp, talk, toTheFirst, untilAllSee, untilNewestShow } from '@/testing/crowd';
import { devicesForAll } from '@/testing/devices';
import { begin, loadSession } from '@/testing/session';
import type { CommentsSortType } from './state';

/** Few, so that they are let go and read again all the time. */
jest.mock('@/services/talk/liveList/mostKept', () => ({ MOST_KEPT: 50 }));

const services = devicesForAll();
// Ten minutes for a test, as the whole crowd talks and is then compared person by person.
jest.setTimeout(600_000);

/**
 * The modules are required when this is called, so that a device can be given state of its own.
 * `typeof import` brings in just their types and loads nothing.
 */
const loadApp = () => ({
  ...loadSession(),
  appState: require('@/platform/appState') as typeof import('@/platform/appState'),
  keyValue: require('@/platform/keyValue') as typeof import('@/platform/keyValue'),
  comments: require('./thread/liveComments') as typeof import('./thread/liveComments'),
  sending: require('./sending/sendComment') as typeof import('./sending/sendComment'),
  likes: {
    ...(require('@/likes/state') as typeof import('@/likes/state')),
    ...(require('@/likes/store/toggleLike') as typeof import('@/likes/store/toggleLike')),
    ...(require('@/likes/store/followLike') as typeof import('@/likes/store/followLike')),
  },
});

const PEOPLE = 5;
const ORDERS = ['most_recent', 'most_popular'] as const;

/** What was answered to which comment, and who liked it. */
type Said = { answers: Map<string, string[]>; likes: Map<string, Set<string>> };

const isInSight = async () => true;

/**
 * The parents are those of the comment itself, which already lead up to the post.
 */
const toTarget = ({ id, parents }: Comment): CommentsTarget => ({
  collection: 'newsCommentsReply',
  idCollection: answersTo(id),
  parents,
});

async function openFan(person: string, mode: string, top: CommentsTarget) {
  const device = await begin(services.createDevice(loadApp), mode, person);
  const { store, appState, keyValue, comments, sending, likes } = device.app;
  const userId = device.auth.auth().currentUser!.uid;
  const outbox = keyValue.createKeyValueStore('outbox');

  const liveOf = (target: CommentsTarget, order: CommentsSortType = 'most_recent') =>
    comments.liveComments({ ...target, order, source: 'news' });
  const read = (target = top, order?: CommentsSortType) => store.get(liveOf(target, order).state).items;
  const enter = () => {
    // Both orders of the post are entered together, and the returned function leaves both.
    const leaves = ORDERS.map((order) => liveOf(top, order).enter(10, isInSight));
    return () => leaves.forEach((leaveOne) => leaveOne());
  };
  // Remembers which likes were looked up, so that `countOf` starts to follow a like at most once
  // however often the lines are read.
  const followed = new Set<string>();
  /** The likes of a comment, as its row shows them. */
  const countOf = (idLike: string) => {
    const like = { collection: top.collection, id: top.idCollection, idLike, userId };
    if (!followed.has(idLike) && likes.isFollowed(like)) likes.followLike(like);
    followed.add(idLike);
    return store.get(likes.getLikeAtom(like))?.count ?? 0;
  };
  const say = (text: string, target: CommentsTarget) =>
    sending.sendComment({ ...target, source: 'news', title: 'A post', text });
  const viewOf = (target = top) => ({
    name: `${person} below ${target.idCollection}`,
    texts: () => read(target).map(({ comment }) => comment),
    loadOlder() {
      liveOf(target).addReader(toTheFirst);
      return liveOf(target).loadOlder(30);
    },
    refresh: () => liveOf(target).refresh(),
  });
  // Replaced whenever somebody comes back, so that the next `goElsewhere` leaves the lists entered
  // last and not those of the first visit.
  let leave = enter();
  return {
    name: person,
    device,
    emitAppState: appState.emitAppState,
    unsent: () => outbox.getAllKeys().length,
    goElsewhere() {
      leave();
      return () => {
        leave = enter();
      };
    },
    /** Of three people one comments, one answers the newest comment as soon as it is there, and one likes it too. */
    async react(text: string, { answers, likes: liked }: Said): Promise<unknown> {
      // Read before anything is sent, so the answer goes to what this person sees as newest at
      // that moment.
      const [newest] = read();
      // The number in the text decides: 'x 6' gives 0 and becomes a comment, 'x 7' gives 1 and
      // answers, 'x 8' gives 2, answers and likes. As long as there is no comment, everybody
      // comments.
      const turn = Number(text.split(' ')[1]) % 3;
      if (!newest || turn === 0) return say(text, top);
      const { comment, id } = newest;
      await say(text, toTarget(newest));
      // Noted only after the sending has succeeded, so `answers` holds nothing that was refused.
      answers.set(comment, [...(answers.get(comment) ?? []), text]);
      const likers = liked.get(comment) ?? new Set();
      // A second toggle would take the like away again, so whoever likes the comment already stops
      // here.
      if (turn === 1 || likers.has(userId)) return undefined;
      // Entered before the toggle is awaited, so that another reaction of the same person
      // meanwhile doesn't undo it. If the toggle yields false, the entry is taken out again.
      liked.set(comment, likers.add(userId));
      const place = { collection: top.collection, id: top.idCollection, idLike: id, userId };
      if (!(await likes.toggleLike(place))) likers.delete(userId);
      return undefined;
    },
    viewOf,
    readFurtherUp: () =>
      readFurtherUp(person, {
        said: () => read().map(({ comment: text, ...said }) => ({ ...said, text })),
        onChange: (listener) => void store.sub(liveOf(top).state, listener),
        addReader: liveOf(top).addReader,
      }),
    // The comment has to be in this person's list already. Its answers are entered here, since up
    // to now nobody has followed them for this view.
    viewBelow(text: string) {
      const target = toTarget(read().find(({ comment }) => comment === text)!);
      liveOf(target).enter(10, isInSight);
      return viewOf(target);
    },
    look: () => Promise.all(ORDERS.map((order) => liveOf(top, order).refresh())),
    /** The comments with their likes, in an order. */
    lines: (order: CommentsSortType) =>
      read(top, order).map(({ id, comment, likes: count }) => `${comment}: ${count}, ${countOf(id)}`),
  };
}

test.each(['firebase', 'mysql', 'both'])(
  'with the write mode "%s" nobody misses a comment, a reply or a like',
  async (mode) => {
    const top: CommentsTarget = { collection: 'newsComments', idCollection: `crowd-${mode}`, parents: [] };
    const fans = await Promise.all(Array.from({ length: PEOPLE }, (_, index) => openFan(personAt(index), mode, top)));
    // Two of the five read further up while the others talk. Each gets back a function that names
    // what was lost from view, which is called after the talk.
    const places = fans.slice(0, 2).map((fan) => fan.readFurtherUp());
    const said: Said = { answers: new Map(), likes: new Map() };
    const texts = await talk(
      mode,
      fans.map((fan) => ({ ...fan, say: (text: string) => fan.react(text, said) })),
    );

    expect(places.flatMap((lossesOf) => lossesOf())).toEqual([]);

    const late = await openFan('nora', mode, top);
    // `texts` holds the answers too, which don't belong in the list of the post and are taken out
    // for the comparison.
    const isAnswer = new Set([...said.answers.values()].flat());
    const comments = texts.filter((text) => !isAnswer.has(text));
    await untilAllSee(
      comments,
      fans.map((fan) => fan.viewOf()),
    );
    // The first fan's list serves as the measure for the order. That nothing is missing from it
    // has just been checked.
    const order = fans[0]!.viewOf().texts();
    await untilNewestShow(order, late.viewOf());
    await untilAllSee(comments, [late.viewOf()]);
    for (const [comment, answers] of said.answers) {
      await untilAllSee(
        answers,
        [...fans, late].map((fan) => fan.viewBelow(comment)),
      );
    }
    // June joins after everything has been said, so her lists come from a fresh read and not from
    // having followed the talk.
    const everybody = [...fans, late, await openFan('june', mode, top)];
    const recent = order.map((text) => ({ text, likes: said.likes.get(text)?.size ?? 0 }));
    // `toSorted` is stable and leaves `recent` as it is: among equal likes the newer comment stays
    // ahead. Likes of 1, 2, 1 give the order second, first, third.
    const lines = {
      most_recent: recent,
      most_popular: recent.toSorted((one, other) => other.likes - one.likes),
    };
    for (const sort of ORDERS) {
      const expected = lines[sort].map(({ text, likes }) => `${text}: ${likes}, ${likes}`);
      // At least ten lines have to be there and agree with the start of the expected ones. How far
      // somebody has loaded beyond that makes no difference.
      const faults = () =>
        everybody.flatMap((fan) => {
          const seen = fan.lines(sort);
          return seen.length >= 10 && seen.every((line, index) => line === expected[index]) ? [] : [[fan.name, seen]];
        });
      const end = Date.now() + 20_000;
      // Ends at the latest after the time is up, without an error of its own; the comparison that
      // follows then shows who sees what.
      while (faults().length && Date.now() < end) {
        await Promise.all(everybody.map((fan) => fan.look()));
        await timeout(50);
      }
      expect([sort, faults(), expected]).toEqual([sort, [], expected]);
    }
  },
);
