import { isPageHidden, onPageVisibility } from './browser';
import { createListeners } from './inner/listeners';

export type AppStateStatus = 'active' | 'inactive' | 'background';

const changes = createListeners<AppStateStatus>();
const fromPage = (): AppStateStatus => (isPageHidden() ? 'background' : 'active');
let current = fromPage();

export const appState = {
  get current(): AppStateStatus {
    return current;
  },
  subscribe: changes.add,
};

/** Plays a change; only stand-ins and tests call it. */
export function emitAppState(next: AppStateStatus): void {
  if (next === current) return;
  current = next;
  changes.emit(next);
}

onPageVisibility(() => emitAppState(fromPage()));
