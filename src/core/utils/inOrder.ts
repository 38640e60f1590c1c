const latest = new Map<string, Promise<unknown>>();

/** Changes of one target run one after the other, in the order made; one that fails holds up no other. */
export function inOrder<T>(target: string, change: () => Promise<T>): Promise<T> {
  const earlier = latest.get(target);
  const running = (earlier ? earlier.then(change, change) : change()).finally(() => {
    if (latest.get(target) === running) latest.delete(target);
  });
  latest.set(target, running);
  return running;
}
