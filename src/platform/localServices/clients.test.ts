/**
 * @jest-environment node
 * @jest-environment-options {"customExportConditions": ["node", "require"]}
 */
import { startDevices, until } from '@/testing/devices';

let services: Awaited<ReturnType<typeof startDevices>>;
const stops: (() => void)[] = [];

beforeAll(async () => {
  services = await startDevices();
});

afterAll(async () => {
  for (const stop of stops) stop();
  await services.close();
});

test('a message shows at once for its author and then for everybody else', async () => {
  const [author, reader] = [services.createDevice(), services.createDevice()];
  const { user } = await author.signInAs('mia');
  await reader.auth.signInAnonymously(reader.auth.auth());

  type Seen = { text: unknown; isPending: boolean }[][];
  const seen: { author: Seen; reader: Seen } = { author: [], reader: [] };
  for (const [name, { documents }] of [['author', author] as const, ['reader', reader] as const]) {
    const { collection, getFirestore, limit, onSnapshot, orderBy, query } = documents;
    const room = collection(getFirestore(), 'chat', 'test', 'messages');
    const stop = onSnapshot(query(room, orderBy('created_at', 'desc'), limit(2)), ({ docs, metadata }) => {
      seen[name].push(docs.map((found) => ({ text: found.data().message, isPending: metadata.hasPendingWrites })));
    });
    stops.push(stop);
  }
  await until(() => seen.author.length === 1 && seen.reader.length === 1);
  expect(seen).toEqual({ author: [[]], reader: [[]] });

  const { collection, doc, getFirestore, setDoc } = author.documents;
  const message = doc(collection(getFirestore(), 'chat/test/messages'));
  const writing = setDoc(message, { uid: user.uid, created_at: 5, message: 'Hello' });
  expect(seen.author[1]).toEqual([{ text: 'Hello', isPending: true }]);
  await writing;
  await until(() => seen.reader.length === 2);
  expect(seen.reader[1]).toEqual([{ text: 'Hello', isPending: false }]);

  // A refused write is taken back.
  const foreign = setDoc(doc(collection(getFirestore(), 'chat/test/messages')), {
    uid: 'rex',
    created_at: 6,
    message: 'Me',
  });
  expect(seen.author.at(-1)?.map(({ text }) => text)).toEqual(['Me', 'Hello']);
  await expect(foreign).rejects.toMatchObject({ code: 'firestore/permission-denied' });
  expect(seen.author.at(-1)?.map(({ text }) => text)).toEqual(['Hello']);
});

test('a like moves its counter once, whoever looks', async () => {
  const [fan, other] = [services.createDevice(), services.createDevice()];
  const { user } = await fan.signInAs('hiro');
  const { getDatabase, increment, onValue, ref, set, update } = fan.realtime;
  const shown: unknown[] = [];
  const added: string[] = [];
  const changed: string[] = [];
  const likes = 'likes/news/test';
  stops.push(
    onValue(ref(getDatabase(), `${likes}/post`), (value) => shown.push(value.val())),
    other.realtime.onChildAdded(other.realtime.ref(other.realtime.getDatabase(), likes), ({ key }) =>
      added.push(String(key)),
    ),
    other.realtime.onChildChanged(other.realtime.ref(other.realtime.getDatabase(), likes), ({ key }) =>
      changed.push(String(key)),
    ),
  );
  await until(() => shown.length === 1);

  const like = (liked: boolean) =>
    update(ref(getDatabase()), {
      [`${likes}/post`]: increment(liked ? 1 : -1),
      [`users/${user.uid}/likes/news/test/post`]: liked,
    });
  const writing = like(true);
  expect(shown).toEqual([null, 1]);
  await writing;
  await until(() => added.length === 1);
  await like(false);
  await until(() => changed.length === 1);
  expect(shown).toEqual([null, 1, 0]);
  expect({ added, changed }).toEqual({ added: ['post'], changed: ['post'] });

  // The counter alone, or a second like, is refused.
  await expect(set(ref(getDatabase(), `${likes}/post`), increment(1))).rejects.toMatchObject({
    code: 'database/permission-denied',
  });
  await like(true);
  await expect(like(true)).rejects.toMatchObject({ code: 'database/permission-denied' });
});

test('a listener to the own data outlives the token that opened it', async () => {
  const { realtime, signInAs } = services.createDevice();
  const { user } = await signInAs('june');
  const { getDatabase, increment, onValue, ref, update } = realtime;
  const flag = `users/${user.uid}/likes/news/test/later`;
  const heard: unknown[] = [];
  stops.push(
    onValue(
      ref(getDatabase(), flag),
      (value) => heard.push(value.val()),
      (error) => heard.push(error),
    ),
  );
  await until(() => heard.length === 1);
  const now = Date.now();
  const clock = jest.spyOn(Date, 'now').mockImplementation(() => now + 2 * 3_600_000);
  await update(ref(getDatabase()), { 'likes/news/test/later': increment(1), [flag]: true });
  await update(ref(getDatabase()), { 'likes/news/test/later': increment(-1), [flag]: false });
  await until(() => heard.length === 3);
  clock.mockRestore();
  expect(heard).toEqual([null, true, false]);
});

test('a transaction runs again when its document changed meanwhile', async () => {
  const fan = services.createDevice();
  const { user } = await fan.signInAs('salma');
  const { doc, getDoc, getFirestore, runTransaction, updateDoc } = fan.documents;
  const profile = doc(getFirestore(), 'usersPublic', user.uid);
  let runs = 0;
  await runTransaction(getFirestore(), async (transaction) => {
    const { lockSendChat } = (await transaction.get(profile)).data() ?? {};
    runs += 1;
    if (runs === 1) await updateDoc(profile, { lockSendChat: 9 });
    transaction.update(profile, { lockSendChat: Number(lockSendChat) - 1 });
  });
  expect(runs).toBe(2);
  expect((await getDoc(profile)).data()?.lockSendChat).toBe(8);
});

test('accounts: the user is told in order, and a deleted one is found out', async () => {
  const { auth, documents, signInAs } = services.createDevice();
  const users: (string | null)[] = [];
  stops.push(
    auth.onAuthStateChanged(auth.auth(), (user) => users.push(user && (user.isAnonymous ? 'anonymous' : user.uid))),
  );
  await until(() => users.length === 1);
  const { user: visitor } = await auth.signInAnonymously(auth.auth());
  await visitor.delete();
  const { user } = await signInAs('lena');
  await until(() => users.length === 4);
  expect(users).toEqual([null, 'anonymous', null, 'lena']);

  // Another person's documents end a listener with an error.
  const refused = new Promise((resolve) => {
    documents.onSnapshot(documents.doc(documents.getFirestore(), 'users', 'mia'), () => {}, resolve);
  });
  await expect(refused).resolves.toMatchObject({ code: 'firestore/permission-denied' });

  const email = 'new@mail.example';
  const created = await auth.createUserWithEmailAndPassword(auth.auth(), email, 'a long secret');
  await expect(auth.createUserWithEmailAndPassword(auth.auth(), email, 'another')).rejects.toMatchObject({
    code: 'auth/email-already-in-use',
  });
  await services.control({ disable: { person: created.user.uid, isDisabled: true } });
  await expect(created.user.getIdToken(true)).rejects.toMatchObject({ code: 'auth/user-disabled' });
  await expect(user.getIdToken()).rejects.toMatchObject({ code: 'auth/user-token-expired' });
});

test('a push reaches the app as a test wants it', async () => {
  const { messaging } = services.createDevice();
  const heard: unknown[] = [];
  const service = messaging.getMessaging();
  stops.push(
    messaging.onMessage(service, ({ messageId }) => heard.push(['foreground', messageId])),
    messaging.onNotificationOpenedApp(service, ({ messageId }) => heard.push(['opened', messageId])),
  );
  messaging.setBackgroundMessageHandler(service, async ({ messageId }) => heard.push(['background', messageId]));
  await messaging.subscribeToTopic(service, 'breaking_news');
  const push = (arrival: string) =>
    services.control({ push: { arrival, topic: 'breaking_news', message: { messageId: arrival } } });
  let received = 0;
  await until(() => {
    void push('launch').then((answer) => (received = (answer as { received: number }).received));
    return received > 0;
  });
  for (const arrival of ['foreground', 'background', 'opened']) await push(arrival);
  // What starts the app came in the background before; it may have been sent more than once.
  const launched = JSON.stringify(['background', 'launch']);
  const others = () => heard.filter((item) => JSON.stringify(item) !== launched);
  await until(() => others().length === 3);
  expect(others()).toEqual(['foreground', 'background', 'opened'].map((arrival) => [arrival, arrival]));
  expect(heard.length).toBeGreaterThan(3);
  await expect(messaging.getInitialNotification(service)).resolves.toEqual({ messageId: 'launch' });
  await expect(messaging.getInitialNotification(service)).resolves.toBeNull();

  await services.control({ failTokens: true });
  await expect(messaging.getToken(service)).rejects.toThrow('messaging/unknown');
  await services.control({ failTokens: false });
});
