import { getNumber, setValue } from '@/core/persisted';

const ANYIP_CONSENT_ACTIVE_MS_KEY = 'anyip_consent_active_ms';

/** Counts the time in the foreground over all launches, until it is reset. */
export function createForegroundTime() {
  let total = getNumber(ANYIP_CONSENT_ACTIVE_MS_KEY) || 0;
  let since: number | undefined;

  function flush(): number {
    if (since === undefined) return total;
    const now = Date.now();
    const elapsed = Math.max(0, now - since);
    since = now;
    total += elapsed;
    if (elapsed > 0) setValue(ANYIP_CONSENT_ACTIVE_MS_KEY, total);
    return total;
  }

  return {
    /** Gives the total so far, and stores it. */
    flush,
    start() {
      since = Date.now();
    },
    pause() {
      flush();
      since = undefined;
    },
    /** Starts again from nothing, when the app comes back to the front. */
    reset() {
      since = undefined;
      total = 0;
      setValue(ANYIP_CONSENT_ACTIVE_MS_KEY, 0);
    },
  };
}
