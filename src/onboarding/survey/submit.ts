import { useUserAddedData } from '@/account/useUserAddedData';
import { userAuthDocIdSelect, userIsSignInSelect } from '@/core/shared/authState';
import { store } from '@/core/store';
import { getWriteMode, shouldWriteFirebase, shouldWriteMysql } from '@/core/writeMode';
import { setDoc } from '@/platform/documents';
import { getSurveyDoc } from '@/services/paths';
import { submitSurvey, submitSurveyAnswers, writeUserData, type SurveyAnswer } from '@/services/userData';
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
  return (hasUser && shouldWriteFirebase(mode)) || (store.get(userIsSignInSelect) && shouldWriteMysql(mode));
}

let sent: { rates: SurveyRate[]; advices: SurveyAdvice[] } | undefined;

/** Whether there are answers that weren't sent yet. */
export function hasBegunSurvey(): boolean {
  const [rates, advices] = [store.get(ratesState), store.get(advicesState)];
  if (rates === sent?.rates && advices === sent.advices) return false;
  return rates.some(({ stars }) => stars > 0) || advices.some(({ text }) => text !== '');
}

const toAnswers = (rates: SurveyRate[], advices: SurveyAdvice[]): SurveyAnswer[] => [
  ...rates.filter(({ stars }) => stars > 0).map(({ id, stars }) => ({ question_id: Number(id), value: { stars } })),
  ...advices.map(({ id, text }) => ({ question_id: Number(id), value: { text } })),
];

/** `submit` sends the answers; fails when no store took them. */
export function useSubmit(): { submit: () => Promise<void> } {
  const { getUserAddedData } = useUserAddedData();

  async function submit(): Promise<void> {
    const docId = store.get(userAuthDocIdSelect);
    const survey = store.get(activeSurveySessionState);
    const rates = store.get(ratesState);
    const advices = store.get(advicesState);
    const created_at = new Date().toISOString();
    const added_data = await getUserAddedData();
    const record = {
      stars: Object.fromEntries(rates.map(({ id, stars }) => [id, stars])),
      texts: Object.fromEntries(advices.map(({ id, text }) => [id, text])),
      ...(added_data && { added_data }),
      created_at,
      ...(survey ? { version: 2, survey_id: survey.id } : { version: 1 }),
    };
    const toService = () =>
      survey ? submitSurveyAnswers(survey.id, toAnswers(rates, advices), created_at) : submitSurvey(record, created_at);

    const written = await writeUserData('survey', {
      toFirebase: docId ? () => setDoc(getSurveyDoc({ docId }), { [created_at]: record }, { merge: true }) : undefined,
      toMysql: store.get(userIsSignInSelect) ? toService : undefined,
    });
    if (written.firebase !== 'ok' && written.mysql !== 'ok') throw new Error('SURVEY_SUBMIT_FAILED');
    sent = { rates, advices };
    if (!survey) return store.set(userSurveyShowState, true);
    store.set(completedSurveyIdsState, (ids) => [...new Set([...ids.map(Number), survey.id])]);
  }

  return { submit };
}
