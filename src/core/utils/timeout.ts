/** Resolves with `value` after `ms` milliseconds. */
export function timeout(ms: number): Promise<void>;
export function timeout<T>(ms: number, value: T): Promise<T>;
export function timeout<T>(ms: number, value?: T): Promise<T | undefined> {
  return new Promise((resolve) => setTimeout(() => resolve(value), ms));
}

export type TimedOut = { timedOut: true };

/** The work's result, or `timedOut` when it takes longer than `ms`. */
export function withTimeout<T>(work: Promise<T>, ms: number): Promise<T | TimedOut> {
  let timer: ReturnType<typeof setTimeout>;
  const limit = new Promise<TimedOut>((resolve) => {
    timer = setTimeout(() => resolve({ timedOut: true }), ms);
  });
  return Promise.race([work, limit]).finally(() => clearTimeout(timer));
}
