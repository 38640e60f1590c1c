import type * as v from 'valibot';
import { userDataService } from '@/services/serviceFetch';
import { outgoing } from '@/services/userData';
import { documentsService } from '@/services/watched';

type Calls<Params, Answer> = {
  params: v.GenericSchema<unknown, Params>;
  join?: (earlier: Params, later: Params) => Params;
  send: (params: Params) => Promise<Answer>;
};

/** Calls that change scorecards in one of the stores; those of one event follow each other there. */
export const storeCalls = <Params extends { event_id: string }, Answer>(
  store: 'firebase' | 'mysql',
  change: 'save' | 'reset',
  calls: Calls<Params, Answer>,
) =>
  outgoing<Params, Answer>(`scorecard ${change} ${store}`, {
    label: `scorecards:${store}`,
    subjectOf: ({ event_id }) => `scorecard ${store}:${event_id}`,
    service: store === 'mysql' ? userDataService : documentsService,
    ...calls,
  });
