/*
 * Brings a poll's questions, the user's own votes and everybody's counts into shared atoms and
 * reads them back for the screen. Questions arrive from two sources, the caller's list and the
 * poll's document, and both are merged into the same atom, so their order of arrival isn't fixed.
 * The user's votes are stored together with the id of their owner, which decides whether they may
 * be shown. Live counts are kept apart, and votes not yet counted are added only when they are
 * read.
 */
import { useAtomValue } from 'jotai';
import { useEffect, useMemo, useState } from 'react';
import { useSight } from '@/core/hooks';
import { userAuthDocIdSelect } from '@/core/shared/authState';
import { store } from '@/core/store';
import { keepTrying } from '@/core/waiting';
import { getDoc } from '@/platform/documents';
import { onValue } from '@/platform/realtime';
import { getQuizDoc, getQuizRef } from '@/services/paths';
import type { QuizFight } from '@/services/records';
import { documentsService } from '@/services/watched';
import { followOwnVotes, keptVotesState, type PollVote } from '../pollVote';
import { quizState, votesRealState } from '../state';
import {
  documentToQuiz,
  isMap,
  mergeDocument,
  mergeQuiz,
  quizzesFightToQuiz,
  type QuizMap,
  type VotesReal,
  type VotesUser,
} from './quizMap';

/** The questions that the poll's document has. */
export const getQuiz = async ({ id }: { id: string }): Promise<QuizMap> =>
  documentToQuiz((await getDoc(getQuizDoc({ id }))).data());

/**
 * The merge decides whose texts win: by default the newer question replaces the known one, while
 * `mergeDocument` keeps known titles.
 */
const addQuestions = (id: string, questions: QuizMap, merge = mergeQuiz): void =>
  store.set(quizState(id), (known) => ({ ...known, quiz: merge(known.quiz, questions) }));

/**
 * One shared object, so that its identity stays the same between renders.
 */
const NO_VOTES: VotesUser = {};

type Poll = { id: string; quizzesFight?: QuizFight[] };

/** A poll's questions, from the service and from its document, with the user's own votes. */
export function useQuiz({ id, quizzesFight }: Poll) {
  const userId = useAtomValue(userAuthDocIdSelect);
  const votes = useAtomValue(quizState(id));
  const isSeen = useSight();
  const [loaded, setLoaded] = useState<string>();

  const given = useMemo(() => quizzesFightToQuiz(quizzesFight ?? []), [quizzesFight]);
  useEffect(() => {
    // Merging an empty map would still put a new object into the atom and wake its readers for
    // nothing.
    if (given.size > 0) addQuestions(id, given);
  }, [id, given]);

  useEffect(() => {
    // An answer that comes after the poll has changed or the screen has gone must not touch the
    // state.
    let isCurrent = true;
    // A failed load ends the loading state, too, yet its promise still rejects for `keepTrying`.
    const load = () =>
      getQuiz({ id })
        .then((questions) => isCurrent && addQuestions(id, questions, mergeDocument))
        .finally(() => isCurrent && setLoaded(id));
    const stopTrying = keepTrying(documentsService, load, isSeen);
    return () => {
      isCurrent = false;
      stopTrying();
    };
  }, [id, isSeen]);

  // `voter` is set together with the votes, even when there are none: `vote` in useChecked waits
  // for exactly this id before it writes.
  useEffect(() => {
    const take = (votesUser: VotesUser) =>
      store.set(quizState(id), (known) => ({ ...known, votesUser, voter: userId }));
    if (!userId) {
      take({});
      return undefined;
    }
    return followOwnVotes({ id, userId }, take);
  }, [id, userId]);

  return {
    // The first drawing comes before the effects.
    votes: {
      quiz: votes.quiz.size > 0 ? votes.quiz : given,
      // Those of who left show to nobody else while the next one's are on their way.
      votesUser: votes.voter === userId ? votes.votesUser : NO_VOTES,
    },
    loadingVotes: loaded !== id,
  };
}

/**
 * Copies both levels, since the counts belong to the store. A count of 3 becomes 4; a missing or
 * non-numeric one counts as 0 and becomes 1.
 */
const withVote = (counts: VotesReal, { idVoted, idVote }: PollVote): VotesReal => {
  const question = counts[idVoted] ?? {};
  return { ...counts, [idVoted]: { ...question, [idVote]: (Number(question[idVote]) || 0) + 1 } };
};

/** How everybody votes in a poll, as it happens. */
export function useQuizzesReal({ id }: { id: string }): VotesReal {
  useEffect(
    () =>
      onValue(getQuizRef({ id }), (node) => {
        // A node without a value gives an empty object, which clears the counts shown before.
        const found = node.val() ?? {};
        if (isMap(found)) store.set(votesRealState(id), found as VotesReal);
      }),
    [id],
  );
  const counts = useAtomValue(votesRealState(id));
  const kept = useAtomValue(keptVotesState);
  const userId = useAtomValue(userAuthDocIdSelect);
  // A kept vote is added only until it is marked as counted, or it would show twice.
  return useMemo(
    () => kept.filter((own) => own.id === id && own.userId === userId && !own.isCounted).reduce(withVote, counts),
    [kept, counts, id, userId],
  );
}
