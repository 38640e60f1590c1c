import { useAtom } from 'jotai';
import { useEffect } from 'react';
import { remoteConfig } from '@/platform/remoteConfig';
import { logLine } from '../crashLog';
import { DEFAULT_CONFIG } from '../remoteConfig/defaults';
import { configSync } from '../remoteConfig/state';
import { store } from '../store';
import { startPatience } from '../times';
import { withTimeout } from '../utils/timeout';
import { countEntryState } from './appAtoms';

const CACHE_SECONDS = 10_800;

async function syncConfig(cacheSeconds: number, isAwaited: () => boolean): Promise<void> {
  await remoteConfig.setDefaults(DEFAULT_CONFIG);
  // What came too late for an earlier launch.
  await remoteConfig.activate();
  await remoteConfig.fetch(cacheSeconds);
  // The screens are open by now: it holds from the next launch on.
  if (!isAwaited()) return;
  const isChanged = await remoteConfig.activate();
  logLine(
    isChanged
      ? 'Configs were retrieved from the backend and activated.'
      : 'No configs were fetched from the backend, and the local configs were already activated',
  );
}

/** Fetches the remote values whenever they are out of step; true once that is over, however it ended. */
export function useConfig(): boolean {
  const [isSynced, setSynced] = useAtom(configSync);

  useEffect(() => {
    if (isSynced) return;
    const isFirstLaunch = store.get(countEntryState) === 0;
    let isAwaited = true;
    withTimeout(
      syncConfig(isFirstLaunch ? 0 : CACHE_SECONDS, () => isAwaited),
      startPatience,
    )
      .catch(() => {})
      .finally(() => {
        isAwaited = false;
        setSynced(true);
      });
  }, [isSynced, setSynced]);

  return isSynced;
}
