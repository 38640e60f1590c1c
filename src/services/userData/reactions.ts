import { getDatabase, increment, ref, update } from '@/platform/realtime';
import { getLikeRefPath, getUserLikeRefPath, getUserVotedRefPath, getVoteRefPath } from '../paths';

type Like = { collection: string; id: string; idLike: string; userId: string };
type Vote = { id: string; idVoted: string; idVote: string; userId: string };

/** Moves an item's like counter and the user's flag in one write, so that they never part. */
export const writeLike = (like: Like, isLiked: boolean): Promise<void> =>
  update(ref(getDatabase()), {
    [getLikeRefPath(like)]: increment(isLiked ? 1 : -1),
    [getUserLikeRefPath(like)]: isLiked,
  });

/** Counts a vote and remembers it for the user, in one write. */
export const writeVote = (vote: Vote): Promise<void> =>
  update(ref(getDatabase()), {
    [getVoteRefPath(vote)]: increment(1),
    [getUserVotedRefPath(vote)]: true,
  });
