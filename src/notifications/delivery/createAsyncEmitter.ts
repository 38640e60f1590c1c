import { logError } from '@/core/crashLog';

type Listener<T> = (value: T) => unknown;

/** The system waits for whoever handles a message in the background, so `emit` waits for all listeners. */
export function createAsyncEmitter<T>() {
  const listeners = new Set<Listener<T>>();
  return {
    subscribe(listener: Listener<T>): () => void {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
    async emit(value: T): Promise<void> {
      const calls = [...listeners].map(async (listener) => listener(value));
      for (const call of await Promise.allSettled(calls)) if (call.status === 'rejected') logError(call.reason);
    },
    hasListeners: () => listeners.size > 0,
  };
}
