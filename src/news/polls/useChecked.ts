import { useCallback } from 'react';
import { asked, type Asker } from '@/core/shared/asked';
import { store } from '@/core/store';
import { isAccountSignedIn, writeVote, writtenOrKept } from '@/services/userData';
import { keepVote, type PollVote } from '../pollVote';
import { quizState } from '../state';
import { choiceOf } from './quizMap';

/** The questions in which a vote is on its way. */
const running = new Set<string>();

/** Until somebody's earlier votes in a poll are known. */
const votesAreKnown = (id: string, userId: string): Promise<void> =>
  new Promise((resolve) => {
    const stop = store.sub(quizState(id), look);
    function look() {
      if (store.get(quizState(id)).voter !== userId) return;
      stop();
      resolve();
    }
    look();
  });

/** Votes once in a question, unless an earlier vote is known or turns up. Answers whether it did. */
export async function vote(me: Asker, place: Omit<PollVote, 'userId'>): Promise<boolean> {
  const { uid: userId } = me;
  const { id, idVoted } = place;
  const key = JSON.stringify([userId, id, idVoted]);
  const hasVoted = () => {
    const { quiz, votesUser, voter } = store.get(quizState(id));
    const asked = quiz.get(idVoted);
    return !asked || (voter === userId && choiceOf(asked, votesUser[idVoted]) !== undefined);
  };
  if (!userId || hasVoted() || running.has(key)) return false;
  running.add(key);
  const own = { ...place, userId };
  try {
    if (isAccountSignedIn()) {
      await keepVote(own);
      return true;
    }
    // A visitor has no other device, whose votes would have to be looked for.
    await me.after(votesAreKnown(id, userId));
    if (hasVoted()) return false;
    await writtenOrKept(writeVote(own));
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
