// Plural rules and date locales come first: the set-up below needs them.
import '@/platform/pluralRules';
import './dates';
import type { Language } from '@/core/shared/language';
import { i18n } from '@/core/shared/text';
import { lateTables } from './tables';
import { en } from './tables/en';

/** Settles once texts can be looked up. */
export const translationsReady: Promise<unknown> = i18n.init({
  lng: 'en',
  fallbackLng: 'en',
  resources: { en: { translation: en } },
  ns: 'translation',
  defaultNS: 'translation',
  keySeparator: false,
  nsSeparator: false,
  interpolation: { escapeValue: false },
  initAsync: false,
  debug: false,
});

/** Every switch of the language waits for its texts; fails where a browser can't fetch them. */
export async function loadTexts(language: Language): Promise<void> {
  await translationsReady;
  if (language === 'en' || i18n.hasResourceBundle(language, 'translation')) return;
  i18n.addResourceBundle(language, 'translation', await lateTables[language]());
}
