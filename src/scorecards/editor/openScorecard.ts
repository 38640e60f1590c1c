import { store } from '@/core/store';
import { startPatience } from '@/core/times';
import { withTimeout } from '@/core/utils';
import { keepTrying } from '@/core/waiting';
import { getWriteMode } from '@/core/writeMode';
import { appState } from '@/platform/appState';
import { decisiveService } from '@/services/watched';
import type { UserScorecard } from '../scorecardRecord';
import {
  currentUserScorecardState,
  ownChangesState,
  pointsState,
  problemState,
  savedPointsState,
  scorecardLoadingState,
  scorecardsState,
} from '../state';
import { joinScorecards, sinceReset } from '../stores/joinScorecards';
import { isSameEvent } from '../stores/mergeScorecards';
import { findKeptScorecard, findOwnChange } from '../stores/ownChanges';
import { type EventId, findUserScorecard, followUserScorecard } from '../stores/readScorecards';
import { followResets } from '../stores/resets';
import { applyScorecardData, noteSaved } from './scorecardPoints';
import { findUnsaved, forgetUnsaved, roundsAbove } from './unsavedRounds';

/** Whose scorecard of which event an editor shows. */
export type ScorecardTarget = {
  /** The key of its state. */
  card: string;
  userId: string | null;
  eventId?: EventId;
};

/** What the editors of one scorecard share. */
type Editor = {
  count: number;
  /** Whether the stores have told what they have, or that there is nothing; what shows until then gives way to it. */
  isKnown: boolean;
  /** What was saved until then is gone. */
  resetAt: number;
  /** Nothing was stored before it was saved here. */
  isNew: boolean;
  /** Asks the stores; fails when they can't tell. */
  ask: () => Promise<void>;
  stop: () => void;
};
const editors = new Map<string, Editor>();

/** The one that is open for a scorecard. */
export const findEditor = (card: string): Editor | undefined => editors.get(card);

/** Who has left a scorecard isn't told of it later. */
export const tellProblem = (card: string, problem: 'failed' | 'kept' | undefined): void =>
  store.set(problemState(card), editors.has(card) ? problem : undefined);

/** Shows a stored scorecard, or a fresh one, with the rounds that are still to be saved. */
export function showScorecard(card: string, scorecard: UserScorecard | null): void {
  const isSaved = store.get(savedPointsState(card)) === store.get(pointsState(card));
  applyScorecardData(card, scorecard, roundsAbove(card, scorecard));
  if (!scorecard) store.set(savedPointsState(card), null);
  else if (isSaved) noteSaved(card);
  store.set(scorecardLoadingState(card), 'ready');
}

/** Takes in what a store or this device has of the scorecard: of each round the latest shows. */
function learn(card: string, editor: Editor, copy: UserScorecard | null): void {
  const left = copy && sinceReset(copy, editor.resetAt);
  // An answer may come after the editor closed.
  if (editors.get(card) !== editor || (editor.isKnown && !left)) return;
  const shown = editor.isKnown ? store.get(currentUserScorecardState(card)) : null;
  editor.isKnown = true;
  showScorecard(card, left && shown ? joinScorecards(left, shown) : (left ?? null));
}

/** Takes out what was saved until a reset, on whatever device. */
function learnReset(card: string, editor: Editor, resetAt: number): void {
  if (editors.get(card) !== editor || resetAt <= editor.resetAt) return;
  editor.resetAt = resetAt;
  forgetUnsaved(card, resetAt);
  tellProblem(card, undefined);
  const shown = store.get(currentUserScorecardState(card));
  if (shown) showScorecard(card, sinceReset(shown, resetAt) ?? null);
}

/** Nobody waits long for a stored scorecard: should one turn up later, its rounds join those that were scored here. */
async function ask(target: ScorecardTarget, editor: Editor): Promise<void> {
  const { card, userId, eventId } = target;
  if (!userId || eventId === undefined) return;
  const answer = findUserScorecard(userId, eventId).then((found) => learn(card, editor, found));
  await withTimeout(answer, startPatience).catch(() => {});
  const isOpen = editors.get(card) === editor;
  if (isOpen && store.get(scorecardLoadingState(card)) === 'loading') showScorecard(card, null);
  await answer;
}

// Only the documents tell by themselves what another device does.
appState.subscribe((status) => {
  if (status === 'active') for (const { ask: askAgain } of editors.values()) askAgain().catch(() => {});
});

/** The user's list has the newest form of a scorecard; elsewhere it may come from a store that is behind. */
const findListed = (selected: UserScorecard): UserScorecard | undefined =>
  store.get(scorecardsState).scorecards.find(({ event_id }) => isSameEvent(event_id, selected.event_id));

function startEditor(target: ScorecardTarget, selected: UserScorecard | undefined): Editor {
  const { card, userId, eventId } = target;
  const editor: Editor = {
    count: 0,
    isKnown: false,
    resetAt: 0,
    isNew: false,
    ask: () => ask(target, editor),
    stop: () => {},
  };
  editors.set(card, editor);
  if (!userId || eventId === undefined) {
    showScorecard(card, selected ?? null);
    return editor;
  }

  const owned = { user_id: userId, event_id: String(eventId) };
  const listed = selected && findListed(selected);
  const unsaved = findUnsaved(card);
  const known = listed ?? findKeptScorecard(owned) ?? selected ?? unsaved?.base;
  if (known || unsaved) showScorecard(card, known ?? null);
  editor.isKnown = listed !== undefined;
  // Unlike the documents, the service doesn't tell by itself what another device saves.
  const isToAsk = !listed || getWriteMode('scorecards') === 'mysql';
  const stops = [
    isToAsk ? keepTrying(decisiveService('scorecards'), editor.ask) : () => {},
    store.sub(ownChangesState, () => {
      const own = findOwnChange(owned);
      if (own?.scorecard) learn(card, editor, own.scorecard);
      else if (own) learnReset(card, editor, own.saved_at);
    }),
    followUserScorecard(userId, eventId, (stored) => stored && learn(card, editor, stored)),
    followResets(userId, eventId, (resetAt) => learnReset(card, editor, resetAt)),
  ];
  editor.stop = () => stops.forEach((stop) => stop());
  return editor;
}

/** Fills an editor's state, unless another editor of the same scorecard did; the function it gives closes it. */
export function openScorecard(target: ScorecardTarget, selected?: UserScorecard): () => void {
  const { card } = target;
  const editor = editors.get(card) ?? startEditor(target, selected);
  editor.count += 1;
  return () => {
    editor.count -= 1;
    if (editor.count) return;
    editors.delete(card);
    editor.stop();
    tellProblem(card, undefined);
    applyScorecardData(card, null);
    store.set(savedPointsState(card), null);
    store.set(scorecardLoadingState(card), 'loading');
  };
}
