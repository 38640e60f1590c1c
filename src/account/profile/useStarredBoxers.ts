/*
 * Sorts the stars of a public record, has `useBoxerById` fetch the boxers, and joins the two by
 * the id that was asked for. A star whose boxer isn't there stays in the list without
 * `attributes`.
 */
import { useMemo } from 'react';
import type { UserPublic, VotedBoxer } from '@/core/shared/userState';
import { useBoxerById } from '@/events/useBoxerById';
import type { StarredBoxer } from './UserProfileBoxerListItem';

/**
 * A date that can't be read counts as 0 and sorts last; NaN would make the order unreliable.
 */
const timeOf = ({ votedAt }: VotedBoxer): number => Date.parse(votedAt) || 0;

/** A fan's stars with the boxers' records, the newest first. */
export function useStarredBoxers(record: UserPublic | null) {
  const votedBoxers = record?.votedBoxers;
  // Sorts a copy, because `sort` would reorder the record's own array.
  const stars = useMemo(() => [...(votedBoxers ?? [])].sort((a, b) => timeOf(b) - timeOf(a)), [votedBoxers]);
  const ids = useMemo(() => stars.map(({ boxerId }) => boxerId).filter(Boolean), [stars]);
  const { boxers, isLoading, onRefresh } = useBoxerById(ids, record !== null);

  const starred = useMemo(
    () =>
      stars.map((star): StarredBoxer => ({
        ...star,
        attributes: boxers.find(({ _requestedUuid: id }) => id === star.boxerId),
      })),
    [stars, boxers],
  );
  return { starred, isLoading, onRefresh };
}
