import { store } from '@/core/store';
import { onServicesBack } from '@/services/serviceWatch';
import type { UserScorecard } from '../scorecardRecord';
import {
  currentUserScorecardState,
  ownChangesState,
  savedPointsState,
  scorecardLoadingState,
  scorecardsState,
} from '../state';
import { isSameEvent } from '../stores/mergeScorecards';
import { findKeptScorecard, findOwnChange } from '../stores/ownChanges';
import { type EventId, findUserScorecard, followUserScorecard } from '../stores/readScorecards';
import { applyScorecardData } from './scorecardPoints';
import { findUnsaved } from './unsavedRounds';

/** Whose scorecard of which event an editor shows. */
export type ScorecardTarget = {
  /** The key of its state. */
  card: string;
  userId: string | null;
  eventId?: EventId;
};

/** Cards with an editor: how many they have, and the end of their listening. */
const editors = new Map<string, { count: number; stop: () => void }>();
const latestLoads = new Map<string, Promise<unknown>>();

export const isScorecardOpen = (card: string): boolean => editors.has(card);

/** Shows a stored scorecard in its editors, or a fresh one, with the rounds that are still to be saved. */
export function showScorecard(card: string, scorecard: UserScorecard | null): void {
  latestLoads.delete(card);
  applyScorecardData(card, scorecard, findUnsaved(card)?.rounds);
  store.set(savedPointsState(card), null);
  store.set(scorecardLoadingState(card), 'ready');
}

/**
 * Looks for the stored scorecard; where nobody can tell, `known` has to do. What is still to be saved, or to reach the
 * stores, shows meanwhile. An answer that comes after the editor closed, or after another try, is dropped.
 */
export async function loadScorecard({ card, userId, eventId }: ScorecardTarget, known?: UserScorecard): Promise<void> {
  if (!userId || eventId === undefined) return showScorecard(card, known ?? null);
  const unsaved = findUnsaved(card);
  const kept = findKeptScorecard({ user_id: userId, event_id: String(eventId) });
  if (kept || unsaved) showScorecard(card, kept ?? unsaved?.base ?? null);
  else store.set(scorecardLoadingState(card), 'loading');
  const load = findUserScorecard(userId, eventId).catch(() => known ?? unsaved?.base);
  latestLoads.set(card, load);
  const found = await load;
  if (latestLoads.get(card) !== load) return undefined;
  if (found !== undefined) return showScorecard(card, found);
  latestLoads.delete(card);
  store.set(scorecardLoadingState(card), 'failed');
  return undefined;
}

/** A scorecard may show before the stored one is known. */
export const untilLoaded = async (card: string): Promise<unknown> => latestLoads.get(card);

/** The user's list has the newest form of a scorecard; elsewhere it may come from a store that is behind. */
const findListed = (selected: UserScorecard): UserScorecard | undefined =>
  store.get(scorecardsState).scorecards.find(({ event_id }) => isSameEvent(event_id, selected.event_id));

/** Shows what another device has saved later than this one, as soon as that is known. */
function followOthers({ card, userId, eventId }: ScorecardTarget): () => void {
  if (!userId || eventId === undefined) return () => {};
  const target = { user_id: userId, event_id: String(eventId) };

  let change = findOwnChange(target);
  const stopChanges = store.sub(ownChangesState, () => {
    const own = findOwnChange(target);
    if (own === change) return;
    change = own;
    if (own?.isOutdone) showScorecard(card, own.scorecard ?? null);
  });

  let newest: UserScorecard | undefined;
  const showNewest = () => {
    const known = Math.max(store.get(currentUserScorecardState(card))?.saved_at ?? 0, change?.saved_at ?? 0);
    if (newest && !latestLoads.has(card) && (newest.saved_at ?? 0) > known) showScorecard(card, newest);
  };
  const stopDocuments = followUserScorecard(userId, eventId, (stored) => {
    newest = stored;
    showNewest();
  });
  // One may have come while the stores were still being asked.
  const stopShown = store.sub(currentUserScorecardState(card), showNewest);
  return () => [stopChanges, stopDocuments, stopShown].forEach((stop) => stop());
}

function followStores(target: ScorecardTarget, selected?: UserScorecard): () => void {
  const stopFollowing = followOthers(target);
  const subscription = onServicesBack(() => {
    if (store.get(scorecardLoadingState(target.card)) === 'failed') void loadScorecard(target, selected);
  });
  return () => {
    stopFollowing();
    subscription.remove();
  };
}

/** Fills an editor's state, unless another editor of the same scorecard did; the function it gives closes it. */
export function openScorecard(target: ScorecardTarget, selected?: UserScorecard): () => void {
  const { card } = target;
  const editor = editors.get(card) ?? { count: 0, stop: followStores(target, selected) };
  editors.set(card, editor);
  editor.count += 1;
  if (editor.count === 1 || store.get(scorecardLoadingState(card)) === 'failed') {
    const listed = selected && findListed(selected);
    if (target.userId && listed) showScorecard(card, listed);
    else void loadScorecard(target, selected);
  }

  return () => {
    editor.count -= 1;
    if (editor.count) return;
    editors.delete(card);
    editor.stop();
    latestLoads.delete(card);
    applyScorecardData(card, null);
    store.set(savedPointsState(card), null);
    store.set(scorecardLoadingState(card), 'loading');
  };
}
