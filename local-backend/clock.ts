import { HttpError, type Facility, type FacilityContext } from './http.ts';

/** The time of all services. Tests move it: POST /services/control/clock with `{now}`; from there it goes on. */
export function createClock(): Facility & Pick<FacilityContext, 'now'> {
  let shift = 0;
  return {
    now: () => Date.now() + shift,
    async handle(request) {
      if (request.path !== '/services/control/clock' || request.method !== 'POST') return undefined;
      const { now } = ((await request.json()) ?? {}) as { now?: unknown };
      if (typeof now !== 'number' || !Number.isFinite(now)) throw new HttpError(400, 'BAD_TIME');
      shift = now - Date.now();
      return { body: { success: true } };
    },
  };
}
