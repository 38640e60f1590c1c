import { useAtomValue } from 'jotai';
import { useCallback } from 'react';
import { userAuthDocIdSelect } from '@/core/shared/authState';
import { store } from '@/core/store';
import { writeVote, writtenOrKept } from '@/services/userData';
import { quizState } from '../state';
import { choiceOf } from './quizMap';

type Vote = Parameters<typeof writeVote>[0];

/** The questions in which a vote is on its way. */
const running = new Set<string>();

/** Votes once in a question, as soon as the earlier votes are known. Answers whether it did. */
export async function vote({ idVote, ...question }: Vote): Promise<boolean> {
  const { id, idVoted, userId } = question;
  const { quiz, votesUser, voter } = store.get(quizState(id));
  const asked = quiz.get(idVoted);
  const key = JSON.stringify([userId, id, idVoted]);
  if (!asked || voter !== userId || choiceOf(asked, votesUser[idVoted]) || running.has(key)) return false;
  running.add(key);
  try {
    await writtenOrKept(writeVote({ idVote, ...question }));
    return true;
  } finally {
    running.delete(key);
  }
}

/** Votes in one question of a poll. */
export function useChecked(id: string, idVoted: string) {
  const userId = useAtomValue(userAuthDocIdSelect);
  const onCheckedVote = useCallback(
    async (idVote: string): Promise<boolean> => userId !== null && vote({ id, idVoted, idVote, userId }),
    [id, idVoted, userId],
  );
  return { onCheckedVote };
}
