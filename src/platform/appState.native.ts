import { AppState } from 'react-native';
import type { Subscription } from './inner/listeners';

export type AppStateStatus = 'active' | 'inactive' | 'background';

const known = (status: string | null | undefined): AppStateStatus =>
  status === 'background' || status === 'inactive' ? status : 'active';

export const appState = {
  get current(): AppStateStatus {
    return known(AppState.currentState);
  },
  subscribe(listener: (status: AppStateStatus) => void): Subscription {
    return AppState.addEventListener('change', (status) => listener(known(status)));
  },
};

export function emitAppState(_next: AppStateStatus): void {}
