/*
 * Chooses which survey is in use and whether a launch should show it. Both ways in, `loadSurvey`
 * for an opened screen and `isSurveyDue` for a launch, fetch the service's survey and then call
 * `begin`, which fills the three atoms together. `begin` steps back when answers were begun or the
 * questions changed during the fetch.
 */
import { getConfigNumber } from '@/core/remoteConfig/getters';
import { userAuthDocIdSelect } from '@/core/shared/authState';
import { store } from '@/core/store';
import { startPatience } from '@/core/times';
import { withTimeout } from '@/core/utils/timeout';
import { getWriteMode, shouldWriteFirebase } from '@/core/writeMode';
import { getDoc } from '@/platform/documents';
import { getSurveyDoc } from '@/services/paths';
import { fetchActiveSurvey, type ActiveSurvey } from '@/services/userData';
import {
  activeSurveySessionState,
  advicesState,
  completedSurveyIdsState,
  ratesState,
  userSurveyShowState,
} from '../state';
import {
  advicesFromActiveSurvey,
  advicesInitial,
  ratesFromActiveSurvey,
  ratesInitial,
  type SurveyAdvice,
  type SurveyRate,
} from './questions';
import { hasBegunSurvey, hasSurveyStore, markAnswered } from './submit';

/**
 * Gives a new array even when no id matches. That new reference is how `begin` notices an edit.
 */
const replace = <Row extends { id: string }>(rows: Row[], row: Row): Row[] =>
  rows.map((known) => (known.id === row.id ? row : known));

export const setRate = (row: SurveyRate): void => store.set(ratesState, (rows) => replace(rows, row));
export const setAdvice = (row: SurveyAdvice): void => store.set(advicesState, (rows) => replace(rows, row));

/** The service's survey, and a way to begin with it (or with the app's own) that never takes begun answers away. */
async function askForSurvey() {
  // Taken before the fetch, to be compared by reference after it.
  const rates = store.get(ratesState);
  const advices = store.get(advicesState);
  const survey = await fetchActiveSurvey();
  const begin = (next: ActiveSurvey | null) => {
    // The first check covers answers from before the fetch, the other two a change during it, even
    // one that left everything empty.
    if (hasBegunSurvey() || store.get(ratesState) !== rates || store.get(advicesState) !== advices) return;
    store.set(activeSurveySessionState, next);
    store.set(ratesState, next ? ratesFromActiveSurvey(next) : ratesInitial());
    store.set(advicesState, next ? advicesFromActiveSurvey(next) : advicesInitial());
  };
  return { survey, begin };
}

/** For a survey that somebody opened, not the launch. */
export async function loadSurvey(): Promise<void> {
  // Loading again would clear the stars and texts of the survey in use.
  if (store.get(activeSurveySessionState)) return;
  const { survey, begin } = await askForSurvey();
  if (survey && !survey.already_completed) begin(survey);
}

/** Whether the person answered it on another device: the documents know that of every survey. */
async function isAnsweredElsewhere(surveyId: number | undefined): Promise<boolean> {
  const docId = store.get(userAuthDocIdSelect);
  if (!docId || !shouldWriteFirebase(getWriteMode('survey'))) return false;
  // A failed read counts as not found, so being offline doesn't fail the launch.
  const looking = getDoc(getSurveyDoc({ docId })).catch(() => undefined);
  // The launch waits for this, so the wait is limited.
  const found = await withTimeout(looking, startPatience);
  const submissions = found && 'data' in found ? Object.values(found.data() ?? {}) : [];
  // Records of the app's own survey have no `survey_id`, so `undefined` finds exactly those
  // without one. Looking for 5 passes over a record with 4.
  const isAnswered = submissions.some((submission) => (submission as { survey_id?: number })?.survey_id === surveyId);
  // Remembered on this device, so that later launches needn't read the document for it.
  if (isAnswered) markAnswered(surveyId);
  return isAnswered;
}

/**
 * With every third launch, 9 is a turn and 10 is not. Zero or a missing number means no turn at
 * all.
 */
const isTurn = (launchCount: number, every: number): boolean => every > 0 && launchCount % every === 0;

/** Whether this launch asks for the person's opinion; then its questions are ready. */
export async function isSurveyDue(launchCount: number): Promise<boolean> {
  if (!hasSurveyStore()) return false;
  const { survey, begin } = await askForSurvey();
  if (!survey) {
    // Puts the app's own questions back, whether or not this launch is a turn.
    begin(null);
    const isOwnDue = !store.get(userSurveyShowState) && isTurn(launchCount, getConfigNumber('showUserSurvey'));
    return isOwnDue && !(await isAnsweredElsewhere(undefined));
  }
  // While the service has a survey, the app's own waits.
  const isCompleted = survey.already_completed || store.get(completedSurveyIdsState).map(Number).includes(survey.id);
  // The document is read last, once the survey is open and it is its turn, which spares other
  // launches the wait.
  const isDue =
    !isCompleted && isTurn(launchCount, survey.show_every_n_launches) && !(await isAnsweredElsewhere(survey.id));
  // A survey that isn't due leaves the questions as they are.
  if (isDue) begin(survey);
  return isDue;
}
