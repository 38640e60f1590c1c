import { useAtomValue } from 'jotai';
import { useCallback } from 'react';
import { userAuthDocIdSelect } from '@/core/shared/authState';
import { writeVote, writtenOrKept } from '@/services/userData';

/** Votes in one question of a poll. */
export function useChecked(id: string, idVoted: string) {
  const userId = useAtomValue(userAuthDocIdSelect);
  /** Answers whether there was somebody to vote. */
  const onCheckedVote = useCallback(
    async (idVote: string): Promise<boolean> => {
      if (!userId) return false;
      await writtenOrKept(writeVote({ id, idVoted, idVote, userId }));
      return true;
    },
    [id, idVoted, userId],
  );
  return { onCheckedVote };
}
