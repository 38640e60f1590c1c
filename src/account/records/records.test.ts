/**
 * @jest-environment node
 * @jest-environment-options {"customExportConditions": ["node", "require"]}
 */
import type { UserPublic } from '@/core/shared/userState';
import { devicesForAll, type Device } from '@/testing/devices';

const services = devicesForAll();

/**
 * The app's modules are required inside a function and not imported at the top, so that loading
 * them is left to `createDevice`. The tests with two devices depend on each having a store of its
 * own.
 */
const loadApp = () => ({
  store: (require('@/core/store') as typeof import('@/core/store')).store,
  auth: require('@/core/shared/authState') as typeof import('@/core/shared/authState'),
  user: require('@/core/shared/userState') as typeof import('@/core/shared/userState'),
  paths: require('@/services/paths') as typeof import('@/services/paths'),
  select: (require('../usersPublicSelect') as typeof import('../usersPublicSelect')).usersPublicSelect,
  serverSelect: (require('../usersPublicServerSelect') as typeof import('../usersPublicServerSelect'))
    .usersPublicServerSelect,
  moderateUser: (require('./moderateUser') as typeof import('./moderateUser')).moderateUser,
  complete: (require('./completePublicRecord') as typeof import('./completePublicRecord')).completePublicRecord,
});
type Fan = Device<ReturnType<typeof loadApp>>;

async function openFan(person: string): Promise<Fan> {
  const fan = services.createDevice(loadApp);
  const { user } = await fan.signInAs(person);
  // The user is put into the store by hand, because `completePublicRecord` takes the account's
  // name and photo from there.
  fan.app.store.set(fan.app.auth.userAuthSelect, user);
  return fan;
}

const profileOf = ({ app }: Fan, docId: string) => app.paths.getUserPublicDoc({ docId });
/**
 * Goes straight to the documents and past the app's own code, so a test can prepare older data or
 * play another device.
 */
const write = (fan: Fan, docId: string, data: UserPublic) => fan.documents.updateDoc(profileOf(fan, docId), data);
/**
 * Asks the server, so that nothing remembered on the device can answer instead; undefined means
 * that there is no record.
 */
const stored = async (fan: Fan, docId: string) => (await fan.documents.getDocFromServer(profileOf(fan, docId))).data();

/**
 * Counts from this call on and lets each request through. It takes the fan's one `intercept`, so a
 * test can't combine it with another.
 */
function countReads(fan: Fan): () => number {
  let reads = 0;
  fan.intercept = (path, send) => {
    if (path.endsWith('/firestore/read')) reads += 1;
    return send();
  };
  return () => reads;
}

test('others are read once; the own record is live, and an author without an account is nobody', async () => {
  const fan = await openFan('mia');
  const { store, select, user } = fan.app;
  const reads = countReads(fan);
  const names = async () => [(await store.get(select('hiro'))).name, (await store.get(select('hiro'))).name];
  expect(await names()).toEqual(['Hiro Takemitsuda', 'Hiro Takemitsuda']);
  expect(await store.get(select('api:17'))).toEqual({ name: null, photo: null });
  expect(await store.get(select('nobody'))).toEqual({ name: null, photo: null });
  store.set(user.userPublicSelect, { name: 'Mia of the ring' });
  // Read without `await`: the own record comes straight from the store, while the others have to
  // be waited for.
  expect(store.get(select('mia'))).toMatchObject({ name: 'Mia of the ring' });
  // One read for hiro, although asked for twice, and one for the unknown uid. The `api:` author is
  // answered before a document is asked for, and the own record costs none.
  expect(reads()).toBe(2);
});

test('a name that could not be read comes with the connection', async () => {
  const fan = await openFan('mia');
  fan.setOffline(true);
  // The subscription plays a screen that shows the name, and it begins while there is no
  // connection.
  fan.app.store.sub(fan.app.select('salma'), () => {});
  const name = Promise.resolve(fan.app.store.get(fan.app.select('salma'))).then((record) => record.name);
  // Lets pending work run, so that the read meets the missing connection before it returns.
  await new Promise((resolve) => setTimeout(resolve));
  fan.setOffline(false);
  expect(await name).toBe('Salma Bennarrouch');
});

test('a mute and a ban show at once, also for who had read the record before; nobody else may set them', async () => {
  const [nora, mia] = [await openFan('nora'), await openFan('mia')];
  const { store, select, moderateUser } = nora.app;
  const before = Math.floor(Date.now() / 1000);
  // Loads the record into nora's store beforehand, so the moderation has to replace something
  // already known there.
  await store.get(select('dario'));
  await moderateUser('dario', 'mute', true);
  await moderateUser('dario', 'ban', true);
  // Counting starts after both moderations, because each of them reads the record back. The 0
  // below then shows that the selector is served from the store.
  const reads = countReads(nora);
  const record = await store.get(select('dario'));
  expect([record.name, reads()]).toEqual(['Dario Velluzzine', 0]);
  // Rounding to whole days hides the seconds that the test itself takes: 86,403 / 86,400 gives 1.
  const days = [record.mute, record.ban].map((end) => Math.round((Number(end) - before) / 86_400));
  expect(days[0]).toBe(1);
  // A calendar year from now may contain a leap day.
  expect([365, 366]).toContain(days[1]);

  await moderateUser('dario', 'mute', false);
  // Lifting the mute writes only its own field, so the ban keeps the same end. Reading through mia
  // shows that it reached the server.
  expect(await stored(mia, 'dario')).toMatchObject({ mute: 0, ban: record.ban });
  // mia is no administrator, and the refusal has to reach the caller instead of being swallowed.
  await expect(mia.app.moderateUser('dario', 'ban', false)).rejects.toMatchObject({
    code: 'firestore/permission-denied',
  });
});

test('who decides about a ban sees what another administrator did since the own last press', async () => {
  // The same administrator on two devices: what the tablet does reaches the phone only through the
  // server.
  const [phone, tablet] = [await openFan('nora'), await openFan('nora')];
  const { store, select, serverSelect, moderateUser } = phone.app;
  const isBanned = async (key: string) => Boolean((await store.get(serverSelect({ id: 'pavlo', key }))).ban);
  await moderateUser('pavlo', 'ban', true);
  await tablet.app.moderateUser('pavlo', 'ban', false);
  expect(await isBanned('opened')).toBe(false);
  // The fresh answer has to reach the ordinary selector too, which would otherwise go on showing
  // the phone's own ban.
  expect((await store.get(select('pavlo'))).ban).toBe(0);
  await moderateUser('pavlo', 'ban', true);
  expect(await isBanned('opened')).toBe(true);
  await tablet.app.moderateUser('pavlo', 'ban', false);
  phone.setOffline(true);
  // Offline, the phone can't learn that the tablet has lifted the ban, so the last state it knew
  // stands.
  expect(await isBanned('without a connection')).toBe(true);
  phone.setOffline(false);
});

test('whatever a fan writes into the own record, a ban still shows', async () => {
  const [nora, salma, mia] = [await openFan('nora'), await openFan('salma'), await openFan('mia')];
  await nora.app.moderateUser('salma', 'ban', true);
  // Each value has a type that the record doesn't allow, except the 0 stars, which are valid and
  // must not be dropped for being falsy.
  const hostile = { name: { a: 1 }, photo: 5, bio: ['x'], fanStarsAvailable: 0, votedBoxers: 'all', memberSince: {} };
  const fields = { ...hostile, lockSendChat: 'x', more: 'y'.repeat(10_000) };
  await salma.documents.updateDoc(profileOf(salma, 'salma'), fields);
  const record = await mia.app.store.get(mia.app.select('salma'));
  // `toEqual` fails on additional fields, so the malformed and the unknown ones must all be gone,
  // while the ban set by nora survives.
  expect(record).toEqual({ fanStarsAvailable: 0, ban: expect.any(Number) });
});

/**
 * Passed as `isOutdated`, where false lets the completion go ahead.
 */
const always = () => false;

test('a new user gets a record, an older one what it lacks', async () => {
  const lena = await openFan('lena');
  // Here `isOutdated` says true, so the transaction stops after its read and no record is created.
  await lena.app.complete(profileOf(lena, 'lena'), () => true);
  expect(await stored(lena, 'lena')).toBeUndefined();
  await lena.app.complete(profileOf(lena, 'lena'), always);
  // Creation takes the account as it is, hence the empty photo; completing an older record would
  // skip an empty one.
  const created = { name: 'Lena Frischholt', photo: '', fanStarsAvailable: 3, memberSince: expect.any(String) };
  expect(await stored(lena, 'lena')).toEqual(created);

  // Turns it into an older record by emptying two fields and adding a bio. The completion has to
  // restore the two and leave the bio alone.
  await write(lena, 'lena', { name: null, bio: 'Hi', memberSince: null });
  await lena.app.complete(profileOf(lena, 'lena'), always);
  expect(await stored(lena, 'lena')).toEqual({ ...created, bio: 'Hi' });
});

test('completing a record undoes nothing that is written meanwhile', async () => {
  const [phone, tablet] = [await openFan('june'), await openFan('june')];
  // Without a name in the record, the phone has one to fill in, which is what could overwrite the
  // tablet's.
  await write(tablet, 'june', { name: null });
  let isRenamed = false;
  phone.intercept = async (path, send) => {
    // The tablet's name arrives after the phone has read the record and before its commit. The
    // flag limits this to the first commit, so that the repeated transaction can finish and finds
    // a name already there.
    if (path.endsWith('/commit') && !isRenamed) {
      isRenamed = true;
      await write(tablet, 'june', { name: 'June on the tablet' });
    }
    return send();
  };
  await phone.app.complete(profileOf(phone, 'june'), always);
  // `isRenamed` proves that the phone did try to commit; without it the test could pass with no
  // clash at all.
  expect([isRenamed, (await stored(phone, 'june'))?.name]).toEqual([true, 'June on the tablet']);
});
