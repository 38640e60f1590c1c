/*
 * Defines the two kinds of survey questions and builds them from the app's own list or from a
 * survey of the service. Both sources give the same row shape, with the answer kept beside the
 * question and empty at first. Each call builds new arrays, which the session relies on when it
 * compares them by reference to notice changes.
 */
import type { TextKey } from '@/core/shared/text';
import type { ActiveSurvey, ActiveSurveyQuestion } from '@/services/userData';

/** A question to be rated; its title is one of the app's texts or the service's own. */
export type SurveyRate = {
  /**
   * A word for the app's own questions, a number as text for the service's; `toAnswers` turns the
   * latter back into a number.
   */
  id: string;
  title: string;
  /** 1 to 5; 0 before it was rated. */
  stars: number;
};
/**
 * An empty `text` means not answered.
 */
export type SurveyAdvice = { id: string; title: string; text: string };

const rate = (id: string, title: TextKey): SurveyRate => ({ id, title, stars: 0 });
const advice = (id: string, title: TextKey): SurveyAdvice => ({ id, title, text: '' });

/** What the app asks while the service has no survey. */
export const ratesInitial = (): SurveyRate[] => [
  rate('boxing_schedule', 'userSurvey.rates.titles.boxingSchedule'),
  rate('boxing_events', 'userSurvey.rates.titles.boxingEvents'),
  rate('boxing_news', 'userSurvey.rates.titles.boxingNews'),
  rate('boxing_highlights', 'userSurvey.rates.titles.boxingHighlights'),
  rate('push_notifications', 'userSurvey.rates.titles.pushNotifications'),
  rate('app_overall', 'userSurvey.rates.titles.appOverall'),
];

/**
 * 'push_notifications' is an id among the rates too. They don't clash, because stars and texts are
 * stored apart.
 */
export const advicesInitial = (): SurveyAdvice[] => [
  advice('how_often', 'userSurvey.advices.titles.howOften'),
  advice('purpose', 'userSurvey.advices.titles.purpose'),
  advice('push_notifications', 'userSurvey.advices.titles.pushNotifications'),
  advice('how_to_make_better', 'userSurvey.advices.titles.howToMakeBetter'),
];

/**
 * Questions of other types drop out, so an unknown one such as 'slider' is not shown. Sorting
 * makes a copy and leaves the survey's own list as it was: sort orders 2 and 1 come out as 1, 2.
 */
function questionsOf({ questions }: ActiveSurvey, type: ActiveSurveyQuestion['type']) {
  return questions
    .filter((question) => question.type === type)
    .toSorted((a, b) => a.sort_order - b.sort_order)
    .map(({ id, prompt }) => ({ id: String(id), title: prompt }));
}

export const ratesFromActiveSurvey = (survey: ActiveSurvey): SurveyRate[] =>
  questionsOf(survey, 'stars').map((question) => ({ ...question, stars: 0 }));

export const advicesFromActiveSurvey = (survey: ActiveSurvey): SurveyAdvice[] =>
  questionsOf(survey, 'text').map((question) => ({ ...question, text: '' }));
