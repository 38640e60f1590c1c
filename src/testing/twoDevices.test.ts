/**
 * @jest-environment node
 * @jest-environment-options {"customExportConditions": ["node", "require"]}
 */
import { type Device, devicesForAll, until } from './devices';
import { loadApp, uidOf } from './flows';

const services = devicesForAll();

const loadProfile = () => ({
  ...loadApp(),
  ...(require('@/account/profile/userUpdates') as typeof import('@/account/profile/userUpdates')),
  ...(require('@/account/state') as typeof import('@/account/state')),
  ...(require('@/news/pollVote') as typeof import('@/news/pollVote')),
});
type Own = Device<ReturnType<typeof loadProfile>>;

/** A phone and a tablet of the same person. */
async function openTwo(name: string): Promise<[phone: Own, tablet: Own]> {
  const phone = services.createDevice(loadProfile);
  const tablet = services.createDevice(loadProfile);
  const login = [`${name}@mail.example`, 'a long secret'] as const;
  await phone.auth.createUserWithEmailAndPassword(phone.auth.auth(), ...login);
  await tablet.auth.signInWithEmailAndPassword(tablet.auth.auth(), ...login);
  for (const { app, auth } of [phone, tablet]) app.store.set(app.auth.userAuthSelect, auth.auth().currentUser);
  return [phone, tablet];
}
const isQuiet = ({ app }: Own) => app.queues.every((queue) => queue.getAllKeys().length === 0);

test.each([
  ['for something else', 'b', { a: 1 }],
  ['for the same', 'a', { a: 1 }],
])('a fan who has voted elsewhere %s meanwhile votes once', async (name, late, counts) => {
  const [phone, tablet] = await openTwo(`votes-${late}`);
  const id = `poll ${name}`;
  const voteOn = ({ app }: Own, idVote: string) =>
    app.keepVote({ id, idVoted: 'winner', idVote, userId: uidOf(phone) }).catch(() => {});
  phone.setOffline(true);
  void voteOn(phone, late);
  expect(phone.app.store.get(phone.app.keptVotesState)).toMatchObject([{ idVote: late, isCounted: false }]);
  await voteOn(tablet, 'a');
  phone.setOffline(false);
  await until(() => isQuiet(phone));
  const { get, getDatabase, ref } = tablet.realtime;
  expect((await get(ref(getDatabase(), `quizzes/${id}`))).val()).toEqual({ winner: counts });
  await until(() => phone.app.store.get(phone.app.keptVotesState).length === 0);
});

test.each([
  ['leaves a newer one from another device', 'From the tablet', 'From the tablet'],
  ['arrives where nothing has changed', undefined, 'From the phone'],
])('a text about oneself that was written without a connection %s', async (name, newer, expected) => {
  const [phone, tablet] = await openTwo(`bio-${newer ? 'newer' : 'same'}`);
  const write = ({ app }: Own, bio: string) => app.asked((me) => app.useUserUpdateBio().onUserUpdateBio(me, bio));
  const { doc, getDocFromServer, getFirestore } = tablet.documents;
  const read = async () => (await getDocFromServer(doc(getFirestore(), 'usersPublic', uidOf(phone)))).data()?.bio;
  await write(phone, 'Old');
  for (const { app } of [phone, tablet]) app.store.set(app.storedPublicState, { bio: 'Old' });
  phone.setOffline(true);
  void write(phone, 'From the phone');
  if (newer) await write(tablet, newer);
  const again = phone.restart();
  again.setOffline(false);
  await until(() => isQuiet(again));
  expect(await read()).toBe(expected);
});
