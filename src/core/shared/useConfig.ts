import { useAtom, useStore } from 'jotai';
import { useEffect } from 'react';
import { remoteConfig } from '@/platform/remoteConfig';
import { logLine } from '../crashLog';
import { DEFAULT_CONFIG } from '../remoteConfig/defaults';
import { configSync } from '../remoteConfig/state';
import { countEntryState } from './appAtoms';

const CACHE_SECONDS = 10_800;

async function syncConfig(cacheSeconds: number): Promise<void> {
  await remoteConfig.fetch(cacheSeconds);
  await remoteConfig.setDefaults(DEFAULT_CONFIG);
  const isChanged = await remoteConfig.fetchAndActivate();
  logLine(
    isChanged
      ? 'Configs were retrieved from the backend and activated.'
      : 'No configs were fetched from the backend, and the local configs were already activated',
  );
}

/** Fetches the remote values whenever they are out of step; true once that is over, however it ended. */
export function useConfig(): boolean {
  const [isSynced, setSynced] = useAtom(configSync);
  const store = useStore();

  useEffect(() => {
    if (isSynced) return;
    const isFirstLaunch = store.get(countEntryState) === 0;
    syncConfig(isFirstLaunch ? 0 : CACHE_SECONDS)
      .catch(() => {})
      .finally(() => setSynced(true));
  }, [isSynced, setSynced, store]);

  return isSynced;
}
