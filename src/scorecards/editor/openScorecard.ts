import { store } from '@/core/store';
import type { UserScorecard } from '../scorecardRecord';
import { savedPointsState, scorecardLoadingState, scorecardsState } from '../state';
import { isSameEvent } from '../stores/mergeScorecards';
import { type EventId, findUserScorecard } from '../stores/readScorecards';
import { applyScorecardData } from './scorecardPoints';

/** Whose scorecard of which event an editor shows. */
export type ScorecardTarget = {
  /** The key of its state. */
  card: string;
  userId: string | null;
  eventId?: EventId;
};

/** Cards with an editor, and how many they have. */
const editors = new Map<string, number>();
const latestLoads = new Map<string, object>();

export const isScorecardOpen = (card: string): boolean => editors.has(card);

/** Shows a stored scorecard in its editors, or a fresh one. */
export function showScorecard(card: string, scorecard: UserScorecard | null): void {
  latestLoads.delete(card);
  applyScorecardData(card, scorecard);
  store.set(savedPointsState(card), null);
  store.set(scorecardLoadingState(card), 'ready');
}

/**
 * Looks for the stored scorecard; where nobody can tell, `known` has to do. An answer that comes after the editor
 * closed, or after another try, is dropped.
 */
export async function loadScorecard({ card, userId, eventId }: ScorecardTarget, known?: UserScorecard): Promise<void> {
  if (!userId || eventId === undefined) return showScorecard(card, known ?? null);
  const load = {};
  latestLoads.set(card, load);
  store.set(scorecardLoadingState(card), 'loading');
  const found = await findUserScorecard(userId, eventId).catch(() => known);
  if (latestLoads.get(card) !== load) return undefined;
  if (found === undefined) store.set(scorecardLoadingState(card), 'failed');
  else showScorecard(card, found);
  return undefined;
}

/** The user's list has the newest form of a scorecard; elsewhere it may come from a store that is behind. */
const findListed = (selected: UserScorecard): UserScorecard | undefined =>
  store.get(scorecardsState).scorecards.find(({ event_id }) => isSameEvent(event_id, selected.event_id));

/** Fills an editor's state, unless another editor of the same scorecard did; the function it gives closes it. */
export function openScorecard(target: ScorecardTarget, selected?: UserScorecard): () => void {
  const { card } = target;
  const others = editors.get(card) ?? 0;
  editors.set(card, others + 1);
  if (!others || store.get(scorecardLoadingState(card)) === 'failed') {
    const listed = selected && findListed(selected);
    if (target.userId && listed) showScorecard(card, listed);
    else void loadScorecard(target, selected);
  }

  return () => {
    const left = (editors.get(card) ?? 1) - 1;
    if (left) {
      editors.set(card, left);
      return;
    }
    editors.delete(card);
    showScorecard(card, null);
    store.set(scorecardLoadingState(card), 'loading');
  };
}
