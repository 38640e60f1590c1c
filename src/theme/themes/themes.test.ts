/*
 * Checks the theme table as data: a row of TEXTS picks a text and a background colour from a
 * theme, and one parametrised test measures the contrast of that pair for each id in themesList.
 * The other tests pin the order of the ids, the top-level groups of each theme, some distinctive
 * colours and which choices isThemeColor accepts. Failing ids and values are compared as lists in
 * themesList order, so reordering that list changes several expectations.
 */
import { getAccentText } from '../accent';
import { contrast } from '../colour';
import type { Theme, ThemeId } from '../types';
import { isThemeColor, themes, themesList } from './index';

/**
 * Reads one value from each theme in themesList order, so results can be compared by position.
 */
const byTheme = <Value>(read: (theme: Theme) => Value) => themesList.map((id) => read(themes[id]));

const ALL = themesList;
/**
 * Skips light and dark by position, leaving the six ids from pink to purple, so those two must
 * stay first.
 */
const COLOURED = themesList.slice(2);
const white = (theme: Theme) => theme.fights.live.background === '#FFFFFF';

type Pair = [text: string, background: string];

/** Texts on their backgrounds, and the themes whose own colours keep them below a contrast of 4.5. */
const TEXTS: [name: string, colours: (theme: Theme) => Pair, exceptions?: readonly ThemeId[]][] = [
  ['text on the screen', (theme) => [theme.color, theme.background]],
  ['text on the second surface', (theme) => [theme.color, theme.background2], ['gold']],
  ['text on the third surface', (theme) => [theme.color, theme.background3]],
  ['text on the fixed parts', (theme) => [theme.color, theme.backgroundAlt], ['gold']],
  ['text on a card', (theme) => [theme.color, theme.card], ['gold']],
  ['text in a comment', (theme) => [theme.color, theme.comment.containerUser], ['gold']],
  ['text in the docked input', (theme) => [theme.color, theme.inputFixed.background], ['gold']],
  ['link on the screen', (theme) => [getAccentText(theme), theme.background], ['light', 'dark']],
  ['link on a card', (theme) => [getAccentText(theme), theme.card], ['dark', 'gold']],
  ['input placeholder', (theme) => [theme.input.placeholder, theme.background2], ['light', 'pink', 'green', 'gold']],
  ['end of a list', (theme) => [theme.listEnd.text, theme.background], ['light']],
  ['live badge', ({ fights: { live } }) => [live.color, live.background], ALL.filter((id) => !white(themes[id]))],
  ['sign-in notice', ({ comments: { lock } }) => [lock.color, lock.background], ALL],
  [
    'wins',
    ({ boxerProfile: { statistics } }) => [statistics.winTitle, statistics.win],
    ALL.filter((id) => id !== 'dark'),
  ],
  ['losses', ({ boxerProfile: { statistics } }) => [statistics.loseTitle, statistics.lose], ALL],
  ['draws', ({ boxerProfile: { statistics } }) => [statistics.drawTitle, statistics.draw], ['light', ...COLOURED]],
  [
    'segment title',
    ({ switch: { titles } }) => [titles.switchTitle, titles.background],
    ['brown', 'gold', 'blue', 'purple'],
  ],
  ['chosen segment title', ({ switch: { titles } }) => [titles.switchTitle, titles.switchBackground], ['gold']],
];

// The failing ids must equal the exceptions exactly and in list order. A theme that drops below
// 4.5 breaks the test, and so does a listed one that rises to 4.5 or more, which then has to leave
// its row. Rows without a third element expect no failures.
it.each(TEXTS)('keeps %s readable', (_name, colours, exceptions = []) => {
  expect(ALL.filter((id) => contrast(...colours(themes[id])) < 4.5)).toEqual(exceptions);
});

it('has the eight themes in their order, each complete and with its own id', () => {
  expect(themesList).toEqual(['light', 'dark', 'pink', 'green', 'brown', 'gold', 'blue', 'purple']);
  expect(byTheme((theme) => theme.id)).toEqual(themesList);
  const groups = Object.keys(themes.gold);
  // Gold is the yardstick: each inner list holds the top-level keys that gold has and the theme
  // lacks, so gold's own list is empty.
  const missing = themesList.map((id) => groups.filter((group) => !(group in themes[id])));
  // The plain themes have no frame around featured cards, and light no colours for the news filter.
  expect(missing).toEqual([['featuredCardBorder', 'newsFilterPills'], ['featuredCardBorder'], [], [], [], [], [], []]);
});

it('gives each theme its differences', () => {
  const { light, dark, pink, green, gold, blue } = themes;
  expect(light.button.background).toEqual(['#F1F6FE', '#206CEF']);
  expect(light.userSurvey.step.background).toBe(light.background);
  expect(light.liveChat.empty.icon).toBeDefined();
  // Looks for the key itself, since a key set to undefined would still count as present.
  expect('icon' in dark.liveChat.empty).toBe(false);
  expect(pink.fights.section.item.live).toEqual({ background: '#FFFFFF', color: '#E11D48', border: '#E11D48' });
  expect(green.fights.section.item.live.color).toBe('#FFFFFF');
  expect(gold.starsPick.background[1]).toBe('#E5C833');
  expect([green.checkBox.colors, blue.checkBox.colors]).toEqual([
    ['rgba(255, 255, 255, 0.35)', '#FFFFFF'],
    ['#F0F2F5', '#233462'],
  ]);
  expect(byTheme((theme) => 'selected' in theme.blockCategoryDisabled)).not.toContain(true);
});

it('knows a choice of theme', () => {
  // Ordinary objects inherit 'toString', so a plain lookup by name would find it although it is no
  // theme.
  expect(['auto', 'gold', 'red', '', 'toString', undefined].map(isThemeColor)).toEqual([
    true,
    true,
    false,
    false,
    false,
    false,
  ]);
});
