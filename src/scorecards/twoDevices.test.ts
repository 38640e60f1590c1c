/**
 * @jest-environment node
 * @jest-environment-options {"customExportConditions": ["node", "require"]}
 */
import { isDeepStrictEqual } from 'node:util';
import { timeout } from '@/core/utils/timeout';
import { devicesForAll, until, type Device } from '@/testing/devices';
import { begin, loadSession } from '@/testing/session';
import type { UserScorecard } from './scorecardRecord';
import { random, type Random } from '../../local-backend/content/seed';

/** These devices have no screen. */
jest.mock('@/platform/announce');

/** `SCORECARDS=many` plays for longer; `SCORECARDS_SEED` plays another game, or the same once more. */
const isLong = process.env.SCORECARDS === 'many';
/**
 * Names the game's random source. The same seed and mode bring back the same draws.
 */
const seed = process.env.SCORECARDS_SEED ?? 'main bout';
/**
 * Each event is a game of its own, and a moment makes one move in every game: 34 events over 8
 * moments are 272 moves, and the long run has 100 times 30, so 3000.
 */
const EVENTS = isLong ? 100 : 34;
const MOMENTS = isLong ? 30 : 8;

const services = devicesForAll();

/**
 * Requires the modules when it is called. Imports at the top would load one copy for the whole
 * file, which both devices would then share.
 */
const loadApp = () => {
  // Required for what loading it does; nothing of it is used by name.
  require('./feature');
  const keyValue = require('@/platform/keyValue') as typeof import('@/platform/keyValue');
  return {
    ...loadSession(),
    outbox: keyValue.createKeyValueStore('outbox'),
    emitAppState: (require('@/platform/appState') as typeof import('@/platform/appState')).emitAppState,
    state: require('./state') as typeof import('./state'),
    ...(require('./editor/openScorecard') as typeof import('./editor/openScorecard')),
    ...(require('./editor/scorecardPoints') as typeof import('./editor/scorecardPoints')),
    ...(require('./editor/useSaveScorecard') as typeof import('./editor/useSaveScorecard')),
    ...(require('./editor/resetScorecard') as typeof import('./editor/resetScorecard')),
    ...(require('./stores/readScorecards') as typeof import('./stores/readScorecards')),
  };
};
type Phone = Device<ReturnType<typeof loadApp>>;

/**
 * The phone creates the account before the tablet signs in to it, since both need the same user id
 * to work on one scorecard. Name and mode together keep the accounts of different tests apart.
 */
async function openDevices(mode: string, name: string): Promise<[Phone, Phone]> {
  const phone = services.createDevice(loadApp);
  const login = [`${name}-${mode}@mail.example`, 'a long secret'] as const;
  await phone.auth.createUserWithEmailAndPassword(phone.auth.auth(), ...login);
  const tablet = services.createDevice(loadApp);
  await tablet.auth.signInWithEmailAndPassword(tablet.auth.auth(), ...login);
  return [await begin(phone, mode), await begin(tablet, mode)];
}

/** The points of both boxers by round. */
type Rounds = Record<number, [number, number]>;

/** An event's scorecard, as somebody has it open on a device. */
async function openEditor({ app, auth }: Phone, eventId: number) {
  const { store, state } = app;
  const userId = auth.auth().currentUser!.uid;
  const card = `${userId} ${eventId}`;
  const target = { card, userId, eventId };
  const close = app.openScorecard(target);
  // Points are read and changed only after the card has loaded.
  await until(() => store.get(state.scorecardLoadingState(card)) === 'ready');
  // Reads the store on every call, because the presses below compare with the value that the last
  // press left.
  const points = () => store.get(state.pointsState(card));
  const { updateLeftBoxerValue, updateRightBoxerValue } = app.useScoreUpdater(card);
  const sides = [
    ['left', updateLeftBoxerValue],
    ['right', updateRightBoxerValue],
  ] as const;
  const sample = { event_title: '', event_location: '', event_date: 0 };
  const side = { total_score: 0, boxer_name: '', round_score: {} };
  const selectedScorecard = { ...sample, id: '', event_id: eventId, boxers: { boxer_1: side, boxer_2: side } };
  return {
    close,
    // Leaves out untouched rounds: a fresh card gives {}, and one with 7 to 7 in the first round
    // gives { 0: [7, 7] }.
    shown(): Rounds {
      const { left, right, touched } = points();
      const rounds = left.map((value, round): [number, [number, number]] => [round, [value, right[round]!]]);
      return Object.fromEntries(rounds.filter(([round]) => touched[round]));
    },
    score(round: number, values: [number, number]): void {
      sides.forEach(([name, update], index) => {
        // Presses by single steps, so 9 shown and 7 wanted means -1 until 7 is there. The first
        // press comes before the first comparison, so that a round which already starts at the
        // wanted value is pressed too.
        do update(round, points()[name][round]! > values[index]! ? -1 : 1);
        while (points()[name][round] !== values[index]);
      });
    },
    /** Gives what the person is told of the save: nothing once a store has it. */
    async save(): Promise<string | undefined> {
      await app.useSaveScorecard(target, { selectedScorecard })();
      return store.get(state.problemState(card));
    },
    reset: () => app.resetScorecard(target),
  };
}

const isQuiet = ({ app }: Phone) => app.outbox.getAllKeys().length === 0;
const allRounds = (value: number): Rounds =>
  Object.fromEntries(Array.from({ length: 12 }, (_, round) => [round, [value, value]]));

// The mysql mode isn't among these, since there a save without a connection isn't kept for later,
// as move below has it too.
test.each(['firebase', 'both'])(
  'rounds that were saved without a connection don’t come back over newer ones (%s)',
  async (mode) => {
    const [phone, tablet] = await openDevices(mode, 'closed');
    phone.setOffline(true);
    const early = await openEditor(phone, 1);
    for (const round of [0, 1, 2]) early.score(round, [7, 7]);
    void early.save();
    // Gives the tablet's save a later time than the phone's, which makes it the newer one.
    await timeout(2);
    const late = await openEditor(tablet, 1);
    for (const [round, values] of Object.entries(allRounds(8))) late.score(Number(round), values);
    expect(await late.save()).toBeUndefined();

    const again = await begin(phone.restart(), mode);
    // Waits until the phone's old save has left the outbox. Looking earlier could find twelve
    // eights that the old sevens might still replace.
    await until(() => isQuiet(again));
    const editor = await openEditor(again, 1);
    await until(() => Object.keys(editor.shown()).length === 12);
    expect(editor.shown()).toEqual(allRounds(8));
  },
);

test.each(['firebase', 'mysql', 'both'])('what all stores refuse is unsaved again (%s)', async (mode) => {
  const [phone, tablet] = await openDevices(mode, 'refused');
  const editor = await openEditor(phone, 1);
  editor.score(0, [7, 7]);
  const error = { code: 'firestore/permission-denied' };
  // Refuses the requests by which either store is written, so the save fails in every mode, while
  // other requests go through.
  phone.intercept = async (path, send) =>
    /commit$|scorecards$/.test(path) ? Response.json({ error }, { status: 403 }) : send();
  expect(await editor.save()).toBe('failed');
  const late = await openEditor(tablet, 1);
  late.score(0, [8, 8]);
  expect(await late.save()).toBeUndefined();

  const again = await openEditor(await begin(phone.restart(), mode), 1);
  // The refused 7 to 7 outlives the restart and stands over the 8 to 8 that the tablet has stored
  // meanwhile, until it is saved again.
  expect(again.shown()).toEqual({ 0: [7, 7] });
  expect(await again.save()).toBeUndefined();
  // With mysql alone the tablet isn't told of the change, so there the wait ends at once.
  await until(() => late.shown()[0]?.[0] === 7 || mode === 'mysql');
});

test.each([0, 1])(
  'a clock that was ahead keeps nothing from a reset, and takes nothing after it (%s)',
  async (reset) => {
    const devices = await openDevices('firebase', `ahead${reset}`);
    const editors = [await openEditor(devices[0], 1), await openEditor(devices[1], 1)] as const;
    editors[0].score(0, [7, 7]);
    // Ten minutes ahead, but only while the save starts: the clock is put right before the save is
    // awaited.
    const clock = jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 600_000);
    const save = editors[0].save();
    clock.mockRestore();
    expect(await save).toBeUndefined();
    await until(() => 0 in editors[1].shown());
    // With 0 the device that saved also resets; with 1 the other one does.
    const [resetting, other] = reset ? [editors[1], editors[0]] : editors;
    expect(await resetting.reset()).toBe(true);
    // The reset has to arrive before the next round is scored, so that this round surely comes
    // after it.
    await until(() => !(0 in other.shown()));
    other.score(1, [8, 8]);
    expect(await other.save()).toBeUndefined();
    await until(() => 1 in resetting.shown());
    // Round 0 is gone although its time lay ahead of the reset, and round 1 stays although its
    // time lies behind that of round 0.
    expect(await readStores(devices[0], 1)).toEqual([{ 1: [8, 8] }]);
  },
);

/** An event that somebody scores on both devices, and what its scorecard should hold. */
type Game = {
  eventId: number;
  draw: Random;
  saved: Rounds;
  /** By device. */
  unsaved: [Rounds, Rounds];
};

/**
 * Resets of all games queue up behind this promise, each starting when the one before has
 * succeeded.
 */
let lastReset = Promise.resolve();

/** Does something on one of the devices, as people do who can't wait. */
async function move(
  { eventId, draw, saved, unsaved }: Game,
  devices: readonly Phone[],
  offline: boolean[],
  mode: string,
) {
  const device = draw.int(0, 1);
  const editor = await openEditor(devices[device]!, eventId);
  // 0 to 4 score up to three rounds, 5 to 8 save, and 9 resets, which a device without a
  // connection leaves out.
  const deed = draw.int(0, 9);
  if (deed < 5) {
    for (let times = draw.int(1, 3); times > 0; times -= 1) {
      const [round, values] = [draw.int(0, 11), [draw.int(6, 10), draw.int(6, 10)] as [number, number]];
      // A press that changes nothing says nothing.
      if (isDeepStrictEqual(editor.shown()[round], values)) continue;
      editor.score(round, values);
      unsaved[device]![round] = values;
    }
  } else if (deed < 9) {
    const save = editor.save();
    const isKept = offline[device] && mode !== 'mysql';
    // A kept save isn't awaited, as its answer can't come before the connection does. Any other
    // has to be answered first, and after 'failed' the rounds stay among the unsaved.
    if (isKept || (await save) !== 'failed') {
      // Only the rounds scored on this device replace saved ones: { 0: [7, 7], 1: [8, 8] } with 1:
      // [9, 9] unsaved becomes { 0: [7, 7], 1: [9, 9] }.
      Object.assign(saved, unsaved[device]);
      unsaved[device] = {};
    }
  } else if (!offline[device]) {
    // Who has just come back may be told that it failed, and tries again.
    const reset = async () => {
      while (!(await editor.reset())) await timeout(20);
    };
    // Nobody resets two at the same time.
    await (lastReset = lastReset.then(reset));
    // Emptied in place, because a new object would not reach the game. What the other device has
    // unsaved outlasts the reset and is still expected there.
    for (const round of Object.keys(saved)) delete saved[Number(round)];
    unsaved[device] = {};
  }
  // Some leave it open for as long as the app runs.
  if (draw.chance(0.8)) editor.close();
}

/** What the stores hold of an event; a scorecard without a scored round may be there or not. */
async function readStores({ app, auth }: Phone, eventId: number): Promise<Rounds[]> {
  const userId = auth.auth().currentUser!.uid;
  const { documents } = await app.findDocuments(userId, eventId);
  const items = (await app.listFromService(userId)).filter(({ event_id }) => event_id === String(eventId));
  // The documents' copies come before the service's, so a scorecard that is in both stores gives
  // two entries.
  const copies = [...documents.map((document) => document.data().user_scorecard), ...items.map((item) => item.payload)];
  const stored = copies.map((copy) => {
    const { boxer_1, boxer_2 } = (copy as UserScorecard).boxers;
    const rounds = Object.values(boxer_1.round_score).map((left, index): [number, [number, number]] => [
      index,
      [left, boxer_2.round_score[`round_${index + 1}`]!],
    ]);
    // A round with no points for the left boxer counts as not scored.
    return Object.fromEntries(rounds.filter(([, [left]]) => left));
  });
  return stored.filter((rounds) => Object.keys(rounds).length);
}

test.each(['firebase', 'mysql', 'both'])(
  'whatever is scored, saved and reset on two devices, both end with the latest of each round (%s)',
  async (mode) => {
    const draw = random(seed, mode);
    const devices = await openDevices(mode, 'random');
    const offline = [false, false];
    // Every game draws from a source of its own. The games of a moment run side by side, and with
    // a shared source the draws would depend on which of them got there first.
    const games = Array.from({ length: EVENTS }, (_, event): Game => ({
      eventId: 100 + event,
      draw: random(seed, mode, event),
      saved: {},
      unsaved: [{}, {}],
    }));
    for (let moment = 0; moment < MOMENTS; moment += 1) {
      for (const device of [0, 1]) {
        if (draw.chance(0.25)) devices[device] = await begin(devices[device]!.restart(), mode);
        // In the last moment both devices are online.
        offline[device] = moment < MOMENTS - 1 && draw.chance(0.4);
        devices[device]!.setOffline(offline[device]);
      }
      await Promise.all(games.map((game) => move(game, devices, offline, mode)));
      // Saves of one moment bear times that follow each other.
      await timeout(EVENTS);
    }
    for (const device of devices) device.setOffline(false);
    await until(() => devices.every(isQuiet));
    // The service alone tells nobody: who returns to the app asks it.
    for (const state of ['background', 'active'] as const) devices.forEach(({ app }) => app.emitAppState(state));

    for (const { eventId, saved, unsaved } of games) {
      for (const device of [0, 1]) {
        const editor = await openEditor(devices[device]!, eventId);
        const expected = { ...saved, ...unsaved[device] };
        // A timeout is swallowed here, so that the comparison below fails instead and shows the
        // event, the device and both sets of rounds.
        await until(() => isDeepStrictEqual(editor.shown(), expected)).catch(() => {});
        expect([eventId, device, editor.shown()]).toEqual([eventId, device, expected]);
        editor.close();
      }
      // An event without saved rounds should have no scored copy, one in both stores two equal
      // ones, and any other just one.
      const stores = Object.keys(saved).length ? (mode === 'both' ? [saved, saved] : [saved]) : [];
      expect([eventId, await readStores(devices[0], eventId)]).toEqual([eventId, stores]);
    }
  },
  isLong ? 600_000 : undefined,
);
