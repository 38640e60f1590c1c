import { AppState } from 'react-native';
import type { Subscription } from './inner/listeners';
import { isOwnWindowOpen } from './inner/ownWindows';

export type AppStateStatus = 'active' | 'inactive' | 'background';

/** As on iOS, whoever looks at something that the app has opened over itself hasn't left it. */
const known = (status: string | null | undefined): AppStateStatus => {
  if (status === 'background') return isOwnWindowOpen() ? 'inactive' : 'background';
  return status === 'inactive' ? 'inactive' : 'active';
};

export const appState = {
  get current(): AppStateStatus {
    return known(AppState.currentState);
  },
  subscribe(listener: (status: AppStateStatus) => void): Subscription {
    return AppState.addEventListener('change', (status) => listener(known(status)));
  },
};

export function emitAppState(_next: AppStateStatus): void {}
