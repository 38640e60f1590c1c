type Value = string | number | boolean;

/** A store in memory in the place of the phone's. */
export function createMMKV() {
  const values = new Map<string, Value>();
  const listeners = new Set<(key: string) => void>();
  const read = (key: string, type: string) => {
    const value = values.get(key);
    return typeof value === type ? value : undefined;
  };
  const tell = (key: string) => listeners.forEach((listener) => listener(key));
  return {
    set(key: string, value: Value) {
      values.set(key, value);
      tell(key);
    },
    getString: (key: string) => read(key, 'string'),
    getNumber: (key: string) => read(key, 'number'),
    getBoolean: (key: string) => read(key, 'boolean'),
    contains: (key: string) => values.has(key),
    remove(key: string) {
      values.delete(key);
      tell(key);
    },
    getAllKeys: () => [...values.keys()],
    clearAll: () => values.clear(),
    trim() {},
    addOnValueChangedListener(listener: (key: string) => void) {
      listeners.add(listener);
      return { remove: () => listeners.delete(listener) };
    },
  };
}
