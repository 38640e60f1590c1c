export type Subscription = { remove(): void };

/** Listeners called in the order they were added. */
export function createListeners<T>() {
  const listeners = new Set<{ listener: (value: T) => void }>();
  return {
    add(listener: (value: T) => void): Subscription {
      const entry = { listener };
      listeners.add(entry);
      return { remove: () => void listeners.delete(entry) };
    },
    emit(value: T): void {
      for (const { listener } of [...listeners]) listener(value);
    },
  };
}
