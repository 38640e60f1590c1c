import { createKeyValueStore } from './keyValue.native';

const mockDevice = { room: 100, stores: [] as Map<string, unknown>[] };

/** Phones' stores that share a device's room. */
jest.mock('react-native-mmkv', () => ({
  createMMKV: () => {
    const values = new Map<string, unknown>();
    mockDevice.stores.push(values);
    const size = () => mockDevice.stores.flatMap((store) => [...store.values()]).join('').length;
    return {
      set(key: string, value: unknown) {
        if (size() + String(value).length > mockDevice.room) throw new Error(`Failed to set value for key "${key}"!`);
        values.set(key, value);
      },
      getString: (key: string) => values.get(key),
      getAllKeys: () => [...values.keys()],
      remove: (key: string) => values.delete(key),
      trim() {},
    };
  },
}));

test('on a full phone the answers that can be had again make room for a setting', () => {
  const cache = createKeyValueStore('cache', { disposable: (key) => key !== 'switch' });
  const settings = createKeyValueStore('settings');
  cache.set('switch', 'off');
  cache.set('answer', 'x'.repeat(95));
  settings.set('theme', 'purple');
  expect([settings.getString('theme'), cache.getString('switch'), cache.getString('answer')]).toEqual([
    'purple',
    'off',
    undefined,
  ]);

  // What doesn't fit even then costs only itself.
  settings.set('theme', 'y'.repeat(200));
  expect(settings.getString('theme')).toBe('purple');
});
