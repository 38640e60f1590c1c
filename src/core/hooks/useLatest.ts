import { useInsertionEffect, useState } from 'react';

function createView<T extends object>(first: T) {
  let current = first;
  const view: Readonly<T> = new Proxy({} as T, {
    get: (_target, name) => Reflect.get(current, name),
    has: (_target, name) => name in current,
    ownKeys: () => Reflect.ownKeys(current),
    getOwnPropertyDescriptor: (_target, name) =>
      Object.hasOwn(current, name)
        ? { value: Reflect.get(current, name), enumerable: true, configurable: true }
        : undefined,
    set: () => false,
    defineProperty: () => false,
    deleteProperty: () => false,
  });
  const show = (next: T) => {
    current = next;
  };
  return { view, show };
}

/**
 * A view that never changes but always shows the fields of the latest committed `current`,
 * so that subscriptions and timers needn't be made anew to call the latest callbacks.
 */
export function useLatest<T extends object>(current: T): Readonly<T> {
  const [{ view, show }] = useState(() => createView(current));
  useInsertionEffect(() => show(current));
  return view;
}
