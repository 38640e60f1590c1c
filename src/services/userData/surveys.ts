import * as v from 'valibot';
import { pathSegment } from '../api/query';
import { list, neededNumber, neededText, read, text } from '../schemas';
import { userApiFetch, userApiSend, withBody } from './client';
import { outgoing } from './outbox';

const question = v.object({
  id: neededNumber,
  type: v.picklist(['stars', 'text']),
  prompt: neededText,
  sort_order: v.fallback(neededNumber, 0),
});

const activeSurvey = v.object({
  id: neededNumber,
  // In place of the app's own texts, unless they are blank.
  title: text,
  invitation_title: text,
  invitation_body: text,
  thank_you_title: text,
  thank_you_body: text,
  /** By this user. */
  already_completed: v.fallback(v.boolean(), false),
  /** 0: the launch never opens it. */
  show_every_n_launches: v.fallback(neededNumber, 0),
  questions: list(question),
});

/** The survey that the service runs now. */
export type ActiveSurvey = v.InferOutput<typeof activeSurvey>;
export type ActiveSurveyQuestion = v.InferOutput<typeof question>;

const surveyAnswer = v.object({
  question_id: v.number(),
  value: v.union([v.object({ stars: v.number() }), v.object({ text: v.string() })]),
});
export type SurveyAnswer = v.InferOutput<typeof surveyAnswer>;

/** An absent survey, one that can't be read and a failed call are the same here. */
export const fetchActiveSurvey = async (): Promise<ActiveSurvey | null> =>
  read(activeSurvey, await userApiFetch('/v2/surveys/active').catch(() => null)) ?? null;

export const submitSurvey = (payload: unknown, firestore_key?: string): Promise<unknown> =>
  userApiSend('/v2/me/survey', withBody('POST', { payload, firestore_key: firestore_key || undefined }));

export const submitSurveyAnswers = async (
  surveyId: string | number,
  answers: SurveyAnswer[],
  firestore_key?: string,
): Promise<unknown> => {
  const body = { answers, firestore_key: firestore_key || undefined };
  return userApiSend(`/v2/surveys/${pathSegment(surveyId)}/answers`, withBody('POST', body));
};

/** One person's answers; by their key the service knows those that it already has. */
export const surveyAnswers = outgoing('survey', {
  label: 'survey:mysql',
  params: v.object({
    firestore_key: v.string(),
    payload: v.record(v.string(), v.unknown()),
    /** To the service's survey; without it they belong to the app's own. */
    survey: v.optional(v.object({ id: v.number(), answers: v.array(surveyAnswer) })),
  }),
  subjectOf: ({ firestore_key }) => `survey:${firestore_key}`,
  send: ({ firestore_key, payload, survey }) =>
    survey ? submitSurveyAnswers(survey.id, survey.answers, firestore_key) : submitSurvey(payload, firestore_key),
});
