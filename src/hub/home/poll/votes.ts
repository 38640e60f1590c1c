import { useEffect, useMemo, useState } from 'react';
import { followOwnVotes } from '@/news/pollVote';
import type { NewsData } from '@/services/records';
import { REVEAL_PATIENCE } from '../reveal';

/** By a poll's uuid: whether the user has answered it; null when that can't be read. */
type VotedMap = Readonly<Record<string, boolean | null>>;

export const pollId = ({ attributes }: NewsData): string => attributes.uuid;

const isRecord = (value: unknown): value is object => typeof value === 'object' && value !== null;

/** Whether a vote node holds a choice. */
export const userHasVote = (node: unknown): boolean =>
  isRecord(node) && Object.values(node).some((options) => isRecord(options) && Object.values(options).some(Boolean));

/** The first poll that the user surely hasn't answered. */
export const firstUnvotedId = (polls: readonly NewsData[], voted: VotedMap, skip?: string | null): string | null =>
  polls.map(pollId).find((id) => id !== skip && voted[id] === false) ?? null;

const toAll = (ids: string[], value: boolean | null): VotedMap => Object.fromEntries(ids.map((id) => [id, value]));

/** Follows the user's votes in these polls. Without a user nothing is answered. */
export function useVoted(polls: readonly NewsData[], userId: string | null): VotedMap {
  const [voted, setVoted] = useState<VotedMap>({});
  const list = polls.map(pollId).join(',');
  useEffect(() => {
    if (!userId) return undefined;
    const ids = list.split(',');
    const put = (id: string, value: boolean | null) => setVoted((known) => ({ ...known, [id]: value }));
    const stops = ids.map((id) =>
      followOwnVotes(
        { id, userId },
        (votes) => put(id, userHasVote(votes)),
        () => put(id, null),
      ),
    );
    // Without a connection some never answer.
    const patience = setTimeout(() => setVoted((known) => ({ ...toAll(ids, null), ...known })), REVEAL_PATIENCE);
    return () => {
      clearTimeout(patience);
      for (const stop of stops) stop();
    };
  }, [list, userId]);
  return useMemo(() => (userId ? voted : toAll(list.split(','), false)), [userId, voted, list]);
}
