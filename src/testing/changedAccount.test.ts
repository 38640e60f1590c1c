/**
 * @jest-environment node
 * @jest-environment-options {"customExportConditions": ["node", "require"]}
 */
import type { RemarkId } from '@/services/talk/ids';
import { timeout } from '@/core/utils/timeout';
import { type Device, devicesForAll } from './devices';
import { FLOWS, loadApp, type FlowName, type Phone, uidOf } from './flows';

const services = devicesForAll();

/** The flows, and what a person changes about themselves and the app. */
const loadSettings = () => ({
  ...loadApp(),
  ...(require('@/account/profile/useUploadPhoto') as typeof import('@/account/profile/useUploadPhoto')),
  ...(require('@/account/useUserUpdateLanguage') as typeof import('@/account/useUserUpdateLanguage')),
  ...(require('@/notifications/state') as typeof import('@/notifications/state')),
  ...(require('@/notifications/useTopic') as typeof import('@/notifications/useTopic')),
  ...(require('@/notifications/topics/accountTopics') as typeof import('@/notifications/topics/accountTopics')),
});
type SettingsPhone = Device<ReturnType<typeof loadSettings>>;

async function signIn(phone: Phone, person: string): Promise<void> {
  const { user } = await phone.signInAs(person);
  phone.app.store.set(phone.app.auth.userAuthSelect, user);
}

test.each<[FlowName, string]>([
  ['a chat message', '/live/api/v2/me/chat-messages'],
  ['a like of a post', '/live/api/v2/likes'],
])('%s never comes from somebody else, who signs in while it is on its way', async (name, path) => {
  const phone = services.createDevice(loadApp);
  await phone.app.config.remoteConfig.setDefaults({ mysql_write_chat: 'mysql', mysql_write_comments: 'mysql' });
  await signIn(phone, 'mia');
  const asked: string[] = [];
  // The promise runs its function at once, so `goOn` is the real one before anybody can call it.
  let goOn = () => {};
  const hasLeft = new Promise<void>((resolve) => (goOn = resolve));
  // Requests to `/auth/` pass at once: June's sign-in is awaited before `goOn` is called, and
  // would wait forever if it were held too. The address is noted after the wait, so a held request
  // counts as asked as soon as it is let go.
  phone.intercept = async (address, send) => {
    if (!address.includes('/auth/')) await hasLeft;
    asked.push(address);
    return send();
  };
  const press = FLOWS[name].press(phone, { name: 'left', id: 17, comment: '' as RemarkId });
  // Giving up is a fair end for the press, so a rejection must not fail the test.
  const over = Promise.allSettled([press]);
  await signIn(phone, 'june');
  goOn();
  await over;
  await timeout(100);
  expect(asked).not.toContain(path);
});

test('who signs in while a message is being answered says no copy of it in the general room', async () => {
  const phone = services.createDevice(loadApp);
  await phone.app.config.remoteConfig.setDefaults({ mysql_write_chat: 'mysql' });
  await signIn(phone, 'mia');
  let posted = 0;
  // Here the service has already taken Mia's message when June signs in, and the app hears of it
  // afterwards. The requests of that sign-in come through here as well, but leave at the check of
  // the address. A second post would be the copy, so the count has to stay at one.
  phone.intercept = async (address, send) => {
    const answer = await send();
    if (!address.endsWith('/me/chat-messages')) return answer;
    posted += 1;
    await signIn(phone, 'june');
    return answer;
  };
  await FLOWS['a chat message'].press(phone, { name: 'answered', id: 18, comment: '' as RemarkId });
  await timeout(100);
  expect(posted).toBe(1);
});

const CHANGES: Record<string, (phone: SettingsPhone) => unknown> = {
  'a star': ({ app }) => app.asked((me) => app.toggleStar(me, '4720')),
  'a name': ({ app }) => app.asked((me) => app.useUserUpdateName().onUserUpdateName(me, 'Mia M.')),
  'a bio': ({ app }) => app.asked((me) => app.useUserUpdateBio().onUserUpdateBio(me, 'Southpaw')),
  'a photo': ({ app }) =>
    app.asked(async (me) => {
      // The second step needs the address that the first one gives, so it can't begin before the
      // upload is answered.
      const { url } = await app.useUploadPhoto().onUploadPhoto(me, 'photo', 'data:image/png;base64,AAAA');
      await app.useUserUpdatePhoto().onUserUpdatePhoto(me, url);
    }),
  'a language': ({ app }) => app.useUserUpdateLanguage().onUserUpdateLanguage('de'),
  'a theme': ({ app }) => app.asked((me) => app.userData.syncDeviceTheme(me, 'purple')),
  'the switch of replies and likes': ({ app }) => {
    const changing = app.useTopicSubscribe().setTopic('comment_replies', false);
    void app.syncReplyPreferences(changing);
    app.syncNotificationPreferences(false, changing);
    return changing;
  },
};

/** All that the services know of an account, and the switch that goes with it. */
async function lookOf({ app, documents }: SettingsPhone, uid: string) {
  const { doc, getDocFromServer, getFirestore } = documents;
  const [publicRecord, privateRecord] = await Promise.all(
    ['usersPublic', 'users'].map(async (store) => (await getDocFromServer(doc(getFirestore(), store, uid))).data()),
  );
  return {
    publicRecord,
    privateRecord,
    device: await app.userData.upsertDevice(),
    preferences: (await app.userData.getDevicePreferences())?.preferences,
    replies: app.store.get(app.topicSelector(app.toOwnTopic('comment_replies', uid))),
  };
}

test.each(Object.keys(CHANGES))('%s whose answer is late changes nothing for the next person', async (name) => {
  // What June has is the same with and without Mia before her.
  const alone = services.createDevice(loadSettings);
  await signIn(alone, 'june');
  const expected = await lookOf(alone, uidOf(alone));

  const phone = services.createDevice(loadSettings);
  await signIn(phone, 'mia');
  // Done before answers are held back, or this line would wait for a `goOn` that comes further
  // down. It is set to true because the switch among the changes sets it to false.
  await phone.app.keepTopic('comment_replies', true);
  let goOn = () => {};
  const hasCome = new Promise<void>((resolve) => (goOn = resolve));
  let asked = 0;
  // Sends first and waits afterwards: the service has made the change for Mia, and just the answer
  // is still on its way.
  phone.intercept = async (_path, send) => {
    asked += 1;
    const answer = await send();
    await hasCome;
    return answer;
  };
  // Not awaited, since it may need an answer that `goOn` lets through later.
  void Promise.allSettled([CHANGES[name]!(phone)]);
  await timeout(50);
  // Answers already caught go on waiting for `hasCome`, while new requests pass, so that June can
  // sign in.
  phone.intercept = (_path, send) => send();
  await signIn(phone, 'june');
  goOn();
  // The choices of notifications are told a little later.
  await timeout(800);
  expect(await lookOf(phone, uidOf(phone))).toEqual(expected);
  // Without a request there was no late answer, and the comparison above would have proved
  // nothing.
  expect(asked).toBeGreaterThan(0);
});
