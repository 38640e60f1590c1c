/**
 * @jest-environment node
 * @jest-environment-options {"customExportConditions": ["node", "require"]}
 */
import type { DocumentId } from '@/services/talk/ids';
import { type Device, devicesForAll, until } from './devices';
import { loadApp, uidOf } from './flows';

const services = devicesForAll();

const loadProfile = () => ({
  ...loadApp(),
  ...(require('@/account/state') as typeof import('@/account/state')),
  ...(require('@/likes/tellLikes') as typeof import('@/likes/tellLikes')),
});
type Own = Device<ReturnType<typeof loadProfile>>;

/** A phone and a tablet of the same person. */
async function openTwo(name: string): Promise<[phone: Own, tablet: Own]> {
  // Two devices from the same services, so what one writes to the server can be read by the other.
  const phone = services.createDevice(loadProfile);
  const tablet = services.createDevice(loadProfile);
  const login = [`${name}@mail.example`, 'a long secret'] as const;
  // The account has to exist before the tablet can sign in to it, so these two calls run one after
  // the other.
  await phone.auth.createUserWithEmailAndPassword(phone.auth.auth(), ...login);
  await tablet.auth.signInWithEmailAndPassword(tablet.auth.auth(), ...login);
  // Each store gets the user of its own device's auth. Both have the same uid, which is why the
  // tests can use `uidOf(phone)` for either.
  for (const { app, auth } of [phone, tablet]) app.store.set(app.auth.userAuthSelect, auth.auth().currentUser);
  return [phone, tablet];
}
/**
 * Quiet means that no queue holds a key any more, the sign that the writes kept while offline have
 * been dealt with.
 */
const isQuiet = ({ app }: Own) => app.queues.every((queue) => queue.getAllKeys().length === 0);

// The phone votes offline for `late`, and the tablet votes 'a' in the meantime. Both rows end at {
// a: 1 }: a late 'b' isn't counted beside it, and a late 'a' doesn't make it 2.
test.each([
  ['for something else', 'b', { a: 1 }],
  ['for the same', 'a', { a: 1 }],
])('a fan who has voted elsewhere %s meanwhile votes once', async (name, late, counts) => {
  const [phone, tablet] = await openTwo(`votes-${late}`);
  const id = `poll ${name}`;
  // A rejection is swallowed because the test judges by the database and the kept votes, and the
  // phone's call isn't awaited.
  const voteOn = ({ app }: Own, idVote: string) =>
    app.keepVote({ id, idVoted: 'winner', idVote, userId: uidOf(phone) }).catch(() => {});
  phone.setOffline(true);
  // Not awaited, as the connection comes back only further down. The next check therefore needs
  // the vote to be kept before the call first waits for anything.
  void voteOn(phone, late);
  expect(phone.app.store.get(phone.app.keptVotesState)).toMatchObject([{ idVote: late, isCounted: false }]);
  await voteOn(tablet, 'a');
  phone.setOffline(false);
  await until(() => isQuiet(phone));
  const { get, getDatabase, ref } = tablet.realtime;
  expect((await get(ref(getDatabase(), `quizzes/${id}`))).val()).toEqual({ winner: counts });
  // The kept vote may go a little later than the last queue entry, so its end is waited for
  // instead of checked at once.
  await until(() => phone.app.store.get(phone.app.keptVotesState).length === 0);
});

test.each([
  ['leaves a newer one from another device', 'From the tablet', 'From the tablet'],
  ['arrives where nothing has changed', undefined, 'From the phone'],
])('a text about oneself that was written without a connection %s', async (name, newer, expected) => {
  // Each row gets an account of its own, `bio-newer` or `bio-same`, since an address can be
  // registered only once.
  const [phone, tablet] = await openTwo(`bio-${newer ? 'newer' : 'same'}`);
  const write = ({ app }: Own, bio: string) => app.asked((me) => app.useUserUpdateBio().onUserUpdateBio(me, bio));
  const { doc, getDocFromServer, getFirestore } = tablet.documents;
  // Reads past the local cache, so the comparison is with what the server holds.
  const read = async () => (await getDocFromServer(doc(getFirestore(), 'usersPublic', uidOf(phone)))).data()?.bio;
  await write(phone, 'Old');
  // Both apps know 'Old' as the present text before the connection is cut.
  for (const { app } of [phone, tablet]) app.store.set(app.storedPublicState, { bio: 'Old' });
  phone.setOffline(true);
  void write(phone, 'From the phone');
  // In the first row the server no longer has 'Old' when the phone's text arrives; in the second
  // it still has.
  if (newer) await write(tablet, newer);
  // The app restarts with its write still waiting and goes online only afterwards, so the text has
  // to outlive the restart to arrive. From here on `again` stands for the phone.
  const again = phone.restart();
  again.setOffline(false);
  await until(() => isQuiet(again));
  expect(await read()).toBe(expected);
});

test('the heart of a comment is the same on both devices, and so is what a press does', async () => {
  const [phone, tablet] = await openTwo('hearts');
  const list = { collection: 'comments', id: 'liked-twice' };
  const place = { target_type: 'event', target_id: list.id } as const;
  const { createComment, listComments } = phone.app.userData;
  await createComment({ ...place, body: 'What a round!', firestore_id: 'first' as DocumentId });
  // Likes go by the id that the list returns, not by the `firestore_id` given above.
  const idLike = (await listComments(place))!.data[0]!.id;
  const own = { ...list, idLike, userId: uidOf(phone) };
  const target = { target_type: 'comment', target_id: idLike } as const;
  const sees = ({ app }: Own) => app.store.get(app.getLikeAtom(own));
  /** The list is read again. */
  const tell = async ({ app }: Own) => {
    // Only the count is passed on, not whether this person is part of it. That is why a like from
    // the other device leaves the heart in doubt.
    const { like_count: count } = (await app.userData.getLikeStatus(target))!;
    app.tellLikes(list, [{ id: idLike, count }]);
  };
  await Promise.all([phone, tablet].map(tell));
  expect(sees(tablet)).toEqual({ count: 0, like: false });

  // `toggleLike` resolves to the state that the heart ends in, not to whether the call succeeded.
  expect(await phone.app.toggleLike(own)).toBe(true);
  await tell(tablet);
  expect(sees(tablet)).toEqual({ count: 1, like: false, isDoubtful: true });
  // Pressed before the heart is full: it shall be.
  expect(await tablet.app.toggleLike(own)).toBe(true);
  // The count stays at 1 because the like from the phone was the same person's, and the doubt is
  // gone.
  expect(sees(tablet)).toEqual({ count: 1, like: true });

  // The phone still shows its own like, so this press takes it away. A count of 0 then empties the
  // tablet's full heart too.
  expect(await phone.app.toggleLike(own)).toBe(false);
  await tell(tablet);
  expect(sees(tablet)).toMatchObject({ count: 0, like: false });
});
