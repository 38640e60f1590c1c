import type { en } from './en';

export type TranslationKey = keyof typeof en;

type PluralCategory = 'zero' | 'one' | 'two' | 'few' | 'many' | 'other';

/** "times.minute" for "times.minute_one": what a lookup with a count asks for. */
export type PluralBase = TranslationKey extends infer Key
  ? Key extends `${infer Base}_${PluralCategory}`
    ? Base
    : never
  : never;

/** Every English key, and the plural forms that the language has beyond "one" and "other". */
export type TranslationTable<Forms extends PluralCategory = never> = Record<
  TranslationKey | `${PluralBase}_${Forms}`,
  string
>;
