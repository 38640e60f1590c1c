export type EventEmitter<T = void> = {
  readonly emit: (value: T) => void;
  readonly addListener: (listener: (value: T) => void) => { remove(): void };
};

/** Calls its listeners at once and in their order; one that throws stops the rest. */
export function createEventEmitter<T = void>(): EventEmitter<T> {
  let entries: readonly { listener: (value: T) => void }[] = [];
  return Object.freeze({
    emit(value: T) {
      // A change made by a listener counts from the next time on.
      for (const { listener } of entries) listener(value);
    },
    addListener(listener: (value: T) => void) {
      const entry = { listener };
      entries = [...entries, entry];
      return {
        remove() {
          entries = entries.filter((one) => one !== entry);
        },
      };
    },
  });
}

/** Does nothing; stands where an emitter will come. */
export const EventEmitterEmpty: EventEmitter<never> & EventEmitter<unknown> = Object.freeze({
  emit() {},
  addListener: () => ({ remove() {} }),
});
