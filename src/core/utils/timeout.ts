/** Resolves with `value` after `ms` milliseconds. */
export function timeout(ms: number): Promise<void>;
export function timeout<T>(ms: number, value: T): Promise<T>;
export function timeout<T>(ms: number, value?: T): Promise<T | undefined> {
  return new Promise((resolve) => setTimeout(() => resolve(value), ms));
}

const LONGEST_FRAME = 200;

/** Resolves once a frame has been drawn, or soon where none is: a window in the background draws nothing. */
export const nextFrame = (): Promise<void> =>
  Promise.race([
    new Promise<void>((resolve) => requestAnimationFrame(() => setTimeout(resolve))),
    timeout(LONGEST_FRAME),
  ]);

type TimedOut = { timedOut: true };

/** The work's result, or `timedOut` when it takes longer than `ms`. */
export function withTimeout<T>(work: Promise<T>, ms: number): Promise<T | TimedOut> {
  let timer: ReturnType<typeof setTimeout>;
  const limit = new Promise<TimedOut>((resolve) => {
    timer = setTimeout(() => resolve({ timedOut: true }), ms);
  });
  return Promise.race([work, limit]).finally(() => clearTimeout(timer));
}

/**
 * The request's answer; fails once it takes longer than `ms` or the caller gives up. The request is told by its
 * signal, and not waited for.
 */
export async function answerWithin<T>(
  ms: number,
  request: (signal: AbortSignal) => Promise<T>,
  caller?: AbortSignal,
): Promise<T> {
  const abort = new AbortController();
  const giveUp = () => abort.abort();
  const givenUp = new Promise<never>((_, reject) => {
    abort.signal.addEventListener('abort', () => reject(new Error('The request was given up')));
  });
  const timer = setTimeout(giveUp, ms);
  caller?.addEventListener('abort', giveUp);
  if (caller?.aborted) giveUp();
  try {
    return await Promise.race([request(abort.signal), givenUp]);
  } finally {
    clearTimeout(timer);
    caller?.removeEventListener('abort', giveUp);
  }
}
