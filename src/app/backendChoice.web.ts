/*
 * Lets the web address choose the back end by writing the stored admin switches.
 */
import { adminSwitchKey } from '@/core/admin/switchKey';
import { setValue } from '@/core/persisted';

const SWITCHES = { live: null, stage: 'stage_mode', local: 'local_mode' } as const;

/** `?api=stage` sets the stored back-end switch before anything reads it. */
export function applyBackendChoice(): void {
  const choice = new URLSearchParams(globalThis.location.search).get('api') as keyof typeof SWITCHES | null;
  if (!choice || !Object.hasOwn(SWITCHES, choice)) return;
  // All three are written, so an earlier choice is cleared: `stage` gives true, false, false, and
  // `live` three times false.
  for (const name of ['stage_mode', 'vultr_mode', 'local_mode']) {
    setValue(adminSwitchKey(name), name === SWITCHES[choice]);
  }
}
