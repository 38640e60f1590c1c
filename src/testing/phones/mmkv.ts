type Value = string | number | boolean;

/** A store in memory in the place of the phone's, which keeps no kinds beside its values. */
export function createMMKV() {
  const values = new Map<string, Value>();
  const listeners = new Set<(key: string) => void>();
  const tell = (key: string) => listeners.forEach((listener) => listener(key));
  return {
    set(key: string, value: Value) {
      values.set(key, value);
      tell(key);
    },
    /** A false begins as an empty text does, a true as a longer one that isn't there (HybridMMKV.cpp, MMKVCore). */
    getString(key: string) {
      const value = values.get(key);
      if (value === false) return '';
      return typeof value === 'string' ? value : undefined;
    },
    getNumber(key: string) {
      const value = values.get(key);
      return typeof value === 'number' ? value : undefined;
    },
    /** Any text is true. */
    getBoolean: (key: string) => (values.has(key) ? Boolean(values.get(key)) : undefined),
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
