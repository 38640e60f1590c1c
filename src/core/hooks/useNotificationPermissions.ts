import { atom, useAtomValue } from 'jotai';
import { appState } from '@/platform/appState';
import { store } from '../store';
import { messagingPermissions } from '../utils/permissions';

const accessState = atom(false);

async function check() {
  try {
    store.set(accessState, await messagingPermissions.check());
  } catch {
    // What was known last stays.
  }
}

void check();
// The user may have been in the system settings.
appState.subscribe((status) => {
  if (status === 'active') void check();
});

/** Whether the app may show notifications. */
export const useNotificationPermissions = (): { access: boolean } => ({
  access: useAtomValue(accessState, { store }),
});
