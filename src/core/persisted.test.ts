/*
 * Checks the readers, the writer and the persisted atom against `persistedStore`, which is emptied
 * before each test. A spy silences `console.warn` and lets a test count the warnings. A fresh
 * Jotai store with a newly made atom plays the next launch, since the two share nothing but the
 * stored text.
 */
import { createStore } from 'jotai';
import { RESET } from 'jotai/utils';
import {
  createLocalStorageAtom,
  getBoolean,
  getNumber,
  getObject,
  getsAsync,
  getString,
  persistedStore,
  setValue,
} from './persisted';

let warn: jest.SpyInstance;

beforeEach(() => {
  persistedStore.clearAll();
  warn = jest.spyOn(console, 'warn').mockImplementation();
});
afterEach(() => warn.mockRestore());

// A text that is no number reads as NaN, not as undefined. `null` and lists pass as objects,
// because `typeof` says so of them.
test.each([
  // stored text, boolean, text, number, object
  ['true', true, 'true', NaN, undefined],
  [' false ', false, ' false ', NaN, undefined],
  ['1', undefined, '1', 1, undefined],
  ['', undefined, '', 0, undefined],
  ['180000', undefined, '180000', 180000, undefined],
  ['null', undefined, 'null', NaN, null],
  ['[1,2]', undefined, '[1,2]', NaN, [1, 2]],
  ['{"a":1}', undefined, '{"a":1}', NaN, { a: 1 }],
])('the stored text %j', (text, asBoolean, asText, asNumber, asObject) => {
  persistedStore.set('key', text);
  expect([getBoolean('key'), getString('key'), getNumber('key'), getObject('key')]).toEqual([
    asBoolean,
    asText,
    asNumber,
    asObject,
  ]);
});

test('a missing key is empty without a warning, a damaged one with one', () => {
  expect([getBoolean('none'), getString('none'), getNumber('none'), getObject('none')]).toEqual(
    Array(4).fill(undefined),
  );
  expect(warn).not.toHaveBeenCalled();
  persistedStore.set('key', '{"a":');
  expect(getObject('key')).toBeUndefined();
  expect(warn).toHaveBeenCalledTimes(1);
});

test('a value without a JSON text, or a full store, leaves the old value', () => {
  setValue('key', 'old');
  // `JSON.stringify` gives undefined here instead of a text, and the old value must survive that.
  setValue('key', undefined);
  expect(getString('key')).toBe('old');
  const set = jest.spyOn(persistedStore, 'set').mockImplementation(() => {
    throw new Error('full');
  });
  expect(() => setValue('key', 'new')).not.toThrow();
  set.mockRestore();
  expect(getString('key')).toBe('old');
});

test('a persisted atom holds its stored value at the first read, writes through, and forgets on reset', () => {
  const create = () => createLocalStorageAtom<number>('count', 5, [getsAsync.getAsyncNumber, getsAsync.setAsyncValue]);
  persistedStore.set('count', '3');
  const launch = createStore();
  const count = create();
  expect(launch.get(count)).toBe(3);
  launch.set(count, (value) => value + 1);
  // 3 + 1 is stored as JSON, which for a number is its plain digits.
  expect(getString('count')).toBe('4');
  expect(createStore().get(create())).toBe(4);
  launch.set(count, RESET);
  expect(launch.get(count)).toBe(5);
  // The first store has 5 in memory; this one gets it because the key is gone.
  expect(createStore().get(create())).toBe(5);
});
