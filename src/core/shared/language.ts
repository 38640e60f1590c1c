import { atom } from 'jotai';
import type { RESET } from 'jotai/utils';
import { locale } from '@/platform/locale';
import { createLocalStorageAtom, getsAsync, getString } from '../persisted';
import { type Language, LANGUAGES } from './languages';

export { LANGUAGES, type Language };

export const isLanguage = (value: unknown): value is Language => LANGUAGES.some((language) => language === value);

/** The first of the device's languages that the app speaks. */
export function getBestLng(): Language {
  for (const tag of locale.languages()) {
    const language = tag.toLowerCase().split(/[-_]/)[0];
    if (isLanguage(language)) return language;
  }
  return 'en';
}

const persistedLanguage = (key: string) =>
  createLocalStorageAtom<Language | null>(key, null, [
    getsAsync.createGetCustomEffect((place) => {
      const stored = getString(place);
      return isLanguage(stored) ? stored : null;
    }),
    getsAsync.setAsyncValue,
  ]);

const chosenLanguage = persistedLanguage('language');

/** What the account of this device was told last, here or on another device. */
export const accountLanguageState = persistedLanguage('accountLanguage');

/** What was chosen on this device, else by the account; nothing while the device's languages count. */
export const storedLanguageState = atom((get) => get(chosenLanguage) ?? get(accountLanguageState));

/** The language in force. Setting it chooses it for this device. */
export const languageAtom = atom(
  (get): Language => get(storedLanguageState) ?? getBestLng(),
  (_get, set, language: Language | typeof RESET) => set(chosenLanguage, language),
);
