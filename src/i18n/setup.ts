// Plural rules and date locales come first: the set-up below needs them.
import '@/platform/pluralRules';
import './dates';
import { i18n } from '@/core/shared/text';
import { tables } from './tables';

/** Settles once texts can be looked up; every switch of the language waits for it. */
export const translationsReady: Promise<unknown> = i18n.init({
  lng: 'en',
  fallbackLng: 'en',
  resources: Object.fromEntries(Object.entries(tables).map(([language, translation]) => [language, { translation }])),
  ns: 'translation',
  defaultNS: 'translation',
  keySeparator: false,
  nsSeparator: false,
  interpolation: { escapeValue: false },
  initAsync: false,
  debug: false,
});
