import { store } from '@/core/store';
import type { UserScorecard } from '../scorecardRecord';
import { ownChangesState, type OwnChange } from '../state';
import { isSameEvent } from './mergeScorecards';

type Target = Pick<OwnChange, 'user_id' | 'event_id'>;

const isSameTarget = (one: Target, other: Target): boolean =>
  one.user_id === other.user_id && isSameEvent(one.event_id, other.event_id);

export const findOwnChange = (target: Target): OwnChange | undefined =>
  store.get(ownChangesState).find((change) => isSameTarget(change, target));

/** Takes the place of the scorecard's earlier change. */
export const setOwnChange = (change: OwnChange): void =>
  store.set(ownChangesState, (changes) => [...changes.filter((other) => !isSameTarget(other, change)), change]);

export const dropOwnChange = (change: OwnChange): void =>
  store.set(ownChangesState, (changes) => changes.filter((other) => other !== change));

const saving = new Map<string, UserScorecard>();
const keyOf = ({ user_id, event_id }: Target): string => `${user_id} ${event_id}`;

/** What is on its way to the stores, which may take long to answer. */
export const findSaving = (target: Target): UserScorecard | undefined => saving.get(keyOf(target));

export function setSaving(target: Target, scorecard: UserScorecard): { end(): void } {
  const key = keyOf(target);
  saving.set(key, scorecard);
  return { end: () => void (saving.get(key) === scorecard && saving.delete(key)) };
}
