import { useAtomValue } from 'jotai';
import { useTranslate, type TextKey } from '@/core/shared/text';
import { activeSurveySessionState } from '../state';

const KEYS = {
  title: 'userSurvey.title',
  invitation_title: 'userSurvey.congratulations.title',
  invitation_body: 'userSurvey.congratulations.description',
  thank_you_title: 'userSurvey.thank_you.title',
  thank_you_body: 'userSurvey.thankYou.description',
} satisfies Record<string, TextKey>;

/** Gives a text of the service's survey, or the app's own where that has none. */
export function useSurveyText(): (name: keyof typeof KEYS) => string {
  const t = useTranslate();
  const survey = useAtomValue(activeSurveySessionState);
  return (name) => survey?.[name].trim() || t(KEYS[name]);
}
