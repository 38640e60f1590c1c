import { useCallback } from 'react';
import { asked, type Asker } from '@/core/shared/asked';
import { store } from '@/core/store';
import { isAccountSignedIn, writeVote, writtenOrKept } from '@/services/userData';
import { keepVote, type PollVote } from '../pollVote';
import { quizState } from '../state';
import { choiceOf } from './quizMap';

/** The questions in which a vote is on its way. */
const running = new Set<string>();

/** Votes once in a question, as soon as the earlier votes are known. Answers whether it did. */
export async function vote(me: Asker, place: Omit<PollVote, 'userId'>): Promise<boolean> {
  const { uid: userId } = me;
  const { id, idVoted } = place;
  const { quiz, votesUser, voter } = store.get(quizState(id));
  const asked = quiz.get(idVoted);
  const key = JSON.stringify([userId, id, idVoted]);
  if (!asked || !userId || voter !== userId || choiceOf(asked, votesUser[idVoted]) || running.has(key)) return false;
  running.add(key);
  const own = { ...place, userId };
  try {
    // A visitor has no other device.
    await (isAccountSignedIn() ? keepVote(own) : writtenOrKept(writeVote(own)));
    return true;
  } finally {
    running.delete(key);
  }
}

/** Votes in one question of a poll. */
export function useChecked(id: string, idVoted: string) {
  const onCheckedVote = useCallback(
    async (idVote: string): Promise<boolean> => (await asked((me) => vote(me, { id, idVoted, idVote }))) ?? false,
    [id, idVoted],
  );
  return { onCheckedVote };
}
