import { useInsertionEffect, useState } from 'react';

function createView<T extends object>(first: T) {
  const slot = { current: first };
  const view = new Proxy({} as T, {
    get: (_target, name) => Reflect.get(slot.current ?? {}, name),
    has: (_target, name) => name in (slot.current ?? {}),
    ownKeys: () => Reflect.ownKeys(slot.current ?? {}),
    getOwnPropertyDescriptor: (_target, name) => ({
      value: Reflect.get(slot.current ?? {}, name),
      enumerable: true,
      configurable: true,
    }),
    set: () => false,
    defineProperty: () => false,
    deleteProperty: () => false,
  });
  return { slot, view };
}

/**
 * A view that never changes but always shows the fields of the latest committed `current`,
 * so that subscriptions and timers needn't be made anew to call the latest callbacks.
 */
export function useLatest<T extends object>(current: T): Readonly<T> {
  const [{ slot, view }] = useState(() => createView(current));
  useInsertionEffect(() => {
    slot.current = current;
  });
  return view;
}
