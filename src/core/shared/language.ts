import { atom } from 'jotai';
import type { RESET } from 'jotai/utils';
import { locale } from '@/platform/locale';
import { deviceChoice } from './deviceChoice';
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

export const languageChoice = deviceChoice('language', 'accountLanguage', isLanguage);
export const accountLanguageState = languageChoice.ofAccount;

/** The language in force. Setting it chooses it for this device. */
export const languageAtom = atom(
  (get): Language => get(languageChoice.inForce) ?? getBestLng(),
  (_get, set, language: Language | typeof RESET) => set(languageChoice.inForce, language),
);
