/**
 * @jest-environment node
 * @jest-environment-options {"customExportConditions": ["node", "require"]}
 */
import type { Comment, CommentsTarget } from '@/services/records';
import { personAt, talk, untilAllSee, untilNewestShow } from '@/testing/crowd';
import { startDevices, until } from '@/testing/devices';

let services: Awaited<ReturnType<typeof startDevices>>;

beforeAll(async () => {
  services = await startDevices();
});
afterAll(() => services.close());
jest.setTimeout(600_000);

const loadApp = () => ({
  store: (require('@/core/store') as typeof import('@/core/store')).store,
  auth: require('@/core/shared/authState') as typeof import('@/core/shared/authState'),
  config: require('@/platform/remoteConfig') as typeof import('@/platform/remoteConfig'),
  appState: require('@/platform/appState') as typeof import('@/platform/appState'),
  keyValue: require('@/platform/keyValue') as typeof import('@/platform/keyValue'),
  comments: require('./thread/liveComments') as typeof import('./thread/liveComments'),
  sending: require('./sending/sendComment') as typeof import('./sending/sendComment'),
  likes: require('@/likes/store/toggleLike') as typeof import('@/likes/store/toggleLike'),
});

const PEOPLE = 5;

/** What was answered to which comment, and who liked it. */
type Said = { answers: Map<string, string[]>; likes: Map<string, Set<string>> };

const isInSight = async () => true;

const toTarget = ({ id, parents }: Comment): CommentsTarget => ({
  collection: 'newsCommentsReply',
  idCollection: id,
  parents,
});

async function openFan(person: string, mode: string, top: CommentsTarget) {
  const device = services.createDevice(loadApp);
  const { store, auth, config, appState, keyValue, comments, sending, likes } = device.app;
  await config.remoteConfig.setDefaults({ mysql_write_comments: mode });
  const { user } = await device.signInAs(person);
  store.set(auth.userAuthSelect, user);
  const outbox = keyValue.createKeyValueStore('outbox');

  const liveOf = (target: CommentsTarget) => comments.liveComments({ ...target, order: 'most_recent', source: 'news' });
  const read = (target = top) => store.get(liveOf(target).state).items;
  const enter = () => liveOf(top).enter(10, isInSight);
  const say = (text: string, target: CommentsTarget) =>
    sending.sendComment({ ...target, source: 'news', title: 'A post', text });
  const viewOf = (target = top) => ({
    name: `${person} below ${target.idCollection}`,
    texts: () => read(target).map(({ comment }) => comment),
    loadOlder: () => liveOf(target).loadOlder(30),
    refresh: () => liveOf(target).refresh(),
  });
  let leave = enter();
  return {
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
    async react(text: string, { answers, likes: liked }: Said): Promise<void> {
      const [newest] = read();
      const turn = Number(text.split(' ')[1]) % 3;
      if (!newest || turn === 0) return say(text, top);
      const { comment, id } = newest;
      await say(text, toTarget(newest));
      answers.set(comment, [...(answers.get(comment) ?? []), text]);
      const likers = liked.get(comment) ?? new Set();
      if (turn === 1 || likers.has(user.uid)) return undefined;
      liked.set(comment, likers.add(user.uid));
      const place = { collection: top.collection, id: top.idCollection, idLike: id, userId: user.uid };
      if (!(await likes.toggleLike(place))) likers.delete(user.uid);
      return undefined;
    },
    viewOf,
    viewBelow(text: string) {
      const target = toTarget(read().find(({ comment }) => comment === text)!);
      liveOf(target).enter(10, isInSight);
      return viewOf(target);
    },
    likesOf: (text: string) => read().find(({ comment }) => comment === text)?.likes,
  };
}

test.each(['firebase', 'mysql', 'both'])(
  'with the write mode "%s" nobody misses a comment, a reply or a like',
  async (mode) => {
    const top: CommentsTarget = { collection: 'newsComments', idCollection: `crowd-${mode}`, parents: [] };
    const fans = await Promise.all(Array.from({ length: PEOPLE }, (_, index) => openFan(personAt(index), mode, top)));
    const said: Said = { answers: new Map(), likes: new Map() };
    const texts = await talk(
      mode,
      fans.map((fan) => ({ ...fan, say: (text: string) => fan.react(text, said) })),
    );

    const late = await openFan('nora', mode, top);
    const isAnswer = new Set([...said.answers.values()].flat());
    const comments = texts.filter((text) => !isAnswer.has(text));
    await untilAllSee(
      comments,
      fans.map((fan) => fan.viewOf()),
    );
    const order = fans[0]!.viewOf().texts();
    await untilNewestShow(order, late.viewOf());
    await untilAllSee(comments, [late.viewOf()]);
    for (const [comment, answers] of said.answers) {
      await untilAllSee(
        answers,
        [...fans, late].map((fan) => fan.viewBelow(comment)),
      );
    }
    for (const [comment, { size }] of said.likes) {
      await late.viewOf().refresh();
      await until(() => late.likesOf(comment) === size);
    }
  },
);
