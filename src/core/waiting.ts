import { appState } from '@/platform/appState';
import { onConnectionChange } from '@/platform/browser';
import { logError } from './crashLog';
import { hour, longestPatience, minute, second } from './times';
import { answerWithin } from './utils/timeout';

/** A service that has just gone down is asked every ten seconds, not by every device at the same time. */
const PAUSE = 8 * second;
const SPREAD = 1 / 4;
/** The end of a long outage may be noticed late, by this part of its length. */
const LATE = 1 / 12;

/** Fails without an answer of use, with a `retryAfter` in ms where the service wants to be left alone. */
type LightQuestion = (signal: AbortSignal) => Promise<unknown>;

/** Between the first try of those who wait and the second. */
const FIRST_PAUSE = 2 * second;

type WaiterOptions = {
  /** While it says no nothing is tried: by default in the background, and with `useSight` on a covered screen. */
  isNeeded?: () => boolean;
  longestPause?: number;
  /** A try that is under way when the service comes back is begun anew. */
  isRestless?: boolean;
};

/** Tries again until it is stopped, for as long as somebody needs the answer. */
export type Waiter = {
  /** The last try has failed; the next one comes `least` ms later at the earliest, unless the service is back sooner. */
  failed(least?: number): void;
  /** Whether the next try is still to come. */
  isWaiting(): boolean;
  /** Somebody tries sooner. */
  goOn(): void;
  stop(): void;
};

export type WatchedService = {
  /** Says that a request failed. */
  doubt(): void;
  /** Says that a request was answered. */
  answered(): void;
  /** Waits for this service alone: `again` comes once it is back, or after a growing pause, for a try may fail alone. */
  waiter(again: () => void, options?: WaiterOptions): Waiter;
};

const isInFront = (): boolean => appState.current === 'active';

/** How long ago that was. Somebody may have set the clock back since. */
const timeSince = (at: number): number => Math.abs(Date.now() - at);

function createWaiter(again: () => void, { isNeeded = isInFront, longestPause = hour, isRestless }: WaiterOptions) {
  let pause = FIRST_PAUSE;
  let triedAt = Date.now();
  /** When the first try failed of those that did since it last went well. */
  let troubledAt = 0;
  /** Of the next try, when there is one to come. */
  let state: 'waiting' | 'due' | undefined;
  let timer: ReturnType<typeof setTimeout> | undefined;

  function goOn(): void {
    clearTimeout(timer);
    state = undefined;
  }
  function tryDue(): void {
    if (state !== 'due' || !isNeeded()) return;
    goOn();
    triedAt = Date.now();
    try {
      again();
    } catch (error) {
      // Nobody's fault keeps the others from hearing of the service.
      logError(error);
    }
  }
  function tryNow(): void {
    state = 'due';
    tryDue();
  }
  return {
    isNeeded,
    isWaiting: () => state === 'waiting',
    goOn,
    look(isAnew: boolean) {
      if (isAnew && state) state = 'due';
      tryDue();
    },
    failed(least = 0) {
      goOn();
      // What went well for so long, as a listener, has begun anew.
      if (timeSince(triedAt) > 2 * longestPatience) pause = FIRST_PAUSE;
      if (pause === FIRST_PAUSE) troubledAt = Date.now();
      state = 'waiting';
      // However often somebody has tried sooner, nobody waits longer than the trouble has lasted.
      const longest = FIRST_PAUSE + timeSince(troubledAt);
      timer = setTimeout(tryNow, Math.max(Math.min(pause, longest), least));
      pause = Math.min(2 * pause, longestPause);
    },
    hearBack() {
      pause = FIRST_PAUSE;
      if (state || (isRestless && isNeeded())) tryNow();
    },
  };
}

const services: { lose(): void; look(isAnew: boolean): void }[] = [];

/**
 * Knows whether a service is down, and tells those who wait when it is back. A failure only prompts the light question,
 * and that decides: what fails alone, at a healthy service, is no outage. Nothing is asked while nobody waits.
 */
export function watchService(ask: LightQuestion = async () => {}): WatchedService {
  const waiters = new Set<ReturnType<typeof createWaiter>>();
  /** Nobody was answered since somebody wasn't. Those who wait are told once somebody is. */
  let isDown = false;
  /** For how long it has been asked in this trouble: the clock may be set meanwhile, and the device sleep. */
  let asked = 0;
  /** When it was last back. */
  let backAt = -Infinity;
  let timer: ReturnType<typeof setTimeout> | undefined;
  /** Ends the questions that are under way once one of them is answered. */
  let questions = new AbortController();

  const pauseNow = () => Math.min(Math.max(PAUSE, LATE * asked), hour);

  /** It may be down, but nobody asks. */
  function lose(): void {
    isDown = true;
    asked = 0;
  }

  function askIn(pause: number): void {
    clearTimeout(timer);
    timer = setTimeout(askNow, pause * (1 + SPREAD * Math.random()));
  }

  function askNow(): void {
    clearTimeout(timer);
    timer = undefined;
    if (!isInFront() || ![...waiters].some(({ isNeeded }) => isNeeded())) return lose();
    // A struggling service is back again and again, and still in the same trouble.
    if (!isDown && timeSince(backAt) > minute) asked = 0;
    const { signal } = questions;
    const pause = pauseNow();
    asked += pause;
    askIn(pause);
    // Slow isn't dead, and an answer that got lost holds nobody up.
    answerWithin(2 * PAUSE, ask, signal).then(service.answered, ({ retryAfter = 0 }: { retryAfter?: number }) => {
      if (signal.aborted) return;
      isDown = true;
      if (retryAfter > PAUSE) askIn(Math.min(retryAfter, hour));
    });
  }

  const service: WatchedService = {
    doubt() {
      timer ??= setTimeout(askNow, Math.random() * second);
    },
    answered() {
      // One that answers now and then calls those who wait less and less often.
      if (isDown && timeSince(backAt) < pauseNow()) return;
      clearTimeout(timer);
      timer = undefined;
      questions.abort();
      questions = new AbortController();
      if (!isDown) return;
      isDown = false;
      backAt = Date.now();
      for (const waiter of [...waiters]) waiter.hearBack();
    },
    waiter(again, options = {}) {
      const waiter = createWaiter(again, options);
      waiters.add(waiter);
      if (isDown) service.doubt();
      return {
        ...waiter,
        failed(least) {
          if (!waiters.has(waiter)) return;
          waiter.failed(least);
          service.doubt();
        },
        stop() {
          waiters.delete(waiter);
          waiter.goOn();
        },
      };
    },
  };
  services.push({
    lose,
    look(isAnew) {
      if (isAnew) [asked, backAt] = [0, -Infinity];
      if (isDown && (isAnew || !timer)) askNow();
      for (const waiter of [...waiters]) waiter.look(isAnew && !isDown);
    },
  });
  return service;
}

const lookAnew = (): void => services.forEach(({ look }) => look(true));
onConnectionChange((isOnline) => (isOnline ? lookAnew() : services.forEach(({ lose }) => lose())));
appState.subscribe((status) => status === 'active' && lookAnew());

/** Something else is in sight now: what it has waited for while it was covered is tried at once. */
export const lookAgain = (): void => services.forEach(({ look }) => look(false));

/** Does what has to be done in the end, until the function it gives is called. Whoever waits names the service. */
export function keepTrying(
  service: WatchedService,
  work: () => Promise<unknown>,
  isNeeded?: () => boolean,
): () => void {
  const run = async () => {
    try {
      await work();
      waiter.stop();
    } catch {
      waiter.failed();
    }
  };
  const waiter = service.waiter(() => void run(), { isNeeded });
  void run();
  return waiter.stop;
}
