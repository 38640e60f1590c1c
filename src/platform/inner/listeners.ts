export type Subscription = { remove(): void };

/** Calls what the app gave to be told: a fault in there is reported and harms nobody else. */
export function tell<Args extends unknown[]>(listener: (...args: Args) => void, ...args: Args): void {
  try {
    listener(...args);
  } catch (error) {
    console.error(error);
  }
}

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
      for (const { listener } of [...listeners]) tell(listener, value);
    },
  };
}
