import type { PrimitiveAtom } from 'jotai';
import { store } from '@/core/store';

const isUnchanged = (before: unknown, next: unknown): boolean =>
  before === next ||
  (Array.isArray(before) &&
    Array.isArray(next) &&
    before.length === next.length &&
    before.every((item, index) => item === next[index]));

/** Changes fields of a record in the store. A list of the very same items stays the list that was there. */
export function setChanged<State extends object>(state: PrimitiveAtom<State>, change: Partial<State>): void {
  const before = store.get(state);
  const fields = Object.keys(change) as (keyof State)[];
  const changed = fields.filter((field) => !isUnchanged(before[field], change[field]));
  if (changed.length)
    store.set(state, { ...before, ...Object.fromEntries(changed.map((field) => [field, change[field]])) });
}
