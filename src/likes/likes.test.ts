/**
 * @jest-environment node
 * @jest-environment-options {"customExportConditions": ["node", "require"]}
 */
import { devicesForAll, until, type Device } from '@/testing/devices';
import { type Fan, openFan, openFans } from '@/testing/talkers';

const loadApp = () => ({
  ...(require('./state') as typeof import('./state')),
  ...(require('./tellLikes') as typeof import('./tellLikes')),
  ...(require('@/core/shared/authState') as typeof import('@/core/shared/authState')),
  ...(require('./store/listenToLikes') as typeof import('./store/listenToLikes')),
  ...(require('./store/loadLike') as typeof import('./store/loadLike')),
  ...(require('./store/toggleLike') as typeof import('./store/toggleLike')),
  ...(require('@/core/store') as typeof import('@/core/store')),
  ...(require('@/platform/remoteConfig') as typeof import('@/platform/remoteConfig')),
});
type App = ReturnType<typeof loadApp>;

const services = devicesForAll();

type Options = { collection?: string; mode?: string };

/** Somebody with an item on the screen; `listen` as the feed does. */
async function createFan(person: string, idLike: string, { collection = 'news', mode = 'both' }: Options = {}) {
  const device: Device<App> = services.createDevice(loadApp);
  const { getLikeAtom, listenToLikes, loadLike, remoteConfig, store, tellLikes, toggleLike } = device.app;
  await remoteConfig.setDefaults({ mysql_write_comments: mode });
  if (person) await device.signInAs(person);
  else await device.auth.signInAnonymously(device.auth.auth());
  const { currentUser } = device.auth.auth();
  const userId = currentUser!.uid;
  store.set(device.app.userAuthSelect, currentUser);
  const like = { collection, id: '_', userId, idLike };
  return {
    device,
    listen: () => listenToLikes(like),
    load: () => loadLike(like),
    toggle: () => toggleLike(like),
    /** As the service's list does. */
    tell: (count: number) => tellLikes(like, [{ id: idLike, count }]),
    sees: () => store.get(getLikeAtom(like)),
  };
}

test('two people like at the same moment, and see the same number', async () => {
  const [mia, hiro] = await Promise.all([createFan('mia', 'together'), createFan('hiro', 'together')]);
  mia.listen();
  hiro.listen();
  await Promise.all([mia.load(), hiro.load()]);
  expect(await Promise.all([mia.toggle(), hiro.toggle()])).toEqual([true, true]);
  await until(() => mia.sees()?.count === 2 && hiro.sees()?.count === 2);
  expect([mia.sees()?.like, hiro.sees()?.like]).toEqual([true, true]);

  // A second press while the first is under way is none.
  await Promise.all([mia.toggle(), mia.toggle()]);
  await until(() => hiro.sees()?.count === 1);
  expect(mia.sees()).toEqual({ count: 1, like: false });
});

test('a refused like leaves number and mark as they were', async () => {
  // No item has such an id, and the service is out of reach.
  const fan = await createFan('mia', 'no/item');
  fan.listen();
  await fan.load();
  fan.device.intercept = async () => new Response('{}', { status: 500 });
  expect(await fan.toggle()).toBe(false);
  await new Promise((resolve) => setTimeout(resolve, 150));
  expect(fan.sees()).toEqual({ count: 0, like: false });
});

test('a like without a connection shows after a moment and arrives later', async () => {
  const [mia, hiro] = await Promise.all([createFan('mia', 'offline'), createFan('hiro', 'offline')]);
  mia.listen();
  hiro.listen();
  await Promise.all([mia.load(), hiro.load()]);
  mia.device.setOffline(true);
  expect(await mia.toggle()).toBe(true);
  expect([mia.sees(), hiro.sees()?.count]).toEqual([{ count: 1, like: true }, 0]);
  mia.device.setOffline(false);
  await until(() => hiro.sees()?.count === 1);
});

test('the answer to a like gives way to what listeners brought meanwhile', async () => {
  const answers = async (path: string, send: () => Promise<Response>) =>
    path.endsWith('/v2/likes') ? Response.json({ data: { like_count: 99, liked: true } }) : send();
  const [listening, alone] = await Promise.all([createFan('mia', 'answered'), createFan('hiro', 'answered')]);
  listening.listen();
  await Promise.all([listening.load(), alone.load()]);
  listening.device.intercept = answers;
  alone.device.intercept = answers;
  await listening.toggle();
  await until(() => listening.sees()?.count === 1);
  await alone.toggle();
  expect(alone.sees()?.count).toBe(99);
  await until(() => listening.sees()?.count === 2);
});

/** Fans in a room with one message, and how they see its likes. */
async function watchMessage(idCollection: string, fans: Fan[]) {
  const room = { collection: 'chat', idCollection };
  for (const { app } of fans) app.liveRoom(room).enter(30);
  const read = ({ app }: Fan) => app.store.get(app.liveRoom(room).state).items[0];
  await until(() => fans.every((fan) => read(fan) !== undefined));
  const idLike = read(fans[0]!)!.id;
  const likeOf = (fan: Fan) => ({
    collection: 'chat',
    id: idCollection,
    idLike,
    userId: fan.auth.auth().currentUser!.uid,
  });
  for (const fan of fans) fan.app.followLike(likeOf(fan));
  return {
    likeOf,
    sees: (fan: Fan) => fan.app.store.get(fan.app.getLikeAtom(likeOf(fan))),
    /** While the room is read again and again. */
    untilAll: (isSo: (fan: Fan) => boolean) =>
      until(() => {
        for (const { app } of fans) void app.liveRoom(room).refresh();
        return fans.every(isSo);
      }),
  };
}

test('a like that only the service has shows in the chat, once, and to whoever gave it', async () => {
  const [mia, hiro, june] = await openFans(services, 'both', 'mia', 'hiro', 'june');
  await mia.app.config.remoteConfig.setDefaults({ mysql_write_chat: 'mysql' });
  await hiro.app.sendMessage({ collection: 'chat', idCollection: 'liked', message: 'What a round!' });
  const again = await openFan(services, 'mia', 'both');
  const fans = [hiro, june, again];
  const { likeOf, sees, untilAll } = await watchMessage('liked', fans);
  expect(await mia.app.toggleLike(likeOf(mia))).toBe(true);
  await untilAll((fan) => sees(fan)?.count === 1);
  await until(() => sees(again)?.like === true);
  expect(await june.app.toggleLike(likeOf(june))).toBe(true);
  await untilAll((fan) => sees(fan)?.count === 2);
  expect(fans.map((fan) => sees(fan)?.like)).toEqual([false, true, true]);
});

test('a like taken back in the chat is gone for all, before the service hears of it', async () => {
  const [phone, tablet, june] = await openFans(services, 'both', 'mia', 'mia', 'june');
  await phone.app.sendMessage({ collection: 'chat', idCollection: 'taken back', message: 'What a round!' });
  let answer = () => {};
  const isAnswered = new Promise<void>((resolve) => (answer = resolve));
  phone.intercept = async (path, send, method) => {
    if (path.endsWith('/v2/likes') && method === 'DELETE') await isAnswered;
    return send();
  };
  const asked: string[] = [];
  const others = [tablet, june];
  for (const fan of others) {
    fan.intercept = (path, send) => {
      if (path.includes('/likes')) asked.push(path);
      return send();
    };
  }
  const { likeOf, sees, untilAll } = await watchMessage('taken back', others);
  const isTold = (count: number) => (fan: Fan) => fan.app.itemLikes(likeOf(fan)).told === count;

  await phone.app.toggleLike(likeOf(phone));
  await until(() => sees(tablet)?.like === true && sees(june)?.count === 1);
  await untilAll(isTold(1));
  await phone.app.toggleLike(likeOf(phone));
  await until(() => sees(tablet)?.like === false);
  answer();
  await untilAll(isTold(0));
  expect(others.map(sees)).toEqual([
    { count: 0, like: false },
    { count: 0, like: false },
  ]);
  expect(asked).toEqual([]);
});

const COMMENT = '0b5a9c1e-7d34-4f6a-9c55-2f1f7c0d1e2a';

test('a late answer about the likes of a comment gives way to its list', async () => {
  const mia = await createFan('mia', COMMENT, { collection: 'newsComments' });
  mia.tell(1);
  mia.device.intercept = async (path, send) => {
    if (!path.includes('/v2/likes/me')) return send();
    mia.tell(2);
    return Response.json({ data: { like_count: 1, liked: false } });
  };
  await mia.load();
  mia.tell(2);
  expect(mia.sees()).toMatchObject({ count: 2, like: false });
});

test.each<[string, string, string, Options, { nodes: boolean; service: boolean }]>([
  ['a post', 'mia', 'a', {}, { nodes: true, service: true }],
  ['a post, as a visitor', '', 'b', {}, { nodes: true, service: false }],
  ['a post in the documents only', 'mia', 'c', { mode: 'firebase' }, { nodes: true, service: false }],
  ['a post in the service only', 'mia', 'd', { mode: 'mysql' }, { nodes: false, service: true }],
  ['a post in the service only, as a visitor', '', 'e', { mode: 'mysql' }, { nodes: false, service: false }],
  ['a comment of the service', 'mia', COMMENT, { collection: 'newsComments' }, { nodes: false, service: true }],
  [
    'a comment that the service lacks',
    'mia',
    'f',
    { collection: 'newsComments', mode: 'mysql' },
    { nodes: true, service: false },
  ],
])('%s is liked where its likes are kept', async (_what, person, idLike, options, expected) => {
  const fan = await createFan(person, idLike, options);
  await fan.load();
  const asked: string[] = [];
  fan.device.intercept = (path, send) => {
    asked.push(path);
    return send();
  };
  const { get, getDatabase, ref } = fan.device.realtime;
  expect(await fan.toggle()).toBe(expected.nodes || expected.service);
  const counter = await get(ref(getDatabase(), `likes/${options.collection ?? 'news'}/_/${idLike}`));
  expect({ nodes: counter.val() === 1, service: asked.some((path) => path.endsWith('/v2/likes')) }).toEqual(expected);
});
