/*
 * Gives the font sizes for an event card's title and network, scaled by 0.92 for the listed
 * languages: 19 becomes 17.48.
 */
import { useAtomValue } from 'jotai';
import { languageAtom, type Language } from '@/core/shared/language';

/** Cyrillic titles run longer. */
const SMALLER: Language[] = ['ru', 'uk'];

export function eventCardDisplaySizes(language: Language) {
  const scale = SMALLER.includes(language) ? 0.92 : 1;
  return {
    title: { fontSize: 19 * scale, lineHeight: 23 * scale },
    network: { fontSize: 15 * scale, lineHeight: 19 * scale },
  };
}

export const useEventCardDisplaySizes = () => eventCardDisplaySizes(useAtomValue(languageAtom));
