import { atom } from 'jotai';
import { keyedFamily } from '@/core/keyedFamily';
import type { QuizMap, VotesReal, VotesUser } from './polls/quizMap';

/** Post likes are followed once somebody has seen posts. */
export const newsLikesActiveState = atom(false);

type Quiz = {
  quiz: QuizMap;
  votesUser: VotesUser;
  /** Whose choices `votesUser` are; nobody's before they are known. */
  voter: string | null;
};

const toKey = (id: string): string => id;

/** A poll by the uuid of its post or event. */
export const quizState = keyedFamily(toKey, () => atom<Quiz>({ quiz: new Map(), votesUser: {}, voter: null }));

/** How everybody voted. */
export const votesRealState = keyedFamily(toKey, () => atom<VotesReal>({}));
