import type { Language } from '@/core/shared/language';
// Hermes has no Intl.PluralRules. The polyfill leaves an engine that has them alone.
import '@formatjs/intl-pluralrules/polyfill.js';

/** Without its own a language would count by English rules. */
const rules: Record<Language, () => unknown> = {
  en: () => require('@formatjs/intl-pluralrules/locale-data/en.js'),
  ru: () => require('@formatjs/intl-pluralrules/locale-data/ru.js'),
  es: () => require('@formatjs/intl-pluralrules/locale-data/es.js'),
  ja: () => require('@formatjs/intl-pluralrules/locale-data/ja.js'),
  fr: () => require('@formatjs/intl-pluralrules/locale-data/fr.js'),
  de: () => require('@formatjs/intl-pluralrules/locale-data/de.js'),
  ar: () => require('@formatjs/intl-pluralrules/locale-data/ar.js'),
  it: () => require('@formatjs/intl-pluralrules/locale-data/it.js'),
  pl: () => require('@formatjs/intl-pluralrules/locale-data/pl.js'),
  uk: () => require('@formatjs/intl-pluralrules/locale-data/uk.js'),
};

for (const load of Object.values(rules)) load();
