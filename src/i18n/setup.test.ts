/*
 * Checks the text lookup and the date locales as the app's set-up leaves them: plural forms,
 * fallbacks, inserted values, the typing of keys and the weekday names. The lookups share one
 * `i18n` object, so the language is set before each and put back to English afterwards.
 */
import dayjs from 'dayjs';
import { LANGUAGES } from '@/core/shared/languages';
import { i18n, t, type TextKey } from '@/core/shared/text';
import './setup';

/**
 * Russian picks the form by the number: 21 takes `one`, 3 takes `few`, 11 takes `many`, and
 * fractions take `other`. The votes text has no forms on purpose, to test the fallback.
 */
const russian = {
  'fight.rounds_one': '{{count}} раунд',
  'fight.rounds_few': '{{count}} раунда',
  'fight.rounds_many': '{{count}} раундов',
  'fight.rounds_other': '{{count}} раунда',
  'voted.votesCount': 'Голосов: {{count}}',
};

// A small table of its own keeps the expectations apart from the real Russian texts. It has no
// `times.hour`, so that key must fall back to English.
beforeAll(() => i18n.addResourceBundle('ru', 'translation', russian));
afterEach(() => i18n.changeLanguage('en'));

// Each row is language, key, values and expected text. The rows with `&`, `<b>`, `$t(back)` and
// `{{count}}` inside a value show that values are inserted as they are: neither escaped nor looked
// up or filled in again.
test.each<[string, string, Record<string, string | number>, string]>([
  ['en', 'fight.rounds', { count: 1 }, '1 Round'],
  ['en', 'fight.rounds', { count: 0 }, '0 Rounds'],
  ['en', 'fight.rounds', { count: 1.5 }, '1.5 Rounds'],
  ['en', 'times.day', { count: 2 }, '2 Days ago'],
  ['en', 'voted.votesCount', { count: 1 }, '1 votes'],
  ['ru', 'fight.rounds', { count: 21 }, '21 раунд'],
  ['ru', 'fight.rounds', { count: 3 }, '3 раунда'],
  ['ru', 'fight.rounds', { count: 11 }, '11 раундов'],
  // The language's own text without a form goes before an English plural, which goes before the key.
  ['ru', 'voted.votesCount', { count: 1 }, 'Голосов: 1'],
  ['ru', 'times.hour', { count: 1 }, '1 Hour ago'],
  ['en', 'home.distanceMiles', { count: 2.5 }, '2.5 mi'],
  ['en', 'boxerProfile.info.height(cm/in)', {}, 'Height (cm/in)'],
  ['en', 'menu.strovik', {}, 'Strovik'],
  ['en', 'links.share', { title: 'A & B', url: 'https://x/?a=1&b=2' }, 'View on Corvane: A & B\nhttps://x/?a=1&b=2'],
  [
    'en',
    'chat.action.replying',
    { name: "O'Neil <b> $& $t(back) {{count}} {{- name}}", count: 7 },
    "Replying to O'Neil <b> $& $t(back) {{count}} {{- name}}",
  ],
  ['en', 'no.such: key', {}, 'no.such: key'],
  ['en', 'no.such: key', { defaultValue: 'Hi {{name}}', name: 'Ann' }, 'Hi Ann'],
])('%s: %s with %j', async (language, key, values, expected) => {
  await i18n.changeLanguage(language);
  // The cast lets the table hold keys that no text table has, such as "no.such: key", which comes
  // back unchanged.
  expect(t(key as TextKey, values)).toBe(expected);
});

test('a key that no table has does not compile without a default', () => {
  // Declared as `string` so that the type isn't narrowed to "server", which would make the key
  // below a fixed one.
  const name: string = 'server';
  // @ts-expect-error a mistyped key
  t('fight.titel');
  // @ts-expect-error a mistyped plural
  t('times.hours', { count: 2 });
  // @ts-expect-error a part that can be anything
  t(`tabs.${name}`);
  expect(t(`tabs.${name}`, { defaultValue: 'Server' })).toBe('Server');
});

// A locale that wasn't loaded would leave the date in the current language and repeat its weekday,
// making the set smaller than the list.
test('dates have every language', () => {
  const names = LANGUAGES.map((language) => dayjs('2025-01-04').locale(language).format('dddd'));
  expect(new Set(names).size).toBe(names.length);
  // Half past twelve is the edge: hour 12 is not below 12, so it must already get the afternoon
  // sign.
  expect(dayjs('2025-01-04T12:30').locale('ar').format('A')).toBe('م');
});
