import type { ServerResponse } from 'node:http';
import { setTimeout as sleep } from 'node:timers/promises';
import { HttpError, type Facility, type FacilityContext } from './http.ts';

type Clock = Facility &
  Pick<FacilityContext, 'now'> & {
    /** Called for every question but those of tests. */
    enter(response: ServerResponse): Promise<void>;
  };

/** An answer may lead to the next question. */
const PAUSE = 200;
const LONGEST_PAUSE = 10_000;

/**
 * The time of all services. Tests move it: POST /services/control/clock with `{now}`; from there it goes on. With
 * `{stopped: true}` it stops as soon as nobody asks, and who asks then waits until it is set.
 */
export function createClock(): Clock {
  let shift = 0;
  let start = () => {};
  let started: Promise<void> | undefined;
  let asking = 0;
  let answeredAt = 0;

  async function stop(): Promise<void> {
    const latest = Date.now() + LONGEST_PAUSE;
    while ((asking || Date.now() - answeredAt < PAUSE) && Date.now() < latest) await sleep(PAUSE / 10);
    started ??= new Promise((resolve) => (start = resolve));
  }

  return {
    now: () => Date.now() + shift,
    async enter(response) {
      await started;
      if (response.destroyed) return;
      asking += 1;
      response.once('close', () => {
        asking -= 1;
        answeredAt = Date.now();
      });
    },
    async handle(request) {
      if (request.path !== '/services/control/clock' || request.method !== 'POST') return undefined;
      const { now, stopped } = ((await request.json()) ?? {}) as { now?: unknown; stopped?: unknown };
      if (stopped === true) {
        await stop();
        return { body: { success: true } };
      }
      if (typeof now !== 'number' || !Number.isFinite(now)) throw new HttpError(400, 'BAD_TIME');
      shift = now - Date.now();
      started = undefined;
      start();
      return { body: { success: true } };
    },
  };
}
