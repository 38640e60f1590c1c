import { createInstance } from 'i18next';
import { useSyncExternalStore } from 'react';
import type { PluralBase, TranslationKey } from '@/i18n/tables/types';

/** The app's texts; src/i18n fills it before the first screen. */
export const i18n = createInstance();

/** A key of the English table; any other text is a key that the code puts together. */
export type TextKey = TranslationKey | PluralBase | (string & {});

export type TextValues = {
  [name: string]: string | number | undefined;
  /** Chooses the plural form. */
  count?: number;
  /** Shown when no table has the key. */
  defaultValue?: string;
};

export type Translate = (key: TextKey, values?: TextValues) => string;

/** A text in the language that the interface shows now. */
export const t: Translate = (key, values) => i18n.t(key as string, values ?? {});

/** The language that the interface shows; nothing before the texts are set up. */
export const getActiveLanguage = (): string | undefined => i18n.language;

// A new function for each language, so that whatever was memoised with the old one is drawn again.
let current: Translate = t;
i18n.on('languageChanged', () => {
  current = (key, values) => t(key, values);
});

function subscribe(listener: () => void): () => void {
  i18n.on('languageChanged', listener);
  return () => i18n.off('languageChanged', listener);
}

/** `t` for a component, which is drawn again when the language changes. */
export const useTranslate = (): Translate => useSyncExternalStore(subscribe, () => current);
