import { LANGUAGES } from '@/core/shared/language';
import { tables } from './index';
import { en } from './en';

const PLURAL = /^(.+)_(zero|one|two|few|many|other)$/;
const english: Record<string, string> = en;
const bases = new Set(Object.keys(en).flatMap((key) => PLURAL.exec(key)?.[1] ?? []));

const placeholders = (text: string) => [...new Set(text.match(/{{[^}]*}}/g))].sort();

/** Forms that spell their number out may leave it away. */
const SPELLED: Partial<Record<string, string[]>> = { ar: ['zero', 'one', 'two'] };

test.each(LANGUAGES.filter((language) => tables[language]))('the table of %s is complete', (language) => {
  const table: Record<string, string | undefined> = tables[language]!;
  const selected = new Intl.PluralRules(language).resolvedOptions().pluralCategories;

  const missing = [
    ...Object.keys(en),
    ...[...bases].flatMap((base) => selected.map((category) => `${base}_${category}`)),
  ].filter((key) => !table[key]?.trim());
  expect(missing).toEqual([]);

  for (const [key, text = ''] of Object.entries(table)) {
    const [, base, category] = PLURAL.exec(key) ?? [];
    if (!(key in english))
      expect([key, bases.has(base!) && selected.some((name) => name === category)]).toEqual([key, true]);
    const source = english[key] ?? english[`${base}_other`]!;
    const isSpelled = category && SPELLED[language]?.includes(category);
    if (!isSpelled) expect([key, placeholders(text)]).toEqual([key, placeholders(source)]);
    expect([key, text.split('\n').length]).toEqual([key, source.split('\n').length]);
  }
});
