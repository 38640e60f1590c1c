import { atom, type Atom } from 'jotai';
import { keyedFamily } from '@/core/keyedFamily';
import { userAuthDocIdSelect } from '@/core/shared/authState';
import { isNonNullable } from '@/core/utils';
import { maxRows, maxScoreValue, maxValue } from './rounds';
import type { ScorecardListItem, UserScorecard } from './scorecardRecord';
import { mergeScorecards } from './stores/mergeScorecards';

/** Scorecards as one store listed them, and when it was asked. */
export type StoreAnswer = { scorecards: readonly ScorecardListItem[]; askedAt: number };

export type StoredList = {
  user_id: string;
  service?: StoreAnswer;
  documents?: StoreAnswer;
  /** Failed: nobody could tell whether there is more. */
  status: 'loading' | 'ready' | 'failed';
};

export const storedListState = atom<StoredList>({ user_id: '', status: 'loading' });

/** What this device did to a scorecard since the app started, or before, if a store still lacks it. */
export type OwnChange = {
  user_id: string;
  event_id: string;
  saved_at: number;
  /** None after a reset. */
  scorecard?: UserScorecard;
  /** Absent while a store still lacks it. */
  landedAt?: number;
};

/** The latest change of each scorecard: answers of stores that were asked before it landed don't know it. */
export const ownChangesState = atom<readonly OwnChange[]>([]);

/** The signed-in user's scorecards, newest event first. */
export const scorecardsState = atom((get) => {
  const user_id = get(userAuthDocIdSelect) ?? '';
  const { service, documents, status, user_id: owner } = get(storedListState);
  const answers = owner === user_id ? [service, documents].filter(isNonNullable) : [];
  const changes = get(ownChangesState).filter((change) => change.user_id === user_id);
  const scorecards = mergeScorecards(answers, changes);
  return { user_id, scorecards, status: owner === user_id ? status : 'loading' };
});

/*
 * An editor's state belongs to one user's scorecard of one event, and all editors of that one share it: another may be
 * opened over the first.
 */
const forCard = <Member>(create: (card: string) => Member) => keyedFamily((card: string) => card, create);

export const freshValues: readonly number[] = Array.from({ length: maxRows }, () => maxValue);
export const untouched: readonly boolean[] = Array.from({ length: maxRows }, () => false);

/** "ready" once the stored scorecard is known, or nobody can tell: what turns up later joins what is shown. */
export const scorecardLoadingState = forCard(() => atom<'loading' | 'ready'>('loading'));
/** The stored scorecard that is open; none while a new one is edited. */
export const currentUserScorecardState = forCard(() => atom<UserScorecard | null>(null));

/** The last change didn't get through, or not yet; nothing once that is over, or another round is scored. */
export const problemState = forCard(() => atom<'failed' | 'kept' | undefined>(undefined));

export const leftBoxerValuesState = forCard(() => atom(freshValues));
export const rightBoxerValuesState = forCard(() => atom(freshValues));
/** The rounds that are scored. */
export const userHasInteracted = forCard(() => atom(untouched));

/** All of them; the same object for as long as nobody changes one. */
export const pointsState = forCard((card) =>
  atom((get) => ({
    left: get(leftBoxerValuesState(card)),
    right: get(rightBoxerValuesState(card)),
    touched: get(userHasInteracted(card)),
  })),
);

type Points = { left: readonly number[]; right: readonly number[]; touched: readonly boolean[] };

/** Those that the stores have. */
export const savedPointsState = forCard(() => atom<Points | null>(null));

type Values = typeof leftBoxerValuesState;

const shown = (values: Values): ((card: string) => Atom<number[]>) =>
  forCard((card) =>
    atom((get) =>
      get(values(card)).map((value, round) => (get(userHasInteracted(card))[round] ? value : value || maxValue)),
    ),
  );

const total = (values: Values): ((card: string) => Atom<number>) =>
  forCard((card) =>
    atom((get) => {
      const isScored = get(userHasInteracted(card));
      const sum = get(values(card)).reduce((points, value, round) => points + (isScored[round] ? value : 0), 0);
      return Math.min(sum, maxScoreValue);
    }),
  );

export const displayLeftBoxerValuesState = shown(leftBoxerValuesState);
export const displayRightBoxerValuesState = shown(rightBoxerValuesState);
export const firstBoxerScoreState = total(leftBoxerValuesState);
export const secondBoxerScoreState = total(rightBoxerValuesState);
export const activatedRowsCount = forCard((card) => atom((get) => get(userHasInteracted(card)).filter(Boolean).length));
