/*
 * Ties the following of a user's scorecards to the life of a component, and hands out the shared
 * list.
 */
import { useAtomValue } from 'jotai';
import { useEffect, useState } from 'react';
import { scorecardsState } from '../state';
import { followScorecards } from '../stores/followScorecards';

/** The user's scorecards, up to date while somebody looks. */
export function useFetchUserScorecards(userId: string | null) {
  const [tries, setTries] = useState(0);
  // A retry raises `tries`, which stops the running follower and starts another.
  useEffect(() => (userId ? followScorecards(userId) : undefined), [userId, tries]);
  return { userScorecards: useAtomValue(scorecardsState), retry: () => setTries(tries + 1) };
}
