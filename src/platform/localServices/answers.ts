import { createKeyValueStore } from '../keyValue';
import { getSession, onSessionChange } from './session';

// What the server said lately: a screen that opens again, or without a connection, starts from it.
const KEPT = 200;
const store = createKeyValueStore('answers', { disposable: () => true });

const prefix = (): string => `${getSession()?.account.uid ?? ''} `;
const keyOf = (target: object): string => prefix() + JSON.stringify(target);

/** Nothing when the target wasn't asked for lately. */
export function recall<T>(target: object): T | undefined {
  try {
    return JSON.parse(store.getString(keyOf(target)) ?? '') as T;
  } catch {
    return undefined;
  }
}

export function remember(target: object, answer: unknown): void {
  const key = keyOf(target);
  store.delete(key);
  store.set(key, JSON.stringify(answer));
  const keys = store.getAllKeys();
  const oldest = keys.find((known) => known !== key);
  if (keys.length > KEPT && oldest !== undefined) store.delete(oldest);
}

export const knownTargets = (): object[] =>
  store.getAllKeys().map((key) => JSON.parse(key.slice(prefix().length)) as object);

/** One user's data are nothing for the next. */
function forgetOthers(): void {
  for (const key of store.getAllKeys()) if (!key.startsWith(prefix())) store.delete(key);
}

forgetOthers();
onSessionChange(forgetOthers);
