import type { ApiMode } from '@/core/admin/flags';
import { persistedStore } from '@/core/persisted';
import { serviceNow } from '@/core/serviceTime';
import { minute, second } from '@/core/times';
import { appState } from '@/platform/appState';

const FIRST_DELAY = 3 * second;
const INTERVAL = 5 * minute;

/** When the first poll is due. An event that has just begun has no results yet, and everybody sees it begin at once. */
const getFirstDelay = (startAt: number): number =>
  serviceNow() - startAt < minute ? Math.random() * INTERVAL : FIRST_DELAY;

const modeLetter = ({ local, vultr, stage }: ApiMode) => (local ? 'l' : vultr ? 'v' : stage ? 's' : 'p');

/** Where the moment of an event's next poll is kept, so that nobody starts the cycle anew by leaving. */
export const pollStorageKey = (eventId: number, mode: ApiMode): string =>
  `live_results_next_poll_at_${eventId}_${modeLetter(mode)}`;

type ResultsPolling = {
  key: string;
  /** When the event began. */
  startAt: number;
  poll: (isEnded: () => boolean) => Promise<void>;
  /** Told when the next poll comes. */
  onArm: (at: number) => void;
};

/** Polls every five minutes while the app is in front; the function it gives ends it. */
export function pollResults({ key, startAt, poll, onArm }: ResultsPolling): () => void {
  let timer: ReturnType<typeof setTimeout> | undefined;
  let isEnded = false;
  const isActive = () => !isEnded && appState.current === 'active';

  function arm(at: number) {
    persistedStore.set(key, at);
    onArm(at);
    clearTimeout(timer);
    timer = setTimeout(run, at - Date.now());
  }

  async function run() {
    if (!isActive()) return;
    try {
      await poll(() => isEnded);
    } catch {
      // The next poll comes at its usual time.
    }
    if (isActive()) arm(Date.now() + INTERVAL);
  }

  function resume() {
    if (!isActive()) return;
    const stored = persistedStore.getNumber(key);
    const left = stored === undefined ? getFirstDelay(startAt) : stored - Date.now();
    // A device whose clock was set back doesn't wait for hours.
    if (left > 0 && left <= INTERVAL) arm(Date.now() + left);
    else void run();
  }

  const subscription = appState.subscribe((status) => {
    clearTimeout(timer);
    if (status === 'active') resume();
  });
  resume();

  return () => {
    isEnded = true;
    clearTimeout(timer);
    subscription.remove();
  };
}
