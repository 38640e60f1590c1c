/**
 * @jest-environment node
 * @jest-environment-options {"customExportConditions": ["node", "require"]}
 */
import { answerPatience } from '@/core/times';
import { timeout } from '@/core/utils/timeout';
import type { DocumentId, RemarkId } from '@/services/talk/ids';
import { devicesForAll, until } from './devices';
import { type Flow, type FlowName, FLOWS, loadApp, type Phone, type Place, scorecardOf, uidOf } from './flows';
import { begin } from './session';

/** Longer than an answer is waited for. */
const SLOW = answerPatience + 1000;

const services = devicesForAll();

const flows = Object.entries<Flow>(FLOWS) as [FlowName, Flow][];

/** Without a connection a press has come to an end by then, or waits for one. */
const MOMENT = 3000;

/** Whose presses fail: the person is told so. */
async function press(phone: Phone, place: Place, names: FlowName[], isOffline = false): Promise<FlowName[]> {
  const told: FlowName[] = [];
  const presses = names.map(async (name) => {
    try {
      await FLOWS[name].press(phone, place);
    } catch {
      told.push(name);
    }
  });
  await Promise.race([Promise.all(presses), ...(isOffline ? [timeout(MOMENT)] : [])]);
  return told;
}

/** Gives the place a comment, where the write mode puts comments. */
async function prepare(phone: Phone, name: string, mode: string, id: number): Promise<Place> {
  const body = 'What a round!';
  const firestore_id = `first-${id}` as DocumentId;
  if (mode === 'firebase') {
    const { doc, getFirestore, setDoc } = phone.documents;
    const fields = { uid: uidOf(phone), created_at: Date.now(), comment: body, parents: [name], likes: 0 };
    await setDoc(doc(getFirestore(), `comments/${name}/comments/${firestore_id}`), fields);
    return { name, id, comment: firestore_id };
  }
  const comment = { target_type: 'event', target_id: name, body, firestore_id } as const;
  const { createComment, listComments } = phone.app.userData;
  await createComment(comment);
  const [saved] = (await listComments({ target_type: 'event', target_id: name }))?.data ?? [];
  return { name, id, comment: saved!.id };
}

let places = 0;

const LOGIN_PAGE = '<!doctype html><p>Log in to the hotel network';

/** What becomes of the user-data service's answers. */
const TROUBLES: Record<string, Phone['intercept']> = {
  async slow(_path, send) {
    const answer = await send();
    await timeout(SLOW);
    return answer;
  },
  async during(_path, send) {
    await send();
    throw new TypeError('Failed to fetch');
  },
  async broken(_path, send) {
    const answer = await send();
    const text = await answer.clone().text();
    return text ? new Response(text.slice(0, text.length / 2), answer) : answer;
  },
  login: async () => new Response(LOGIN_PAGE),
};

/**
 * Does everything on a phone whose connection breaks; what the person is told to have failed once more, with a
 * connection. Then the app is closed, and opened again. Gives how often each store has what, in the end.
 */
async function play(phone: Phone, mode: string, cut: string): Promise<Record<string, string>> {
  const { auth, createUserWithEmailAndPassword } = phone.auth;
  await createUserWithEmailAndPassword(auth(), `${mode}-${cut}@mail.example`, 'a long secret');
  await begin(phone, mode);
  const place = await prepare(phone, `${mode}-${cut}`, mode, 700 + (places += 1));
  await Promise.all(flows.map(([, { open }]) => open?.(phone, place)));

  if (cut === 'before') phone.setOffline(true);
  if (cut === 'during') phone.loseAnswers();
  const trouble = TROUBLES[cut];
  if (trouble) phone.intercept = (path, send) => (path.includes('/v2/') ? trouble(path, send) : send());
  const names = flows.map(([name]) => name);
  const told = await press(phone, place, names, cut === 'before');
  if (told.length) {
    phone.intercept = (_path, send) => send();
    phone.setOffline(false);
    expect(await press(phone, place, told)).toEqual([]);
  }

  const again = await begin(phone.restart(), mode);
  await until(() => again.app.queues.every((queue) => queue.getAllKeys().length === 0));
  const table = flows.map(async ([name, { documents, service }]) => {
    const counts = await Promise.all([documents?.(again, place) ?? '-', service?.(again, place) ?? '-']);
    return [name, `${counts.join(' ')}${told.includes(name) ? ', told' : ''}`];
  });
  return Object.fromEntries(await Promise.all(table));
}

const TOLD = ', told before during broken login';

/**
 * How often it is in the documents and at the service, in the write modes "firebase", "mysql" and "both", and with
 * which cuts the person is told that it failed, and presses again.
 */
const EXPECTED: Record<FlowName, [string, string, string]> = {
  'a chat message': ['1 0', `0 1${TOLD}`, '1 1'],
  'its copy in the general room': ['1 0', '0 1', '1 1'],
  'a comment': ['1 0', `0 1${TOLD}`, '1 1'],
  'a reply': ['1 0', `0 1${TOLD}`, '1 1'],
  // The service counts the likes of both.
  'a like of a post': ['1 1', `0 1${TOLD}`, '1 1'],
  'a like of a comment': ['1 0', `0 1${TOLD}`, '0 1'],
  'a follow': ['- 0', '- 1', '- 1'],
  'a notification choice': ['- 0', '- 1', '- 1'],
  'whether replies are wanted': ['1 -', '0 -', '1 -'],
  'the look of the app': ['- 0', '- 1', '- 1'],
  'a scorecard': ['1 0', `0 1${TOLD}`, '1 1'],
  // The service answers it with nothing, which can't break off.
  'a survey': ['1 0', '0 1, told before during login', '1 1'],
  'a text about oneself': ['1 -', '1 -', '1 -'],
  'a vote': ['1 -', '1 -', '1 -'],
  // A transaction, whatever the write mode; it repeats itself when an answer is lost.
  'a star': ['1 -, told before', '1 -, told before', '1 -, told before'],
};

test('whatever is shown as done arrives once, whatever becomes of the connection and its answers', async () => {
  // An answer without content can't break off.
  await services.control({ tellsMore: true });
  const games = ['firebase', 'mysql', 'both'].flatMap((mode, column) =>
    ['before', 'after', ...Object.keys(TROUBLES)].map((cut) => ({
      phone: services.createDevice(loadApp),
      mode,
      column,
      cut,
    })),
  );
  // No answer waits while an app loads.
  await Promise.all(
    games.map(async ({ phone, mode, column, cut }) => {
      const expected = flows.map(([name]) => {
        const [counts, toldWith] = EXPECTED[name][column]!.split(', told ');
        return [name, `${counts}${toldWith?.includes(cut) ? ', told' : ''}`];
      });
      expect([mode, cut, await play(phone, mode, cut)]).toEqual([mode, cut, Object.fromEntries(expected)]);
    }),
  );
});

test('a message that was on its way when the app was closed arrives, and so does its copy', async () => {
  const phone = services.createDevice(loadApp);
  await phone.auth.createUserWithEmailAndPassword(phone.auth.auth(), 'closed@mail.example', 'a long secret');
  await begin(phone, 'mysql');
  const place = { name: 'closed', id: 700, comment: '' as RemarkId };
  let isUnderWay = false;
  phone.intercept = (path, send) => {
    if (!path.endsWith('/me/chat-messages')) return send();
    isUnderWay = true;
    return new Promise(() => {});
  };
  void press(phone, place, ['a chat message']);
  await until(() => isUnderWay);

  const again = await begin(phone.restart(), 'mysql');
  await until(() => again.app.queues.every((queue) => queue.getAllKeys().length === 0));
  const places = [FLOWS['a chat message'], FLOWS['its copy in the general room']];
  expect(await Promise.all(places.map(({ service }) => service(again, place)))).toEqual([1, 1]);
});

test.each(['firebase', 'both'])(
  'two devices that were offline agree on the later change of each (%s)',
  async (mode) => {
    const phone = services.createDevice(loadApp);
    const login = [`two-${mode}@mail.example`, 'a long secret'] as const;
    await phone.auth.createUserWithEmailAndPassword(phone.auth.auth(), ...login);
    const tablet = services.createDevice(loadApp);
    await tablet.auth.signInWithEmailAndPassword(tablet.auth.auth(), ...login);
    const both = [await begin(phone, mode), await begin(tablet, mode)];

    const [early, late, gone] = [801, 802, 803];
    const save = (device: Phone, event: number, rounds: number) =>
      device.app.saveUserScorecard(uidOf(device), scorecardOf(event, rounds));
    expect(await save(phone, gone, 1)).toBe('stored');
    for (const device of both) {
      await device.app.userData.upsertDevice();
      device.setOffline(true);
    }
    for (const [device, event, rounds] of [
      [phone, early, 3],
      [phone, gone, 2],
      [tablet, early, 12],
      [tablet, late, 3],
      [phone, late, 12],
    ] as const) {
      void save(device, event, rounds);
      await timeout(2);
    }
    for (const [device, theme, event] of [
      [phone, 'purple', 7],
      [tablet, 'blue', 8],
    ] as const) {
      await device.app.asked((me) => device.app.userData.syncDeviceTheme(me, theme));
      await device.app.syncEventFollow(event, true);
    }

    // The tablet is back first, and resets what the phone has saved meanwhile.
    const isQuiet = ({ app }: Phone) => app.queues.every((queue) => queue.getAllKeys().length === 0);
    tablet.setOffline(false);
    await until(() => isQuiet(tablet));
    await tablet.app.deleteUserScorecard(uidOf(tablet), gone);
    const again = await begin(phone.restart(), mode);
    await until(() => isQuiet(again));

    const roundsOf = async ({ app }: Phone, event: number) => {
      const found = await app.findUserScorecard(uidOf(tablet), event);
      return found && Object.keys(found.boxers.boxer_1.round_score).length;
    };
    for (const [device, theme, event] of [
      [again, 'purple', 7],
      [tablet, 'blue', 8],
    ] as const) {
      expect(await Promise.all([early, late, gone].map((card) => roundsOf(device, card)))).toEqual([12, 12, null]);
      if (mode === 'firebase') continue;
      expect((await device.app.userData.upsertDevice())?.theme).toBe(theme);
      expect((await device.app.userData.listEventFollows())?.event_ids).toEqual([event]);
      const events = (await device.app.userData.listScorecards())?.map(({ event_id }) => event_id);
      expect(events?.sort()).toEqual([String(early), String(late)]);
    }
  },
);
