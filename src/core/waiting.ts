import { logError } from '@/core/crashLog';
import { createEventEmitter } from '@/core/hooks/createEventEmitter';
import { hour, second } from '@/core/times';
import { answerWithin } from '@/core/utils/timeout';
import { appState } from '@/platform/appState';
import { onConnectionChange } from '@/platform/browser';

/** A service that is down is asked every ten seconds, not by every device at the same time. */
const PAUSE = 8 * second;
const SPREAD = 2 * second;

/** Fails without an answer of use, with a `retryAfter` in ms where the service wants to be left alone. */
type LightQuestion = (signal: AbortSignal) => Promise<unknown>;

export type WatchedService = {
  /** Says that a request failed. */
  doubt(): void;
  /** Says that a request was answered. */
  answered(): void;
};

const back = createEventEmitter<WatchedService>();

/**
 * Tells when a service that was down answers again. What fails alone, at a healthy service, is no cut. Nobody's fault
 * keeps the others from hearing it.
 */
export const onServicesBack = (listener: (service: WatchedService) => void): { remove(): void } =>
  back.addListener((service) => {
    try {
      listener(service);
    } catch (error) {
      logError(error as Error);
    }
  });

const services: { lose(): void; askAtOnce(): void }[] = [];

/** Knows whether a service is down: a failure only prompts the light question, and that decides. */
export function watchService(ask: LightQuestion): WatchedService {
  let isDown = false;
  let isJustBack = false;
  let timer: ReturnType<typeof setTimeout> | undefined;
  /** Ends the questions that are under way once one of them is answered. */
  let questions = new AbortController();

  const lose = () => void (isDown = true);

  function askIn(pause: number): void {
    clearTimeout(timer);
    timer = setTimeout(askNow, pause + Math.random() * SPREAD);
  }

  function askNow(): void {
    clearTimeout(timer);
    timer = undefined;
    // In the background nothing is asked, so nobody knows: who returns asks, and those who wait are told.
    if (appState.current !== 'active') return lose();
    const { signal } = questions;
    askIn(PAUSE);
    // Slow isn't dead, and an answer that got lost holds nobody up.
    answerWithin(2 * PAUSE, ask, signal).then(service.answered, ({ retryAfter = 0 }: { retryAfter?: number }) => {
      if (signal.aborted) return;
      lose();
      if (retryAfter > PAUSE) askIn(Math.min(retryAfter, hour));
    });
  }

  const service: WatchedService = {
    doubt() {
      timer ??= setTimeout(askNow, Math.random() * second);
    },
    answered() {
      // A struggling service answers now and then: those who wait don't all come back each time.
      if (isDown && isJustBack) return;
      clearTimeout(timer);
      timer = undefined;
      questions.abort();
      questions = new AbortController();
      if (!isDown) return;
      isDown = false;
      isJustBack = true;
      setTimeout(() => (isJustBack = false), PAUSE);
      back.emit(service);
    },
  };
  services.push({
    lose,
    askAtOnce() {
      isJustBack = false;
      if (isDown || timer) askNow();
    },
  });
  return service;
}

const askAll = (): void => services.forEach(({ askAtOnce }) => askAtOnce());

onConnectionChange((isOnline) => (isOnline ? askAll() : services.forEach(({ lose }) => lose())));
appState.subscribe((status) => status === 'active' && askAll());
