import type { Language } from '@/core/shared/language';
import { en } from './en';
import type { TranslationTable } from './types';

/** A language without a table of its own answers in English. */
export const tables: Partial<Record<Language, TranslationTable>> = { en };
