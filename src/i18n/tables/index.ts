import type { Language } from '@/core/shared/language';
import type { TranslationTable } from './types';

/** English is always there; any other table is loaded when its language is first chosen. */
export const lateTables: Record<Exclude<Language, 'en'>, () => Promise<TranslationTable>> = {
  ru: async () => (await import('./ru')).ru,
  es: async () => (await import('./es')).es,
  ja: async () => (await import('./ja')).ja,
  fr: async () => (await import('./fr')).fr,
  de: async () => (await import('./de')).de,
  ar: async () => (await import('./ar')).ar,
  it: async () => (await import('./it')).it,
  pl: async () => (await import('./pl')).pl,
  uk: async () => (await import('./uk')).uk,
};
