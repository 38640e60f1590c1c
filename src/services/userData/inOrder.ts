import { auth } from '@/platform/auth';

const latest = new Map<string, Promise<unknown>>();

/**
 * Calls for one target go out one after the other, in the order made. One that still waits when
 * somebody else signs in is never sent.
 */
export function inOrder<T>(target: string, call: () => Promise<T>): Promise<T> {
  const uid = auth().currentUser?.uid;
  const earlier = latest.get(target);
  const run = async () => {
    if (earlier) await earlier.catch(() => {});
    if (auth().currentUser?.uid !== uid) throw new Error('Somebody else is signed in.');
    return call();
  };
  const running = run().finally(() => {
    if (latest.get(target) === running) latest.delete(target);
  });
  latest.set(target, running);
  return running;
}
