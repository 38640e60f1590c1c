/*
 * Checks how the starting language is found, first from the device's list alone, then with a text
 * already stored.
 */
import { createStore } from 'jotai';
import { locale } from '@/platform/locale';
import { persistedStore } from '../persisted';
import { getBestLng, languageAtom } from './language';

afterEach(() => persistedStore.clearAll());

// Order decides among the languages the app speaks: pt-BR is cut to pt, which it lacks, so es-MX
// gives es.
test.each([
  [['pt-BR', 'es-MX'], 'es'],
  [['pt'], 'en'],
  [['uk-UA', 'en'], 'uk'],
  [[], 'en'],
])('a device in %j starts in %s', (languages, expected) => {
  jest.spyOn(locale, 'languages').mockReturnValue(languages);
  expect(getBestLng()).toBe(expected);
});

test.each([
  ['uk', 'uk'],
  ['EN', 'ru'],
  ['en-US', 'ru'],
])('with %s stored, a device in Russian starts in %s', (stored, expected) => {
  jest.spyOn(locale, 'languages').mockReturnValue(['ru']);
  persistedStore.set('language', stored);
  const store = createStore();
  expect(store.get(languageAtom)).toBe(expected);
  // Reading must not overwrite a stored text, even an unknown one such as 'EN'.
  expect(persistedStore.getString('language')).toBe(stored);
  store.set(languageAtom, 'ja');
  expect(persistedStore.getString('language')).toBe('ja');
});
