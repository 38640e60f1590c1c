export type TimedOut = { timedOut: true };

/** The work's result, or `timedOut` when it takes longer than `ms`. */
export function withTimeout<T>(work: Promise<T>, ms: number): Promise<T | TimedOut> {
  let timer: ReturnType<typeof setTimeout>;
  const timeout = new Promise<TimedOut>((resolve) => {
    timer = setTimeout(() => resolve({ timedOut: true }), ms);
  });
  return Promise.race([work, timeout]).finally(() => clearTimeout(timer));
}
