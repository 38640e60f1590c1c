import { locale } from '@/platform/locale';
import { createLocalStorageAtom, getsAsync, getString } from '../persisted';

export const LANGUAGES = ['en', 'ru', 'es', 'ja', 'fr', 'de', 'ar', 'it', 'pl', 'uk'] as const;

export type Language = (typeof LANGUAGES)[number];

export const isLanguage = (value: unknown): value is Language => LANGUAGES.some((language) => language === value);

/** The first of the device's languages that the app speaks. */
export function getBestLng(): Language {
  for (const tag of locale.languages()) {
    const language = tag.toLowerCase().split(/[-_]/)[0];
    if (isLanguage(language)) return language;
  }
  return 'en';
}

export const languageAtom = createLocalStorageAtom<Language>('language', getBestLng(), [
  getsAsync.createGetCustomEffect((key) => {
    const stored = getString(key);
    return isLanguage(stored) ? stored : getBestLng();
  }),
  getsAsync.setAsyncValue,
]);
