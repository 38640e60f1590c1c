import { appState } from './appState';
import { createListeners } from './inner/listeners';
import { settings } from './settings';

const PAUSE = 10_000;

const changes = createListeners<boolean>();
let isOnline = true;
let isAsking = false;

async function isAnswered(): Promise<boolean> {
  const abort = new AbortController();
  const timer = setTimeout(() => abort.abort(), PAUSE);
  try {
    await fetch(settings.apiOrigin, { method: 'HEAD', signal: abort.signal });
    return true;
  } catch {
    return false;
  } finally {
    clearTimeout(timer);
  }
}

/** Not more often than every ten seconds; without an answer again and again, while somebody looks. */
async function ask(): Promise<void> {
  if (isAsking || appState.current !== 'active') return;
  isAsking = true;
  const next = await isAnswered();
  setTimeout(() => {
    isAsking = false;
    if (!isOnline) void ask();
  }, PAUSE);
  if (next === isOnline) return;
  isOnline = next;
  changes.emit(next);
}

appState.subscribe(() => {
  if (!isOnline) void ask();
});

/** Says that a request got no answer. Nothing else tells a phone's app of its connection, so the service is asked. */
export const doubtConnection = (): void => void ask();

export const onConnectionChange = (listener: (isOnline: boolean) => void): void => void changes.add(listener);
