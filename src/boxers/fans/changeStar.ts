import { DEFAULT_FAN_STARS, type UserPublic, type VotedBoxer } from '@/core/shared/userState';
import { hour } from '@/core/times';

export type BoxerVoteResult =
  | { ok: true; voted: boolean }
  | { ok: false; reason: 'not_signed_in' | 'limit_reached' | 'already_given' | 'permanent' | 'error' };

type StarChange = {
  boxerId: string;
  /** The fan's public record and the boxer's stars, as they are stored. */
  fan?: UserPublic;
  count?: unknown;
  now: number;
  /** Leaves a star that was given before where it is. */
  onlyGive?: boolean;
};

type ChangedStars = { votedBoxers: VotedBoxer[]; fanStarsAvailable: number; count: number };

/** A number as it is stored; a missing one is 0. */
const toCount = (value: unknown): number => Math.max(0, Number(value ?? 0) || 0);

export const getStars = (fan: UserPublic | undefined): VotedBoxer[] =>
  Array.isArray(fan?.votedBoxers) ? fan.votedBoxers.filter((star) => star?.boxerId) : [];

/** Gives a boxer a star, or takes it back within an hour. A refusal changes nothing. */
export function changeStar({ boxerId, fan, count, now, onlyGive = false }: StarChange): {
  result: BoxerVoteResult;
  changes?: ChangedStars;
} {
  const stars = getStars(fan);
  const left =
    fan?.fanStarsAvailable === undefined
      ? Math.max(0, DEFAULT_FAN_STARS - stars.length)
      : toCount(fan.fanStarsAvailable);
  const given = stars.find((star) => star.boxerId === boxerId);

  if (!given) {
    if (left <= 0) return { result: { ok: false, reason: 'limit_reached' } };
    return {
      result: { ok: true, voted: true },
      changes: {
        votedBoxers: [...stars, { boxerId, votedAt: new Date(now).toISOString() }],
        fanStarsAvailable: left - 1,
        count: toCount(count) + 1,
      },
    };
  }
  if (onlyGive) return { result: { ok: false, reason: 'already_given' } };
  // A star whose time can't be read is an old one.
  const isFresh = now - Date.parse(given.votedAt) <= hour;
  if (!isFresh) return { result: { ok: false, reason: 'permanent' } };
  return {
    result: { ok: true, voted: false },
    changes: {
      votedBoxers: stars.filter((star) => star !== given),
      fanStarsAvailable: left + 1,
      count: Math.max(0, toCount(count) - 1),
    },
  };
}
