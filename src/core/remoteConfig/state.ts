import { atom } from 'jotai';
import { remoteConfig } from '@/platform/remoteConfig';

/** True once this launch's remote values were asked for, whatever came of it. */
export const configSync = atom(false);

/** Writing it, with anything, fetches the remote values anew. */
export const reloadConfigSyncSelector = atom(null, (get, set, _ignored?: unknown) => {
  if (!get(configSync)) return;
  remoteConfig.fetch(0).catch(() => {});
  set(configSync, false);
});
