import { store } from '@/core/store';
import type { UserScorecard } from '../scorecardRecord';
import { savedPointsState, scorecardLoadingState } from '../state';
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

function show(card: string, scorecard: UserScorecard | null): void {
  latestLoads.delete(card);
  applyScorecardData(card, scorecard);
  store.set(savedPointsState(card), null);
  store.set(scorecardLoadingState(card), 'ready');
}

/** Looks for the stored scorecard. An answer that comes after the editor closed, or after another try, is dropped. */
export async function loadScorecard({ card, userId, eventId }: ScorecardTarget): Promise<void> {
  if (!userId || eventId === undefined) return show(card, null);
  const load = {};
  latestLoads.set(card, load);
  store.set(scorecardLoadingState(card), 'loading');
  const found = await findUserScorecard(userId, eventId).catch(() => undefined);
  if (latestLoads.get(card) !== load) return undefined;
  if (found === undefined) store.set(scorecardLoadingState(card), 'failed');
  else show(card, found);
  return undefined;
}

/** Fills an editor's state, unless another editor of the same scorecard did; the function it gives closes it. */
export function openScorecard(target: ScorecardTarget, selected?: UserScorecard): () => void {
  const { card } = target;
  const others = editors.get(card) ?? 0;
  editors.set(card, others + 1);
  const isThere = others > 0 && store.get(scorecardLoadingState(card)) === 'ready';
  if (selected && !isThere) show(card, selected);
  else if (!others) void loadScorecard(target);

  return () => {
    const left = (editors.get(card) ?? 1) - 1;
    if (left) {
      editors.set(card, left);
      return;
    }
    editors.delete(card);
    show(card, null);
    store.set(scorecardLoadingState(card), 'loading');
  };
}
