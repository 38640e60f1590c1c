/*
 * Gives the font sizes for an event card's title and network in a language, as a plain function or
 * as a hook that follows the language atom.
 */
import { useAtomValue } from 'jotai';
import { languageAtom, type Language } from '@/core/shared/language';

/** Cyrillic titles run longer, and the system's face is wider. */
const SCALES: Partial<Record<Language, number>> = { ru: 0.92, uk: 0.92, ja: 0.85, ar: 0.85 };

export function eventCardDisplaySizes(language: Language) {
  // An unlisted language keeps the full size; in ja a title of 19 becomes 16.15.
  const scale = SCALES[language] ?? 1;
  return {
    title: { fontSize: 19 * scale, lineHeight: 23 * scale },
    network: { fontSize: 15 * scale, lineHeight: 19 * scale },
  };
}

export const useEventCardDisplaySizes = () => eventCardDisplaySizes(useAtomValue(languageAtom));
