/*
 * Passes each request to the control, the pictures or a route, with a view of season, time,
 * language and origin built for that request. The control and the soon event's id belong to the
 * facility, so a control POST changes later answers.
 */
import { originOf, type Facility, type FacilityContext, type ServiceRequest } from '../http.ts';
import { applyControl, createControl, disturb } from './control.ts';
import { soonEventId } from './events.ts';
import { answerMedia } from './pictures/index.ts';
import { findRoute } from './routes.ts';
import { LIVE, STAGE, type View } from './season.ts';
import { textsOf } from './texts/index.ts';
import { withoutBlanks } from './withoutBlanks.ts';

/** Events, boxers, posts, places and the shop of all three hosts, and the pictures in them. */
export function createContentFacility(context: FacilityContext): Facility {
  const control = createControl();
  // Taken once, so that this event stays the same while the clock runs on.
  const soonId = soonEventId(context.now());

  const viewOf = (request: ServiceRequest): View => ({
    season: request.host === 'stage' ? STAGE : LIVE,
    now: context.now(),
    texts: textsOf(request.query.get('lang') ?? 'en'),
    origin: originOf(request),
    soonId,
  });

  return {
    async handle(request) {
      if (request.path === '/services/control/content' && request.method === 'POST') {
        applyControl(control, await request.json());
        return { body: { success: true } };
      }
      // Without a host, only media paths get an answer here.
      if (!request.host) return request.path.startsWith('/media/') ? answerMedia(request, viewOf(request)) : undefined;
      const route = findRoute(request);
      if (!route) return undefined;
      const view = viewOf(request);
      // A disturbed answer replaces the route's, whose handler then does not run.
      return (
        (await disturb(control, request)) ?? {
          body: withoutBlanks(route.handle(view, request, route.params, control)),
        }
      );
    },
  };
}
