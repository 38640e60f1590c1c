/*
 * Offers three back-end switches of which switching one on turns the others off. A flip clears the
 * other modes first, then the fetch cache, then sets its own atom, and last runs the follow-up if
 * there is one.
 */
import { useAtomValue } from 'jotai';
import { isLocalModeState, isStageModeState, isVultrModeState } from '@/core/admin/switches';
import type { PersistedAtom } from '@/core/persisted';
import { store } from '@/core/store';
import { subscribeToTopic } from '@/notifications/subscribeToTopic';
import { clearFetchCache } from '@/services/api';
import { Toggle } from './Toggle';

/**
 * A new mode has to be listed here too, or it stays on beside the others.
 */
const MODES = [isStageModeState, isVultrModeState, isLocalModeState];

type ToggleApiModeProps = {
  title: string;
  mode: PersistedAtom<boolean>;
  onSwitched?: (isOn: boolean) => Promise<void>;
};

/** Chooses a back-end; without any the app talks to production. */
function ToggleApiMode({ title, mode, onSwitched }: ToggleApiModeProps) {
  const change = (isOn: boolean) => {
    // With staging on, switching on V2 sets staging to false first. Switching V2 off touches no
    // other mode.
    if (isOn) for (const other of MODES) if (other !== mode && store.get(other)) store.set(other, false);
    // Setting an atom notifies its subscribers at once, so the cache is emptied before they hear
    // of this mode's new value.
    clearFetchCache();
    store.set(mode, isOn);
    return onSwitched?.(isOn);
  };
  return <Toggle title={title} toggle={useAtomValue(mode)} onChange={change} />;
}

/** Staging has push messages of its own; who misses them still has its content. */
const followStaging = (isOn: boolean): Promise<void> => subscribeToTopic('stage', isOn).catch(() => {});

export const ToggleStagingMode = () => (
  <ToggleApiMode title="Enable Staging Mode" mode={isStageModeState} onSwitched={followStaging} />
);
export const ToggleVultrMode = () => <ToggleApiMode title="Enable API V2" mode={isVultrModeState} />;
export const ToggleLocalMode = () => <ToggleApiMode title="Enable Local Mode" mode={isLocalModeState} />;
