/**
 * @jest-environment node
 * @jest-environment-options {"customExportConditions": ["node", "require"]}
 */
import type { CommentsTarget } from '@/services/records';
import { personAt, talk, untilAllSee } from '@/testing/crowd';
import { startDevices, until } from '@/testing/devices';

let services: Awaited<ReturnType<typeof startDevices>>;

beforeAll(async () => {
  services = await startDevices();
});
afterAll(() => services.close());
jest.setTimeout(300_000);

const loadApp = () => ({
  store: (require('@/core/store') as typeof import('@/core/store')).store,
  auth: require('@/core/shared/authState') as typeof import('@/core/shared/authState'),
  config: require('@/platform/remoteConfig') as typeof import('@/platform/remoteConfig'),
  appState: require('@/platform/appState') as typeof import('@/platform/appState'),
  comments: require('./thread/liveComments') as typeof import('./thread/liveComments'),
  sending: require('./sending/sendComment') as typeof import('./sending/sendComment'),
});

const PEOPLE = 5;

async function openFan(person: string, mode: string) {
  const device = services.createDevice(loadApp);
  const { store, auth, config, appState, comments, sending } = device.app;
  await config.remoteConfig.setDefaults({ mysql_write_comments: mode });
  store.set(auth.userAuthSelect, (await device.signInAs(person)).user);

  const liveOf = (target: CommentsTarget) => comments.liveComments({ ...target, order: 'most_recent', source: 'news' });
  const enter = (target: CommentsTarget) => liveOf(target).enter(10, async () => true);
  const say = (text: string, target: CommentsTarget) =>
    sending.sendComment({ ...target, source: 'news', title: 'A post', text });
  return {
    say,
    read: (target: CommentsTarget) => store.get(liveOf(target).state).items,
    enter,
    /** Takes part in the talk on several lists. */
    join(targets: CommentsTarget[]) {
      let leaves = targets.map(enter);
      return {
        device,
        emitAppState: appState.emitAppState,
        say: (text: string) => say(text, targets[Number(text.split(' ')[1]) % targets.length]!),
        goElsewhere() {
          for (const leave of leaves) leave();
          return () => {
            leaves = targets.map(enter);
          };
        },
      };
    },
    viewOf: (target: CommentsTarget) => ({
      name: `${person} below ${target.idCollection}`,
      texts: () => store.get(liveOf(target).state).items.map(({ comment }) => comment),
      loadOlder: () => liveOf(target).loadOlder(30),
      refresh: () => liveOf(target).refresh(),
    }),
  };
}

test.each(['firebase', 'mysql', 'both'])(
  'with the write mode "%s" nobody misses a comment or a reply',
  async (mode) => {
    const fans = await Promise.all(Array.from({ length: PEOPLE }, (_, index) => openFan(personAt(index), mode)));
    const top: CommentsTarget = { collection: 'newsComments', idCollection: `crowd-${mode}`, parents: [] };
    const [first] = fans;
    first!.enter(top);
    await first!.say('Who wins?', top);
    // Where the service has it, it is known by the service's id there.
    await until(() => mode === 'firebase' || Boolean(first!.read(top)[0]?.documentId));
    const { id, documentId, parents } = first!.read(top)[0]!;
    const below: CommentsTarget = {
      collection: 'newsCommentsReply',
      idCollection: id,
      documentCollection: documentId,
      parents,
    };

    const texts = await talk(
      mode,
      fans.map((fan) => fan.join([top, below])),
    );
    for (const [index, target] of [top, below].entries()) {
      await untilAllSee(
        texts.filter((text) => Number(text.split(' ')[1]) % 2 === index),
        fans.map((fan) => fan.viewOf(target)),
      );
    }
  },
);
