/**
 * @jest-environment node
 * @jest-environment-options {"customExportConditions": ["node", "require"]}
 */
import { timeout } from '@/core/utils/timeout';
import { startDevices, until, type Device } from './devices';

let services: Awaited<ReturnType<typeof startDevices>>;

beforeAll(async () => {
  services = await startDevices();
});

afterAll(() => services.close());

const loadApp = () => {
  // As the app does at every start.
  require('@/account/upkeep/keptCalls');
  const keyValue = require('@/platform/keyValue') as typeof import('@/platform/keyValue');
  return {
    store: (require('@/core/store') as typeof import('@/core/store')).store,
    auth: require('@/core/shared/authState') as typeof import('@/core/shared/authState'),
    /** What waits for the documents and for the service. */
    queues: ['writes', 'outbox'].map((id) => keyValue.createKeyValueStore(id)),
    config: require('@/platform/remoteConfig') as typeof import('@/platform/remoteConfig'),
    paths: require('@/services/paths') as typeof import('@/services/paths'),
    userData: require('@/services/userData') as typeof import('@/services/userData'),
    chat: require('@/chat/sending/sendMessage') as typeof import('@/chat/sending/sendMessage'),
    comments: require('@/comments/sending/sendComment') as typeof import('@/comments/sending/sendComment'),
  };
};
type Phone = Device<ReturnType<typeof loadApp>>;

const DOMAINS = ['chat', 'comments'];

/** Brings the app in line with who is signed in, as its start does. */
async function start(phone: Phone, mode: string): Promise<Phone> {
  const { store, auth, config } = phone.app;
  await config.remoteConfig.setDefaults(Object.fromEntries(DOMAINS.map((domain) => [`mysql_write_${domain}`, mode])));
  store.set(auth.userAuthSelect, phone.auth.auth().currentUser);
  return phone;
}

async function openPhone(person: string, mode: string): Promise<Phone> {
  const phone = services.createDevice(loadApp);
  await phone.signInAs(person);
  return start(phone, mode);
}

type Flow = {
  /** Fails when the person is told that it failed. */
  run: (phone: Phone, place: string) => Promise<unknown>;
  /** How often each store has it. */
  documents: (phone: Phone, place: string) => Promise<number>;
  service: (phone: Phone, place: string) => Promise<number>;
};

const textsIn = async (phone: Phone, path: string, field: string) => {
  const { collection, getDocs, getFirestore } = phone.documents;
  const { docs } = await getDocs(collection(getFirestore(), path));
  return docs.map((document) => document.data()[field]);
};
const countOf = (texts: unknown[], text: string) => texts.filter((other) => other === text).length;

const COPY = 'its copy in the general room';

const FLOWS: Record<string, Flow> = {
  'a chat message': {
    run: ({ app }, place) => app.chat.sendMessage({ collection: 'chat', idCollection: place, message: place }),
    documents: async (phone, place) => countOf(await textsIn(phone, `chat/${place}/messages`, 'message'), place),
    service: async ({ app }, place) =>
      countOf(
        (await app.userData.listChatMessages(place))!.data.map(({ body }) => body),
        place,
      ),
  },
  [COPY]: {
    run: async () => {},
    documents: async (phone, place) => countOf(await textsIn(phone, 'chat/general/messages', 'message'), place),
    service: async ({ app }, place) =>
      countOf(
        (await app.userData.listChatMessages('general'))!.data.map(({ body }) => body),
        place,
      ),
  },
  'a comment': {
    run: ({ app }, place) =>
      app.comments.sendComment({
        collection: 'comments',
        idCollection: place,
        parents: [],
        source: 'fight',
        title: 'A vs. B',
        text: place,
      }),
    documents: async (phone, place) => countOf(await textsIn(phone, `comments/${place}/comments`, 'comment'), place),
    service: async ({ app }, place) =>
      countOf(
        (await app.userData.listComments({ target_type: 'event', target_id: place }))!.data.map(({ body }) => body),
        place,
      ),
  },
};

/** By then a press has come to an end, or waits for the connection. */
const MOMENT = 1000;

/** Whose presses fail: the person is told so. */
async function press(phone: Phone, place: string, names: string[]): Promise<string[]> {
  const told: string[] = [];
  const runs = names.map((name) => FLOWS[name]!.run(phone, place).catch(() => told.push(name)));
  await Promise.race([Promise.all(runs), timeout(MOMENT)]);
  return told;
}

/**
 * Does everything on a phone whose connection breaks; what the person is told to have failed once more, with a
 * connection. Then the app is closed, and opened again. Gives how often each store has what, in the end.
 */
async function play(mode: string, cut: string): Promise<Record<string, string>> {
  const place = `${mode}-${cut}`;
  const phone = await openPhone('mia', mode);
  if (cut === 'before') phone.setOffline(true);
  if (cut === 'during') {
    phone.loseAnswers();
    phone.intercept = async (path, send) => {
      const answer = await send();
      if (path.includes('/v2/')) throw new TypeError('Failed to fetch');
      return answer;
    };
  }
  const told = await press(phone, place, Object.keys(FLOWS));
  if (told.length) {
    phone.intercept = (_path, send) => send();
    phone.setOffline(false);
    expect(await press(phone, place, told)).toEqual([]);
  }

  const again = await start(phone.restart(), mode);
  await until(() => again.app.queues.every((queue) => queue.getAllKeys().length === 0));
  const reader = await openPhone('hiro', mode);
  const table = Object.entries(FLOWS).map(async ([name, { documents, service }]) => {
    const counts = await Promise.all([documents(reader, place), service(reader, place)]);
    return [name, `${counts.join(' ')}${told.includes(name) ? ', told' : ''}`];
  });
  return Object.fromEntries(await Promise.all(table));
}

/** How often the documents and the service have it; "told" where the first press seemed to fail. */
const EXPECTED: Record<string, Record<string, string>> = {
  firebase: { before: '1 0', during: '1 0', after: '1 0' },
  mysql: { before: '0 1, told', during: '0 1, told', after: '0 1' },
  both: { before: '1 1', during: '1 1', after: '1 1' },
};

test('whatever is shown as done arrives once, whenever the connection breaks and the app is closed', async () => {
  const games = Object.entries(EXPECTED).flatMap(([mode, cuts]) =>
    Object.entries(cuts).map(async ([cut, counts]) => {
      const expected = Object.keys(FLOWS).map((name) => [name, name === COPY ? counts.replace(', told', '') : counts]);
      expect([mode, cut, await play(mode, cut)]).toEqual([mode, cut, Object.fromEntries(expected)]);
    }),
  );
  await Promise.all(games);
});
