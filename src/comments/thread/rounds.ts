import { startPolling } from '@/core/hooks/useActivePolling';
import { times } from '@/core/times';
import { withTimeout } from '@/core/utils/timeout';

/** Between two looks at the service, whatever the number of lists… */
const STEP = times.second;
/** …and between two looks at one list. */
const PAUSE = 4 * times.second;
/** A view that doesn't say where it stands has gone. */
const PATIENCE = 200;

export type Looker = {
  /** Asks for what is new. */
  look: () => Promise<void>;
  isInSight: () => Promise<boolean>;
  /** When it ended its latest look. */
  lookedAt: number;
};

const lookers = new Set<Looker>();
const looking = new Set<Looker>();
let stop: (() => void) | undefined;
let steppedAt = 0;

/** The clock may have been set back since. */
const timeSince = (at: number): number => Math.abs(Date.now() - at);

/** Lets the list look that has waited longest, among those that somebody can see. */
async function step(): Promise<void> {
  if (timeSince(steppedAt) < STEP) return;
  const due = [...lookers]
    .filter((looker) => !looking.has(looker) && timeSince(looker.lookedAt) >= PAUSE)
    .sort((a, b) => a.lookedAt - b.lookedAt);
  for (const looker of due) {
    // The first one in sight ends the search.
    if ((await withTimeout(looker.isInSight(), PATIENCE)) !== true || !lookers.has(looker)) continue;
    steppedAt = Date.now();
    looking.add(looker);
    void looker.look().finally(() => {
      looking.delete(looker);
      looker.lookedAt = Date.now();
    });
    return;
  }
}

/** Keeps a list up to date while the app is in front. */
export function joinRounds(looker: Looker): () => void {
  lookers.add(looker);
  stop ??= startPolling({ poll: step }, STEP);
  return () => {
    lookers.delete(looker);
    if (lookers.size > 0) return;
    stop?.();
    stop = undefined;
  };
}
