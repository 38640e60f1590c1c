/**
 * @jest-environment node
 * @jest-environment-options {"customExportConditions": ["node", "require"]}
 */
import { devicesForAll, until, type Device } from '@/testing/devices';

const services = devicesForAll();

type Seen = { texts: unknown[]; pending: number; fromCache: boolean };

/** Follows a chat room; every snapshot as the texts of its messages, oldest first. */
function followRoom({ documents }: Device, room: string): Seen[] {
  const { collection, getFirestore, onSnapshot, orderBy, query } = documents;
  const seen: Seen[] = [];
  onSnapshot(query(collection(getFirestore(), 'chat', room, 'messages'), orderBy('created_at')), (snapshot) => {
    seen.push({
      texts: snapshot.docs.map((found) => found.data().message),
      pending: snapshot.docs.filter(({ metadata }) => metadata.hasPendingWrites).length,
      fromCache: snapshot.metadata.fromCache,
    });
  });
  return seen;
}

let sent = 0;
function say({ auth, documents }: Device, room: string, message: string): Promise<void> {
  const { collection, doc, getFirestore, setDoc } = documents;
  const uid = auth.auth().currentUser?.uid;
  return setDoc(doc(collection(getFirestore(), 'chat', room, 'messages')), { uid, created_at: (sent += 1), message });
}

function like({ auth, realtime }: Device, id: string, isLiked: boolean): Promise<void> {
  const { getDatabase, increment, ref, update } = realtime;
  return update(ref(getDatabase()), {
    [`likes/news/_/${id}`]: increment(isLiked ? 1 : -1),
    [`users/${auth.auth().currentUser?.uid}/likes/news/_/${id}`]: isLiked,
  });
}

/** What became of a promise so far. */
function fateOf(promise: Promise<unknown>): { is: string } {
  const fate = { is: 'open' };
  promise.then(
    () => (fate.is = 'done'),
    (error: { code?: string }) => (fate.is = String(error.code)),
  );
  return fate;
}

test('without a connection writes are kept, shown and sent later, also by the next run of the app', async () => {
  const reader = services.createDevice();
  const read = followRoom(reader, 'offline');
  const fan = services.createDevice();
  await fan.signInAs('mia');
  const seen = followRoom(fan, 'offline');
  await say(fan, 'offline', 'one');
  await until(() => read.at(-1)?.texts.length === 1);

  fan.setOffline(true);
  const fates = ['two', 'three'].map((text) => fateOf(say(fan, 'offline', text)));
  const { getFirestore, runTransaction, doc, getDoc, getDocs, collection } = fan.documents;
  expect(seen.at(-1)).toMatchObject({ texts: ['one', 'two', 'three'], pending: 2 });
  const transaction = runTransaction(getFirestore(), (run) => run.get(doc(getFirestore(), 'usersPublic', 'mia')));
  await expect(transaction).rejects.toMatchObject({ code: 'firestore/unavailable' });
  await expect(getDoc(doc(getFirestore(), 'usersPublic', 'tom'))).rejects.toMatchObject({
    code: 'firestore/unavailable',
  });
  expect((await getDocs(collection(getFirestore(), 'chat/unknown/messages'))).metadata.fromCache).toBe(true);
  expect(fates.map(({ is }) => is)).toEqual(['open', 'open']);

  const next = fan.restart();
  next.setOffline(true);
  const kept = followRoom(next, 'offline');
  await until(() => kept.length > 0);
  expect(kept).toEqual([{ texts: ['one', 'two', 'three'], pending: 2, fromCache: true }]);
  const later = say(next, 'offline', 'four');
  next.setOffline(false);
  await later;
  await until(() => read.at(-1)?.texts.length === 4);
  expect(read.at(-1)?.texts).toEqual(['one', 'two', 'three', 'four']);
});

test('realtime nodes without a connection: the last value known, with the own writes on top', async () => {
  const [fan, other] = [services.createDevice(), services.createDevice()];
  await Promise.all([fan.signInAs('mia'), other.signInAs('hiro')]);
  const follow = ({ realtime }: Device) => {
    const values: unknown[] = [];
    realtime.onValue(realtime.ref(realtime.getDatabase(), 'likes/news/_/offline'), (value) => values.push(value.val()));
    return values;
  };
  const values = follow(fan);
  await like(other, 'offline', true);
  await until(() => values.at(-1) === 1);
  fan.setOffline(true);
  const fate = fateOf(like(fan, 'offline', true));
  expect(values.at(-1)).toBe(2);

  const next = fan.restart();
  next.setOffline(true);
  const again = follow(next);
  const { get, getDatabase, ref } = next.realtime;
  expect((await get(ref(getDatabase(), 'likes/news/_/offline'))).val()).toBe(2);
  expect([again, fate.is]).toEqual([[2], 'open']);
  await like(other, 'offline', false);
  next.setOffline(false);
  await until(() => again.at(-1) === 1);
  const seen = follow(other);
  await until(() => seen.at(-1) === 1);
});

test('a write whose answer got lost counts once', async () => {
  const fan = services.createDevice();
  await fan.signInAs('june');
  const { getDatabase, onValue, ref } = fan.realtime;
  const values: unknown[] = [];
  onValue(ref(getDatabase(), 'likes/news/_/lost'), (value) => values.push(value.val()));
  await until(() => values.length === 1);
  fan.loseAnswers();
  await like(fan, 'lost', true);
  expect(values).toEqual([null, 1]);

  const { doc, getFirestore, runTransaction } = fan.documents;
  const profile = doc(getFirestore(), 'usersPublic', 'june');
  let runs = 0;
  let isLost = false;
  fan.intercept = async (path, send) => {
    const answer = await send();
    if (!path.endsWith('/commit') || isLost) return answer;
    isLost = true;
    throw new TypeError('Failed to fetch');
  };
  await runTransaction(getFirestore(), async (transaction) => {
    await transaction.get(profile);
    runs += 1;
    transaction.update(profile, { bio: 'Once' });
  });
  expect([runs, isLost]).toEqual([1, true]);
});

test('writes are sent as the account that made them, or not at all', async () => {
  const reader = services.createDevice();
  const read = followRoom(reader, 'accounts');
  const phone = services.createDevice();
  await phone.signInAs('mia');
  phone.setOffline(true);
  const fate = fateOf(say(phone, 'accounts', 'from Mia'));
  await phone.auth.signOut(phone.auth.auth());
  phone.setOffline(false);
  await phone.signInAs('hiro');
  const seen = followRoom(phone, 'accounts');
  await say(phone, 'accounts', 'from Hiro');
  expect([seen.at(-1)?.texts, fate.is]).toEqual([['from Hiro'], 'open']);
  await phone.signInAs('mia');
  await until(() => read.at(-1)?.texts.length === 2);
  await until(() => fate.is === 'done');
});

test('a refused write is dropped and holds up no other', async () => {
  const fan = services.createDevice();
  await fan.signInAs('hiro');
  const seen = followRoom(fan, 'refused');
  await until(() => seen.length === 1);
  fan.setOffline(true);
  const fates = ['', 'fine'].map((text) => fateOf(say(fan, 'refused', text)));
  expect(seen.at(-1)?.texts).toEqual(['', 'fine']);
  fan.setOffline(false);
  await until(() => fates.every(({ is }) => is !== 'open'));
  expect(fates.map(({ is }) => is)).toEqual(['firestore/permission-denied', 'done']);
  expect(seen.at(-1)?.texts).toEqual(['fine']);
  expect(() => say(fan, 'refused', undefined as unknown as string)).toThrow('undefined');
});

test('who wants to know hears that the server confirms what was known', async () => {
  const fan = services.createDevice();
  await fan.signInAs('mia');
  const { collection, getFirestore, onSnapshot } = fan.documents;
  const seen: string[] = [];
  onSnapshot(
    collection(getFirestore(), 'chat', 'times', 'messages'),
    { includeMetadataChanges: true },
    ({ docs, metadata }) =>
      seen.push([metadata.fromCache, ...docs.map((found) => found.metadata.hasPendingWrites)].join()),
  );
  await until(() => seen.length > 0);
  await say(fan, 'times', 'one');
  await until(() => seen.length > 2);
  fan.setOffline(true);
  await until(() => seen.length > 3);
  expect(seen).toEqual(['false', 'false,true', 'false,false', 'true,false']);
});

test('a listener that throws harms nobody else', async () => {
  const reported = jest.spyOn(console, 'error').mockImplementation(() => {});
  const fan = services.createDevice();
  const { auth, documents, realtime } = fan;
  const fault = () => {
    throw new Error('a fault of the app');
  };
  auth.onAuthStateChanged(auth.auth(), fault);
  documents.onSnapshot(documents.collection(documents.getFirestore(), 'chat/faults/messages'), fault);
  realtime.onValue(realtime.ref(realtime.getDatabase(), 'likes/news'), fault);
  const seen = followRoom(fan, 'faults');
  await fan.signInAs('hiro');
  await say(fan, 'faults', 'still here');
  await until(() => seen.at(-1)?.texts.length === 1);
  expect(reported).toHaveBeenCalledWith(new Error('a fault of the app'));
  reported.mockRestore();
});

test('an answer that fails while reconnecting ends no listener', async () => {
  const fan = services.createDevice();
  await fan.signInAs('hiro');
  const { doc, getFirestore, onSnapshot, updateDoc } = fan.documents;
  const own = doc(getFirestore(), 'users', 'hiro');
  const heard: unknown[] = [];
  const failed = jest.fn();
  onSnapshot(own, (snapshot) => heard.push(snapshot.data()?.note), failed);
  await until(() => heard.length === 1);

  // By now the token needs a new one, which fails at first.
  const now = Date.now();
  const clock = jest.spyOn(Date, 'now').mockImplementation(() => now + 58 * 60_000);
  let refused = 0;
  fan.intercept = async (path, send) => {
    if (!path.endsWith('/auth/token') || refused === 2) return send();
    refused += 1;
    return new Response('Bad gateway', { status: 502 });
  };
  fan.setOffline(true);
  fan.setOffline(false);
  await updateDoc(own, { note: 'back' });
  await until(() => heard.at(-1) === 'back');
  clock.mockRestore();
  expect([refused, failed.mock.calls]).toEqual([2, []]);
});

test('what is confirmed while its absence is being answered is there all the same', async () => {
  const phone = services.createDevice();
  await phone.signInAs('mia');
  const { doc, getDoc, getFirestore, setDoc } = phone.documents;
  const message = doc(getFirestore(), 'chat/tunnel/messages/late');
  let isHeld = false;
  phone.intercept = async (path, send) => {
    const answer = await send();
    if (!path.endsWith('firestore/read') || isHeld) return answer;
    isHeld = true;
    await setDoc(message, { uid: 'mia', created_at: Date.now(), message: 'Hello!' });
    return answer;
  };
  expect((await getDoc(message)).exists()).toBe(true);
  expect(isHeld).toBe(true);
});
