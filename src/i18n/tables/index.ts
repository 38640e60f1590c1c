import type { Language } from '@/core/shared/language';
import type { TranslationTable } from './types';

/** English is always there; any other table is loaded when its language is first chosen. */
export const lateTables: Partial<Record<Language, () => Promise<TranslationTable>>> = {
  es: async () => (await import('./es')).es,
  fr: async () => (await import('./fr')).fr,
  de: async () => (await import('./de')).de,
};
