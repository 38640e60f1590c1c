/*
 * Notes the latest change this device made to each scorecard, one per user and event, so that
 * reads can count what a store still lacks.
 */
import { store } from '@/core/store';
import type { UserScorecard } from '../scorecardRecord';
import { ownChangesState, type OwnChange } from '../state';
import { isSameEvent } from './mergeScorecards';

type Target = Pick<OwnChange, 'user_id' | 'event_id'>;

const isSameTarget = (one: Target, other: Target): boolean =>
  one.user_id === other.user_id && isSameEvent(one.event_id, other.event_id);

export const findOwnChange = (target: Target): OwnChange | undefined =>
  store.get(ownChangesState).find((change) => isSameTarget(change, target));

/** What this device has saved and a store still lacks. */
export function findKeptScorecard(target: Target): UserScorecard | undefined {
  const own = findOwnChange(target);
  return own?.landedAt ? undefined : own?.scorecard;
}

/** Takes the place of the scorecard's earlier change. */
export const setOwnChange = (change: OwnChange): void =>
  store.set(ownChangesState, (changes) => [...changes.filter((other) => !isSameTarget(other, change)), change]);

/**
 * Compares by identity, not by target: a save that fails late removes its own entry and leaves a
 * newer one that has taken its place.
 */
export const dropOwnChange = (change: OwnChange): void =>
  store.set(ownChangesState, (changes) => changes.filter((other) => other !== change));
