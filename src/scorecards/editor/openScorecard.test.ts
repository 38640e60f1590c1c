/*
 * Checks how editors open, share, merge and close a scorecard while the lookup and the two
 * followers are mocked. playStores holds each lookup back until the test answers it, so a test
 * sets the order of answers, presses and closings. Editors, atoms and unsaved rounds live in
 * modules and outlast a test: an editor left open would be shared by the next one that opens the
 * same card key.
 */
import { renderHook } from '@testing-library/react';
import { store } from '@/core/store';
import * as writeMode from '@/core/writeMode';
import { emitAppState } from '@/platform/appState';
import { readScorecard, type UserScorecard } from '../scorecardRecord';
import { firstBoxerScoreState, problemState, scorecardLoadingState, storedListState } from '../state';
import { findUserScorecard, followUserScorecard } from '../stores/readScorecards';
import { followResets } from '../stores/resets';
import { openScorecard, tellProblem } from './openScorecard';
import { useScoreUpdater } from './scorecardPoints';
import { forgetUnsaved, offerUnsaved } from './unsavedRounds';

// The follower has to return a function, since closing an editor calls it to stop following.
jest.mock('../stores/readScorecards', () => ({
  findUserScorecard: jest.fn(),
  followUserScorecard: jest.fn(() => () => {}),
}));
jest.mock('../stores/resets', () => ({ followResets: jest.fn(() => () => {}) }));

type Answer = (scorecard: UserScorecard | null | Error) => Promise<void>;

/** Answers each look at the stores when the test says so. */
function playStores() {
  const answers: Answer[] = [];
  jest.mocked(findUserScorecard).mockImplementation(
    () =>
      new Promise((resolve, reject) => {
        // Each lookup adds one entry, so the index tells which one is answered and the length how
        // many were made.
        answers.push(async (answer) => {
          if (answer instanceof Error) reject(answer);
          else resolve(answer);
          // The timer fires after the promise callbacks that are waiting, so the editor has dealt
          // with the answer by the time the test goes on.
          await new Promise((settled) => setTimeout(settled));
        });
      }),
  );
  return answers;
}

/**
 * Only the left boxer has points, and only in round 1, so the total that `shown` reads equals
 * `points`.
 */
const stored = (points: number) =>
  readScorecard({ event_id: 1, boxers: { boxer_1: { round_score: { round_1: points } } } })!;
const target = { card: 'mia 1', userId: 'mia', eventId: 1 };
const shown = () => [store.get(scorecardLoadingState(target.card)), store.get(firstBoxerScoreState(target.card))];

test('an answer for an editor that closed reaches no other', async () => {
  const answers = playStores();
  // Closed at once, with its lookup still unanswered.
  openScorecard(target)();
  const close = openScorecard(target);
  await answers[0]!(stored(6));
  // The second editor has the same key but is another object, which is how learn knows that the
  // answer isn't meant for it.
  expect(shown()).toEqual(['loading', 0]);
  await answers[1]!(stored(9));
  expect(shown()).toEqual(['ready', 9]);
  close();
  expect(shown()).toEqual(['loading', 0]);
});

test('scoring begins without a store, and what turns up later brings the other rounds', async () => {
  const { updateLeftBoxerValue } = renderHook(() => useScoreUpdater(target.card)).result.current;
  const answers = playStores();
  const close = openScorecard(target);
  // With nothing to show, a failed lookup opens a fresh scorecard instead of leaving the dots.
  await answers[0]!(new Error('Out of reach'));
  expect(shown()).toEqual(['ready', 0]);
  updateLeftBoxerValue(0, -1);
  emitAppState('background');
  // Coming back to the foreground makes the open editors ask again, which gives the second lookup.
  emitAppState('active');
  await answers[1]!(readScorecard({ boxers: { boxer_1: { round_score: { round_1: 7, round_2: 8 } } } })!);
  // Round 1 keeps the 9 pressed here over the stored 7, and round 2 brings its 8.
  expect(shown()).toEqual(['ready', 17]);
  forgetUnsaved(target.card);
  close();
});

test('a second editor of the same scorecard shows and leaves what the first one has', async () => {
  const answers = playStores();
  const close = openScorecard(target);
  await answers[0]!(stored(9));
  // The 7 is passed over, since an open editor only has its count raised; the first close lowers
  // it again and clears nothing.
  const closeSecond = openScorecard(target, stored(7));
  expect(shown()).toEqual(['ready', 9]);
  closeSecond();
  expect(shown()).toEqual(['ready', 9]);
  close();
  expect(answers).toHaveLength(1);
});

test('rounds that weren’t saved are there when the editor opens again, above whatever was stored meanwhile', async () => {
  const { updateLeftBoxerValue } = renderHook(() => useScoreUpdater(target.card)).result.current;
  const answers = playStores();
  const close = openScorecard(target);
  await answers[0]!(stored(10));
  for (const round of [1, 2]) updateLeftBoxerValue(round, -1);
  // 10 stored, and 9 in each of the two rounds pressed here.
  expect(shown()).toEqual(['ready', 28]);
  close();

  // Nobody has to wait for them, and they need no connection.
  const closeAgain = openScorecard(target);
  expect(shown()).toEqual(['ready', 28]);
  await answers[1]!(new Error('Out of reach'));
  expect(shown()).toEqual(['ready', 28]);
  offerUnsaved(target.card, stored(10), 5);
  updateLeftBoxerValue(2, -1);
  closeAgain();

  // The second round was saved, and another device has changed it since.
  const closeLast = openScorecard(target);
  const boxer_1 = { round_score: { round_1: 10, round_2: 7 } };
  await answers[2]!(readScorecard({ saved_at: 6, boxers: { boxer_1 } })!);
  // 10 and 7 come from the store, and the third round, pressed again after the save, keeps its 8.
  expect(shown()).toEqual(['ready', 25]);
  forgetUnsaved(target.card);
  closeLast();
});

test('what another device saves or resets shows as soon as a store tells of it', async () => {
  const answers = playStores();
  const close = openScorecard(target);
  // The third argument is the callback that the editor just opened has handed to each follower.
  const [tellScorecard, tellReset] = [followUserScorecard, followResets].map(
    (follow) => jest.mocked(follow).mock.lastCall![2] as (told: unknown) => void,
  );
  await answers[0]!({ ...stored(9), saved_at: 5 });
  // This one has a round still to be saved.
  renderHook(() => useScoreUpdater(target.card)).result.current.updateLeftBoxerValue(1, -1);
  // What was saved at 4 is older than the 9 saved at 5, so 9 and the unsaved 9 make 18. What was
  // saved at 6 is newer, so 7 and 9 make 16.
  for (const [saved_at, points, total] of [
    [4, 8, 18],
    [6, 7, 16],
  ] as const) {
    tellScorecard!({ ...stored(points), saved_at });
    expect(shown()).toEqual(['ready', total]);
  }
  // The reset takes out round 1, saved at 6, and leaves the unsaved round 2 with its 9.
  tellReset!(6);
  expect(shown()).toEqual(['ready', 9]);
  // A store may not have heard of it yet.
  tellScorecard!({ ...stored(7), saved_at: 6 });
  expect(shown()).toEqual(['ready', 9]);
  forgetUnsaved(target.card);
  close();
});

test('a scorecard from elsewhere than the list gives way to a newer one, and serves without a connection', async () => {
  const answers = playStores();
  // It isn't in the list, so it shows only until the first answer, which replaces it and isn't
  // joined with it.
  openScorecard(target, stored(7));
  await answers[0]!(stored(9));
  expect(shown()).toEqual(['ready', 9]);
  const other = { ...target, card: 'mia 2' };
  openScorecard(other, stored(7));
  await answers[1]!(new Error('Out of reach'));
  expect(store.get(firstBoxerScoreState(other.card))).toBe(7);
});

test('where the service alone has scorecards, it is asked also for one of the list', async () => {
  const listed = { ...stored(9), id: 1, saved_at: 5 };
  store.set(storedListState, {
    user_id: '',
    service: { scorecards: [listed], askedAt: Date.now() },
    status: 'ready',
  });
  const answers = playStores();
  const ofMode = (mode: string) => {
    jest.spyOn(writeMode, 'getWriteMode').mockReturnValue(mode as 'mysql');
    openScorecard({ ...target, card: mode }, listed)();
    // A listed scorecard needs no lookup in mode 'both'; 'mysql' adds the one that makes the count
    // 1.
    return answers.length;
  };
  expect([ofMode('both'), ofMode('mysql')]).toEqual([0, 1]);
});

test('what is told of a save ends when another round is scored', () => {
  playStores();
  const card = 'mia 3';
  const close = openScorecard({ ...target, card });
  tellProblem(card, 'kept');
  renderHook(() => useScoreUpdater(card)).result.current.updateLeftBoxerValue(0, -1);
  expect(store.get(problemState(card))).toBeUndefined();
  forgetUnsaved(card);
  close();
  // No editor is open for the card any more, so the problem isn't kept.
  tellProblem(card, 'failed');
  expect(store.get(problemState(card))).toBeUndefined();
});
