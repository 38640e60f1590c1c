/*
 * Sends the survey's answers to the documents, the service or both, as the write mode says, and
 * remembers what was sent. `submitAnswers` reads the atoms first, waits for the added data,
 * writes, and marks the survey as answered once a store has taken it. The sent arrays are kept by
 * reference, so `hasBegunSurvey` can tell sent answers from newer ones.
 */
import { useUserAddedData } from '@/account/useUserAddedData';
import { userAuthDocIdSelect, userIsSignInSelect } from '@/core/shared/authState';
import type { UserAddedData } from '@/core/shared/userState';
import { serviceNow } from '@/core/serviceTime';
import { store } from '@/core/store';
import { getWriteMode, shouldWriteFirebase, shouldWriteMysql } from '@/core/writeMode';
import { setDoc } from '@/platform/documents';
import { getSurveyDoc } from '@/services/paths';
import {
  createRetryIds,
  isSignedIn,
  surveyAnswers,
  writeUserData,
  writtenOrKept,
  type SurveyAnswer,
} from '@/services/userData';
import {
  activeSurveySessionState,
  advicesState,
  completedSurveyIdsState,
  ratesState,
  userSurveyShowState,
} from '../state';
import type { SurveyAdvice, SurveyRate } from './questions';

/** Whether anybody would take the answers: the service takes them of accounts only. */
export function hasSurveyStore(): boolean {
  const mode = getWriteMode('survey');
  const hasUser = store.get(userAuthDocIdSelect) !== null;
  // A visitor has a document but isn't signed in, so 'mysql' alone gives a visitor no store.
  return (hasUser && shouldWriteFirebase(mode)) || (store.get(userIsSignInSelect) && shouldWriteMysql(mode));
}

/**
 * The arrays of the last successful send, held in memory for this run of the app.
 */
let submitted: { rates: SurveyRate[]; advices: SurveyAdvice[] } | undefined;

/** Whether there are answers that weren't sent yet. */
export function hasBegunSurvey(): boolean {
  const [rates, advices] = [store.get(ratesState), store.get(advicesState)];
  // An edit makes a new array, so answers changed after sending count as begun again.
  if (rates === submitted?.rates && advices === submitted.advices) return false;
  return rates.some(({ stars }) => stars > 0) || advices.some(({ text }) => text !== '');
}

/**
 * For surveys of the service, whose ids are numbers. Unrated questions are left out, since 0 is no
 * rating, while empty texts are sent.
 */
const toAnswers = (rates: SurveyRate[], advices: SurveyAdvice[]): SurveyAnswer[] => [
  ...rates.filter(({ stars }) => stars > 0).map(({ id, stars }) => ({ question_id: Number(id), value: { stars } })),
  ...advices.map(({ id, text }) => ({ question_id: Number(id), value: { text } })),
];

const retryKeys = createRetryIds();

/** Remembers that a survey of the service, or the app's own, was answered. */
export function markAnswered(surveyId: number | undefined): void {
  // The set works on numbers, so a stored '5' and a new 5 end up as one entry.
  if (surveyId === undefined) store.set(userSurveyShowState, true);
  else store.set(completedSurveyIdsState, (ids) => [...new Set([...ids.map(Number), surveyId])]);
}

/** Sends the answers; fails when no store took them. */
export async function submitAnswers(getUserAddedData: () => Promise<UserAddedData | undefined>): Promise<void> {
  // Everything is read before the first wait, so an edit made during the send can't mix into it.
  const docId = store.get(userAuthDocIdSelect);
  const survey = store.get(activeSurveySessionState);
  const rates = store.get(ratesState);
  const advices = store.get(advicesState);
  const stars = Object.fromEntries(rates.map((rate) => [rate.id, rate.stars]));
  const texts = Object.fromEntries(advices.map(({ id, text }) => [id, text]));
  // The same account, survey and answers give the same key, which ties a retry to its first
  // attempt. A changed answer makes another key.
  const key = JSON.stringify([docId, survey?.id, stars, texts]);
  const created_at = retryKeys.take(key, () => new Date(serviceNow()).toISOString());
  // The phone may ask about tracking first.
  const added_data = await getUserAddedData();
  // The account may have changed during the wait, and the answers belong to the earlier one.
  if (!isSignedIn(docId)) throw new Error('SURVEY_SUBMIT_FAILED');
  const record = {
    stars,
    texts,
    ...(added_data && { added_data }),
    created_at,
    ...(survey ? { version: 2, survey_id: survey.id } : { version: 1 }),
  };
  // The service gets the document's key too, so the two copies can be matched.
  const answers = {
    firestore_key: created_at,
    payload: record,
    ...(survey && { survey: { id: survey.id, answers: toAnswers(rates, advices) } }),
  };

  // Started once here and shared by both writers below. Merging under `created_at` keeps the
  // person's earlier submissions.
  const inDocuments =
    docId !== null && shouldWriteFirebase(getWriteMode('survey'))
      ? writtenOrKept(setDoc(getSurveyDoc({ docId }), { [created_at]: record }, { merge: true }))
      : undefined;
  const written = await writeUserData('survey', {
    toFirebase: inDocuments && (() => inDocuments),
    toMysql: store.get(userIsSignInSelect) ? () => surveyAnswers.beside(inDocuments, answers) : undefined,
  });
  // One store is enough. When neither took the answers, the time is given back for a retry and
  // nothing is marked as answered.
  if (written.firebase !== 'ok' && written.mysql !== 'ok') {
    retryKeys.giveBack(key, created_at);
    throw new Error('SURVEY_SUBMIT_FAILED');
  }
  // The arrays from the start and not the current ones, so edits made while sending still count as
  // unsent.
  submitted = { rates, advices };
  markAnswered(survey?.id);
}

export function useSubmit(): { submit: () => Promise<void> } {
  const { getUserAddedData } = useUserAddedData();
  return { submit: () => submitAnswers(getUserAddedData) };
}
