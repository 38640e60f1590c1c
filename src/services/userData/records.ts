import * as v from 'valibot';
import { getStoredApiMode } from '../api/apiMode';
import { pathSegment } from '../api/query';
import { neededText, sentText } from '../schemas';
import { apiRequest, askService, readPage, userApiFetchList, userApiSend, withBody } from './client';
import { countOf } from './comments';
import { outgoing } from './outbox';

// Scorecards
const scorecardDto = v.object({
  id: neededText,
  event_id: neededText,
  firestore_id: sentText,
  /** The scorecard as it was sent. */
  payload: v.optional(v.unknown()),
});
export type ScorecardDto = v.InferOutput<typeof scorecardDto>;
type NewScorecard = { event_id: number; payload: unknown; firestore_id?: string };

export const listScorecards = async (): Promise<ScorecardDto[] | null> =>
  readPage(scorecardDto, await userApiFetchList('/v2/me/scorecards'))?.data ?? null;

/** Also saves a changed scorecard: the service keeps one for each event. */
export const createScorecard = (entry: NewScorecard): Promise<unknown> =>
  userApiSend('/v2/me/scorecards', withBody('POST', entry));

export const deleteScorecard = async (id: string): Promise<unknown> =>
  userApiSend(`/v2/me/scorecards/${pathSegment(id)}`, { method: 'DELETE' });

// Fan stars
export const voteFanStar = (boxerId: string | number, stars = 1): Promise<unknown> =>
  userApiSend('/v2/me/fan-stars/votes', withBody('POST', { boxer_id: Number(boxerId), stars }));

/** A star that the documents have already. */
export const fanStar = outgoing('fan star', {
  label: 'fan_stars:mysql',
  params: v.object({ boxerId: v.number() }),
  subjectOf: ({ boxerId }) => `star:${boxerId}`,
  send: ({ boxerId }) => voteFanStar(boxerId),
  isCounted: true,
});

// News impressions
const impressionsPath = (newsId: string): string => `/v2/news/${pathSegment(newsId)}/impressions`;

/** Whether the service has counted it; it needs somebody who is signed in. */
export const recordNewsImpression = async (newsId: string, count = 1): Promise<boolean> =>
  (await apiRequest(impressionsPath(newsId), withBody('POST', { count }), getStoredApiMode(), 'required')) !== null;

export const getNewsImpressionCount = async (newsId: string): Promise<number | null> =>
  countOf(await askService(impressionsPath(newsId), 'optional'));
