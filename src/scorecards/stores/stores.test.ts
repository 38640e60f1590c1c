/**
 * @jest-environment node
 * @jest-environment-options {"customExportConditions": ["node", "require"]}
 */
import type { QuerySnapshot } from '@/platform/documents';
import { devicesForAll, until, type Device } from '@/testing/devices';
import { begin, loadSession } from '@/testing/session';
import type { UserScorecard } from '../scorecardRecord';

const services = devicesForAll();

/**
 * The modules are required when this is called, not when the test file loads; what is imported
 * from them above is types alone.
 */
const loadApp = () => ({
  ...loadSession(),
  paths: require('@/services/paths') as typeof import('@/services/paths'),
  userData: require('@/services/userData') as typeof import('@/services/userData'),
  state: require('../state') as typeof import('../state'),
  ...(require('./readScorecards') as typeof import('./readScorecards')),
  ...(require('./saveUserScorecard') as typeof import('./saveUserScorecard')),
  ...(require('./deleteUserScorecard') as typeof import('./deleteUserScorecard')),
  ...(require('./followScorecards') as typeof import('./followScorecards')),
});
type App = ReturnType<typeof loadApp>;
type Fan = Device<App> & { uid: string };

/**
 * Adds the uid to the device it was given and returns that same object, so a second sign-in on one
 * device also changes the uid seen through the first result.
 */
async function signIn(device: Device<App>, person: string, mode: string): Promise<Fan> {
  await begin(device, mode, person);
  return Object.assign(device, { uid: device.auth.auth().currentUser!.uid });
}
const openFan = (person: string, mode: string) => signIn(services.createDevice(loadApp), person, mode);

/**
 * All points sit in round_1, for both boxers alike, so one total is enough to tell which save a
 * copy came from. There is no saved_at, because saveUserScorecard sets it.
 */
const scored = (event_id: string | number, points: number, event_date = 0): UserScorecard => {
  const side = { total_score: points, boxer_name: 'Ravenridge', round_score: { round_1: points } };
  return { event_id, event_title: 'A vs. B', event_location: '', event_date, boxers: { boxer_1: side, boxer_2: side } };
};
const pointsOf = (scorecard?: UserScorecard | null) => scorecard?.boxers.boxer_1.total_score;

/** What each store holds of an event, as their owner may read it. */
async function readStores({ app, documents, uid }: Fan, eventId: number) {
  // Looks into each store by itself instead of through findUserScorecard, which would join
  // duplicates: two documents of one event show up here as two totals.
  const { docs }: QuerySnapshot = await documents.getDocs(app.scorecardsOf(uid));
  const cards = docs.map((document) => document.data().user_scorecard as UserScorecard);
  const items = await app.listFromService(uid);
  return {
    documents: cards.filter(({ event_id }) => String(event_id) === String(eventId)).map(pointsOf),
    service: items.filter(({ event_id }) => event_id === String(eventId)).map((item) => pointsOf(app.toListItem(item))),
  };
}

/**
 * Counted up for each block and each later test, because people such as hiro come back in many of
 * them. The three modes get 900001 to 900003, and the tests below go on from there.
 */
let lastEvent = 900_000;

describe.each([
  ['firebase', 'salma'],
  ['mysql', 'dario'],
  ['both', 'camille'],
])('with the write mode "%s"', (mode, newcomer) => {
  const inDocuments = mode !== 'mysql';
  const inService = mode !== 'firebase';
  const event = (lastEvent += 1);

  test('two quick first saves make one scorecard, which another device finds and resets everywhere', async () => {
    const hiro = await openFan('hiro', mode);
    // Both saves start before there is a document, and each brings a document id of its own. The
    // second finds the first's change already noted and takes a saved_at at least one higher, so
    // its 10 wins round_1 over the 9.
    const saves = [9, 10].map((points) => hiro.app.saveUserScorecard(hiro.uid, scored(event, points)));
    expect(await Promise.all(saves)).toEqual(['stored', 'stored']);
    expect(await readStores(hiro, event)).toEqual({
      documents: inDocuments ? [10] : [],
      service: inService ? [10] : [],
    });

    // A second device has to get the 10 from the stores. The event is asked for as text although
    // it was saved as a number, which isSameEvent allows for.
    const other = await openFan('hiro', mode);
    expect(pointsOf(await other.app.findUserScorecard(other.uid, String(event)))).toBe(10);
    // It arrives, but nobody hears of that.
    other.intercept = async (path, send) => {
      // The request goes out first and only its answer is lost, so a repeated reset may find the
      // documents already gone.
      const answer = await send();
      if (path.endsWith('/commit')) throw new TypeError('Failed to fetch');
      return answer;
    };
    await other.app.deleteUserScorecard(other.uid, event);
    expect(await readStores(other, event)).toEqual({ documents: [], service: [] });
    // Null means that the deciding store answered and had none; a store that could not tell would
    // make this reject.
    expect(await other.app.findUserScorecard(other.uid, event)).toBeNull();
  });

  test('nobody takes a scorecard for missing, or for saved, without a store that tells so', async () => {
    const hiro = await openFan('hiro', mode);
    hiro.setOffline(true);
    await expect(hiro.app.findUserScorecard(hiro.uid, event)).rejects.toThrow();
    // Where documents are written, the save waits on the device and counts as kept. In mysql mode
    // the service is the only store, so its refusal makes the save fail and its change is dropped.
    expect(await hiro.app.saveUserScorecard(hiro.uid, scored(event, 9))).toBe(inDocuments ? 'kept' : 'failed');
    await expect(hiro.app.deleteUserScorecard(hiro.uid, event)).rejects.toThrow();

    // The reset that failed must not have taken the kept save with it, so 9 is still found
    // wherever documents are written.
    hiro.setOffline(false);
    // Only what was kept is there.
    expect(pointsOf(await hiro.app.findUserScorecard(hiro.uid, event))).toBe(inDocuments ? 9 : undefined);
    expect(await hiro.app.saveUserScorecard(hiro.uid, scored(event, 9))).toBe('stored');
    expect(pointsOf(await hiro.app.findUserScorecard(hiro.uid, event))).toBe(9);
    await hiro.app.deleteUserScorecard(hiro.uid, event);
  });

  test('the list follows what is saved and reset, and belongs to one user', async () => {
    const device = await openFan(newcomer, mode);
    const { app, uid } = device;
    const list = () => app.store.get(app.state.scorecardsState);
    const events = () => list().scorecards.map(({ event_id }) => event_id);
    const stop = app.followScorecards(uid);
    await until(() => list().status === 'ready');
    for (const [index, date] of [2, 3, 1].entries()) {
      await app.saveUserScorecard(uid, scored(event * 10 + index, 9, date));
    }
    // Later event dates come first: the dates 2, 3 and 1 belong to the indexes 0, 1 and 2, which
    // gives the order 1, 0, 2.
    expect(events()).toEqual([1, 0, 2].map((index) => event * 10 + index));
    await app.deleteUserScorecard(uid, event * 10);
    expect(events()).toEqual([1, 2].map((index) => event * 10 + index));
    stop();

    // The next person on the same device must not see the former one's scorecards, not even until
    // their own have loaded.
    await signIn(device, 'june', mode);
    expect(list()).toMatchObject({ scorecards: [], status: 'loading' });
  });
});

test('a scorecard is found wherever an earlier write mode put it, in its newest form', async () => {
  const event = (lastEvent += 1);
  const early = await openFan('hiro', 'firebase');
  await early.app.saveUserScorecard(early.uid, scored(String(event), 6));
  const late = await openFan('hiro', 'mysql');
  // The service decides in this mode but has nothing of the event, so the 6 comes from the
  // documents, which are only waited for a little.
  expect(pointsOf(await late.app.findUserScorecard(late.uid, event))).toBe(6);
  // This mode writes to the service alone, so the document keeps its 6 and the stores now
  // disagree. The last lookup reads both, and the later saved_at decides for 7.
  await late.app.saveUserScorecard(late.uid, scored(event, 7));
  const again = await openFan('hiro', 'both');
  expect(pointsOf(await again.app.findUserScorecard(again.uid, event))).toBe(7);
});

test('a save that one store missed shows on this device, and reaches the store later', async () => {
  const event = (lastEvent += 1);
  const hiro = await openFan('hiro', 'both');
  const { app, uid } = hiro;
  await app.saveUserScorecard(uid, scored(event, 8));
  let posts = 0;
  hiro.intercept = async (path, send) => {
    // The first two posts are refused and later ones pass, which leaves the service with the 8
    // while the documents take the 9.
    if (!path.endsWith('/me/scorecards') || posts >= 2) return send();
    posts += 1;
    return Response.json({ data: null, error: { code: 'DOWN' } }, { status: 503 });
  };
  expect(await app.saveUserScorecard(uid, scored(event, 9))).toBe('stored');
  const stop = app.followScorecards(uid);
  const listed = () => app.store.get(app.state.scorecardsState).scorecards.find((card) => card.event_id === event);
  // Read right after following starts, without waiting for an answer, so the device's own change
  // has to supply the 9.
  expect(pointsOf(listed())).toBe(9);
  // Whoever has a connection again tries at once.
  hiro.setOffline(false);
  // Both refusals have to be used up before the next call, whose attempt is the one that gets
  // through.
  await until(() => posts === 2);
  hiro.setOffline(false);
  // A change gets its landedAt only when no other store still has the save waiting, so this waits
  // for the service too.
  await until(() => app.store.get(app.state.ownChangesState).every(({ landedAt }) => landedAt));
  expect(await readStores(hiro, event)).toEqual({ documents: [9], service: [9] });
  expect(pointsOf(listed())).toBe(9);
  stop();
});

test('what another device has saved since is found before a save that the service still lacks', async () => {
  const event = (lastEvent += 1);
  const phone = await openFan('hiro', 'both');
  phone.intercept = async (path, send) =>
    path.endsWith('/me/scorecards') ? Response.json({ error: { code: 'DOWN' } }, { status: 503 }) : send();
  expect(await phone.app.saveUserScorecard(phone.uid, scored(event, 8))).toBe('stored');
  const tablet = await openFan('hiro', 'both');
  await tablet.app.saveUserScorecard(tablet.uid, scored(event, 9));
  // The phone still adds its own 8 to what it reads, as that change hasn't landed. The tablet's
  // round_1 was saved later, so joining the copies gives 9.
  expect(pointsOf(await phone.app.findUserScorecard(phone.uid, event))).toBe(9);
});

test('a scorecard from a clock that was ahead can be reset, and scored anew', async () => {
  const event = (lastEvent += 1);
  const ahead = await openFan('hiro', 'both');
  // The save keeps a time one day ahead, since a new saved_at is at least one more than the
  // scorecard's own. Judged by time alone, it would outlast a reset made now.
  await ahead.app.saveUserScorecard(ahead.uid, { ...scored(event, 8), saved_at: Date.now() + 86_400_000 });
  const { app, uid } = await openFan('hiro', 'both');
  await app.deleteUserScorecard(uid, event);
  expect(await app.findUserScorecard(uid, event)).toBeNull();
  // The account still remembers the reset, so this save needs a later time than that, or
  // sinceReset would drop it as well.
  await app.saveUserScorecard(uid, scored(event, 9));
  expect(pointsOf(await app.findUserScorecard(uid, event))).toBe(9);
});

test('what only the documents have is sent to the service once the list is opened', async () => {
  const event = (lastEvent += 1);
  const early = await openFan('hiro', 'firebase');
  await early.app.saveUserScorecard(early.uid, scored(event, 6));
  const late = await openFan('hiro', 'both');
  // This saves another event, so it doesn't bring the 6 to the service by itself; opening the list
  // has to do that.
  await late.app.saveUserScorecard(late.uid, scored((lastEvent += 1), 6));
  const stop = late.app.followScorecards(late.uid);
  let service: unknown[] = [];
  // Each check starts a new read and judges by what earlier ones brought. A read that fails is
  // ignored, and the next check tries again.
  await until(() => {
    readStores(late, event).then(
      (stores) => (service = stores.service),
      () => {},
    );
    return service.length > 0;
  });
  expect(service).toEqual([6]);
  stop();
});
