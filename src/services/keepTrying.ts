import { hour, second } from '@/core/times';
import { onServicesBack } from './serviceWatch';

/**
 * Does what has to be done in the end, until the function it gives is called. What fails is tried again as soon as a
 * service is back, and after growing pauses: it may have failed alone.
 */
export function keepTrying(work: () => Promise<unknown>): () => void {
  let pause = second;
  let timer: ReturnType<typeof setTimeout> | undefined;
  let isOver = false;

  async function run(): Promise<void> {
    timer = undefined;
    try {
      await work();
      stop();
    } catch {
      if (isOver) return;
      timer = setTimeout(run, pause);
      pause = Math.min(2 * pause, hour);
    }
  }

  const subscription = onServicesBack(() => {
    pause = second;
    if (!timer) return;
    clearTimeout(timer);
    void run();
  });
  function stop(): void {
    isOver = true;
    clearTimeout(timer);
    subscription.remove();
  }
  void run();
  return stop;
}
