import { LANGUAGES, type Language } from '@/core/shared/language';
import { i18n, t } from '@/core/shared/text';
import { loadTexts } from '../setup';
import { lateTables } from './index';
import { en } from './en';

const PLURAL = /^(.+)_(zero|one|two|few|many|other)$/;
const english: Record<string, string> = en;
const bases = new Set(Object.keys(en).flatMap((key) => PLURAL.exec(key)?.[1] ?? []));
const others = LANGUAGES.filter((language) => language !== 'en');

const placeholders = (text: string) => (text.match(/{{[^}]*}}/g) ?? []).sort();

/** Forms that spell their number out leave it away. */
const SPELLED: Partial<Record<string, string[]>> = { ar: ['zero', 'one', 'two'] };

test.each(others)('the table of %s says everything that the English one does', async (language) => {
  const table: Record<string, string | undefined> = await lateTables[language]();
  const selected = new Intl.PluralRules(language).resolvedOptions().pluralCategories;

  const missing = [
    ...Object.keys(en),
    ...[...bases].flatMap((base) => selected.map((category) => `${base}_${category}`)),
  ].filter((key) => !table[key]?.trim());
  expect(missing).toEqual([]);

  for (const [key, text = ''] of Object.entries(table)) {
    const [, base, category] = PLURAL.exec(key) ?? [];
    const source = english[key] ?? english[`${base}_other`]!;
    const isSpelled = category && SPELLED[language]?.includes(category);
    expect([key, placeholders(text)]).toEqual([key, isSpelled ? [] : placeholders(source)]);
    expect([key, text.split('\n').length]).toEqual([key, source.split('\n').length]);
  }
});

describe('counts of 0, 1, 2, 3, 5, 11, 21 and 100', () => {
  const say = async (language: Language, key: 'fight.rounds' | 'times.day') => {
    await loadTexts(language);
    await i18n.changeLanguage(language);
    return [0, 1, 2, 3, 5, 11, 21, 100].map((count) => t(key, { count })).join(', ');
  };
  afterAll(() => i18n.changeLanguage('en'));

  test.each<[Language, string, string]>([
    [
      'en',
      '0 Rounds, 1 Round, 2 Rounds, 3 Rounds, 5 Rounds, 11 Rounds, 21 Rounds, 100 Rounds',
      '0 Days ago, 1 Day ago, 2 Days ago, 3 Days ago, 5 Days ago, 11 Days ago, 21 Days ago, 100 Days ago',
    ],
    [
      'es',
      '0 asaltos, 1 asalto, 2 asaltos, 3 asaltos, 5 asaltos, 11 asaltos, 21 asaltos, 100 asaltos',
      'Hace 0 días, Hace 1 día, Hace 2 días, Hace 3 días, Hace 5 días, Hace 11 días, Hace 21 días, Hace 100 días',
    ],
    [
      'fr',
      '0 round, 1 round, 2 rounds, 3 rounds, 5 rounds, 11 rounds, 21 rounds, 100 rounds',
      'Il y a 0 jour, Il y a 1 jour, Il y a 2 jours, Il y a 3 jours, Il y a 5 jours, Il y a 11 jours, Il y a 21 jours, Il y a 100 jours',
    ],
    [
      'de',
      '0 Runden, 1 Runde, 2 Runden, 3 Runden, 5 Runden, 11 Runden, 21 Runden, 100 Runden',
      'Vor 0 Tagen, Vor 1 Tag, Vor 2 Tagen, Vor 3 Tagen, Vor 5 Tagen, Vor 11 Tagen, Vor 21 Tagen, Vor 100 Tagen',
    ],
    [
      'it',
      '0 round, 1 round, 2 round, 3 round, 5 round, 11 round, 21 round, 100 round',
      '0 giorni fa, 1 giorno fa, 2 giorni fa, 3 giorni fa, 5 giorni fa, 11 giorni fa, 21 giorni fa, 100 giorni fa',
    ],
    [
      'ja',
      '0ラウンド, 1ラウンド, 2ラウンド, 3ラウンド, 5ラウンド, 11ラウンド, 21ラウンド, 100ラウンド',
      '0日前, 1日前, 2日前, 3日前, 5日前, 11日前, 21日前, 100日前',
    ],
    [
      'pl',
      '0 rund, 1 runda, 2 rundy, 3 rundy, 5 rund, 11 rund, 21 rund, 100 rund',
      '0 dni temu, 1 dzień temu, 2 dni temu, 3 dni temu, 5 dni temu, 11 dni temu, 21 dni temu, 100 dni temu',
    ],
    [
      'ru',
      '0 раундов, 1 раунд, 2 раунда, 3 раунда, 5 раундов, 11 раундов, 21 раунд, 100 раундов',
      '0 дней назад, 1 день назад, 2 дня назад, 3 дня назад, 5 дней назад, 11 дней назад, 21 день назад, 100 дней назад',
    ],
    [
      'uk',
      '0 раундів, 1 раунд, 2 раунди, 3 раунди, 5 раундів, 11 раундів, 21 раунд, 100 раундів',
      '0 днів тому, 1 день тому, 2 дні тому, 3 дні тому, 5 днів тому, 11 днів тому, 21 день тому, 100 днів тому',
    ],
    [
      'ar',
      'لا جولات, جولة واحدة, جولتان, 3 جولات, 5 جولات, 11 جولة, 21 جولة, 100 جولة',
      'الآن, قبل يوم واحد, قبل يومين, قبل 3 أيام, قبل 5 أيام, قبل 11 يومًا, قبل 21 يومًا, قبل 100 يوم',
    ],
  ])('%s', async (language, rounds, days) => {
    expect(await say(language, 'fight.rounds')).toBe(rounds);
    expect(await say(language, 'times.day')).toBe(days);
  });
});
