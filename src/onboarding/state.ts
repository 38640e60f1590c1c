import { createLocalStorageAtom, getsAsync } from '@/core/persisted';
import { personalAtom } from '@/core/shared/person';
import type { ActiveSurvey } from '@/services/userData';
import { ANYIP_USER_PREFERENCE_KEY, readAnyipUserPreference, type AnyipUserPreference } from './consent/preference';
import { advicesInitial, ratesInitial } from './survey/questions';

/** The service's survey in use; none while the app asks its own questions. */
export const activeSurveySessionState = personalAtom<ActiveSurvey | null>(null);

/** The questions of the survey in use, with their answers. */
export const ratesState = personalAtom(ratesInitial());
export const advicesState = personalAtom(advicesInitial());

/** The service's surveys that were submitted from this device. */
export const completedSurveyIdsState = createLocalStorageAtom<Array<number | string>>(
  'completedSurveyIds',
  [],
  [getsAsync.getAsyncArray, getsAsync.setAsyncValue],
);

/** True once the app's own survey was submitted from this device. */
export const userSurveyShowState = createLocalStorageAtom('userSurveyShow', false, [
  getsAsync.getAsyncBoolean,
  getsAsync.setAsyncValue,
]);

export const anyipUserPreferenceState = createLocalStorageAtom<AnyipUserPreference>(
  ANYIP_USER_PREFERENCE_KEY,
  'default',
  [getsAsync.createGetCustomEffect(readAnyipUserPreference), getsAsync.setAsyncValue],
);
