import { atom, useAtomValue, type Atom } from 'jotai';
import { unwrap } from 'jotai/utils';

type Settled<T> = { contents: T; hasValue: true };

const settledStates = new WeakMap<Atom<unknown>, Atom<Settled<unknown> | undefined>>();

/** Nothing while the value is on its way, and after it failed. */
export function settledOf<T>(state: Atom<T>): Atom<Settled<Awaited<T>> | undefined>;
export function settledOf(state: Atom<unknown>): Atom<Settled<unknown> | undefined> {
  const known = settledStates.get(state);
  if (known) return known;
  const settle = (contents: unknown): Settled<unknown> => ({ contents, hasValue: true });
  const created = unwrap(
    atom((get) => {
      try {
        const value = get(state);
        return value instanceof Promise ? value.then(settle, () => undefined) : settle(value);
      } catch {
        return undefined;
      }
    }),
    // A value that is worked out again stays until the new one is there.
    (previous) => previous,
  );
  settledStates.set(state, created);
  return created;
}

/** Reads a state that may still be loading, without holding up the screen. */
export function useLoadableValue<T, F = null>(
  state: Atom<T>,
  fallback: F,
): { contents: Awaited<T> | F; hasValue: boolean } {
  return useAtomValue(settledOf(state)) ?? { contents: fallback, hasValue: false };
}
