import { createInstance } from 'i18next';
import { useSyncExternalStore } from 'react';
import type { PluralBase, TranslationKey } from '@/i18n/tables/types';

/** The app's texts; src/i18n fills it before the first screen. */
export const i18n = createInstance();

/** A key of the English table, or one without its plural form. */
export type TextKey = TranslationKey | PluralBase;

type TextValues = {
  [name: string]: string | number | undefined;
  /** Chooses the plural form. */
  count?: number;
};

export type Translate = {
  /** For a key that comes from data; the default is shown when no table has it. */
  (key: string, values: TextValues & { defaultValue: string }): string;
  (key: TextKey, values?: TextValues): string;
};

const look = (key: string, values: TextValues = {}): string => i18n.t(key, values);

/** A text in the language that the interface shows now. */
export const t: Translate = look;

/** The language that the interface shows; nothing before the texts are set up. */
export const getActiveLanguage = (): string | undefined => i18n.language;

// A new function for each language, so that whatever was memoised with the old one is drawn again.
let current: Translate = look;
i18n.on('languageChanged', () => {
  current = (key: string, values?: TextValues) => look(key, values);
});

function subscribe(listener: () => void): () => void {
  i18n.on('languageChanged', listener);
  return () => i18n.off('languageChanged', listener);
}

/** `t` for a component, which is drawn again when the language changes. */
export const useTranslate = (): Translate => useSyncExternalStore(subscribe, () => current);
