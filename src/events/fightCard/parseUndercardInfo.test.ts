/*
 * Checks how a fight card written as one text is cut into titled sections, bouts and sides, and
 * which section becomes the main card. The first test sends structured bouts through the content
 * mapper, so that writer and reader are held to one format; the others feed text written by hand.
 * The small helpers put a header before a single bout, or cut the result down to titles, times and
 * first sides.
 */
import { mobileCardToUndercardInformation } from '@/services/content/fightCard';
import { parseUndercardInfo, type UndercardFight } from './parseUndercardInfo';

/**
 * toEqual passes over keys that are undefined, so the titles and times the parser leaves undefined
 * needn't be listed.
 */
const empty = { sections: [], mainCard: [], undercard: [] };
/**
 * The header is needed because text before the first one is dropped, and "Main" in it puts the
 * bout into mainCard.
 */
const firstBout = (line: string) => parseUndercardInfo(`**Main**${line}`).mainCard[0];
const outline = (text: string) =>
  parseUndercardInfo(text).sections.map(({ title, startTime, fights }) => [
    title,
    startTime,
    fights.map((bout) => bout.fighter1),
  ]);

it('reads what the content mapper writes', () => {
  const side = (name: string, uuid: string) => ({ type: 'boxer', name, uuid });
  const text = mobileCardToUndercardInformation({
    sections: [
      {
        title: 'Prelims',
        bouts: [
          { boxer1: side('Dan Eze', 'u4'), boxer2: { type: 'text', name: 'TBA' }, rounds: 6, result: 'Eze W | UD; 6' },
          { boxer1: side('Hal Ito', 'u8'), boxer2: null, rounds: 4 },
          { boxer2: side('Ian Jo', 'u9') },
          { boxer1: side('', 'U-6'), boxer2: side('Gus Hart', 'u7'), is_live: true },
        ],
      },
      {
        title: 'Main Event',
        start_time: '8:00 PM',
        bouts: [
          {
            boxer1: side('Al vs. Smith', 'u1'),
            boxer2: side('Bo', 'u2'),
            rounds: '12',
            weight_class: 'Heavyweight',
            start_time: '10:30 PM CT',
            is_live: 1,
          },
        ],
      },
    ],
  });
  const info = parseUndercardInfo(text);
  expect(info).toMatchObject({
    mainTitle: 'Main Event',
    mainStartTime: '8:00 PM',
    underTitle: 'Prelims',
    underStartTime: undefined,
  });
  // A "|" inside a result would end the field, and so comes back as "/"; the ";" comes back as ",
  // ". An open side leaves its name and id empty without moving the other boxer, and a side with
  // only an id keeps that id.
  expect(info.undercard).toMatchObject([
    {
      fighter1: 'Dan Eze',
      fighter2: 'TBA',
      ids: ['u4', ''],
      rounds: '6',
      weight: '',
      note: '',
      result: 'Eze W / UD, 6',
      isLive: false,
    },
    { fighter1: 'Hal Ito', fighter2: '', ids: ['u8', ''], rounds: '4' },
    { fighter1: '', fighter2: 'Ian Jo', ids: ['', 'u9'] },
    { fighter1: '', fighter2: 'Gus Hart', ids: ['U-6', 'u7'], rounds: '', result: '', isLive: true },
  ]);
  // A "vs." inside a name would cut the sides at the wrong place, so the name returns without its
  // dot. Rounds may be a number or text, and the live mark true or 1.
  expect(info.mainCard).toMatchObject([
    {
      fighter1: 'Al vs Smith',
      fighter2: 'Bo',
      rounds: '12',
      weight: 'Heavyweight',
      note: '10:30 PM CT',
      result: '',
      isLive: true,
    },
  ]);
});

// Without a header that has a title there are no sections: a blank title, a time alone and "****"
// all drop the bouts behind them. A line break inside the stars keeps them from being a header at
// all.
it.each([
  undefined,
  null,
  '',
  'A vs. B | 12;C vs. D',
  '** **A vs. B',
  '**@@8 PM**A vs. B',
  '****A vs. B',
  '**Main\nCard**A vs. B',
])('finds nothing in %j', (text) => {
  expect(parseUndercardInfo(text)).toEqual(empty);
});

// Empty pieces between semicolons are skipped. Only the first "@@" parts title from time, so "8 PM
// @@ CT" stays whole, and a header without a title takes its own bouts with it, here C vs. D. A
// stray "**" before a line break doesn't hide the header that follows.
it.each<[string, unknown]>([
  ['lost vs. bout;**Main@@**A vs. B;;C vs. D; ', [['Main', undefined, ['A', 'C']]]],
  [
    '**One@@ 8 PM @@ CT ****Two**\r\nA vs. B;**@@9**C vs. D;**Three**E vs. F',
    [
      ['One', '8 PM @@ CT', []],
      ['Two', undefined, ['A']],
      ['Three', undefined, ['E']],
    ],
  ],
  [
    '**Broken\r**Main**A vs. B**Late**C vs. D',
    [
      ['Main', undefined, ['A']],
      ['Late', undefined, ['C']],
    ],
  ],
])('reads the sections of %j', (text, sections) => {
  expect(outline(text)).toEqual(sections);
});

// LIVE counts only as the last field and is taken off before the others are read by position;
// further in, it is read as rounds. Sides part only at "vs." with its dot and blanks around it,
// and a third side is dropped. An id ends at the first character that is no letter, digit or
// hyphen, and only the first id leaves the name.
it.each<[string, Partial<UndercardFight>]>([
  ['A vs. B', { rounds: '', weight: '', note: '', result: '', isLive: false }],
  ['A vs. B | live', { rounds: '', isLive: true }],
  ['A vs. B | LIVE | Flyweight', { rounds: 'LIVE', weight: 'Flyweight', isLive: false }],
  ['A vs. B | 4 | | 8 PM | A W | extra | Live', { rounds: '4', weight: '', note: '8 PM', result: 'A W', isLive: true }],
  ['A vs. B | 4 | Fly | 8 PM | A W; stopped; KO 3', { result: 'A W, stopped, KO 3' }],
  ['Winner of the night', { fighter1: 'Winner of the night', fighter2: '' }],
  ['A vs B', { fighter1: 'A vs B', fighter2: '' }],
  ['A vs.B', { fighter1: 'A vs.B', fighter2: '' }],
  ['A\u00a0 VS. \n B vs. C', { fighter1: 'A', fighter2: 'B' }],
  ['Al id:u-1_x Bo vs. ID: u2', { fighter1: 'Al _x Bo', fighter1Id: 'u-1', fighter2: 'ID: u2', ids: ['u-1', ''] }],
  ['ID:u1 vs. Bo ID:u2 ID:u3', { fighter1: '', fighter2: 'Bo  ID:u3', ids: ['u1', 'u2'] }],
])('reads the bout %j', (line, bout) => {
  expect(firstBout(line)).toMatchObject(bout);
});

it('takes the first main section alone as the main card', () => {
  const info = parseUndercardInfo(
    '**Prelims**A vs. B**Co-Main Event@@9 PM**C vs. D**Main Card**E vs. F**Early**G vs. H',
  );
  // "Co-Main Event" contains "main" and comes first, so it wins over "Main Card". E stands under a
  // second main title and is therefore found in sections alone, in neither of the two lists.
  expect(info.mainCard.map((bout) => bout.fighter1)).toEqual(['C']);
  expect(info.undercard.map((bout) => bout.fighter1)).toEqual(['A', 'G']);
  expect(info.sections).toHaveLength(4);
  expect(parseUndercardInfo('**One**A vs. B**Two**C vs. D')).toMatchObject({
    mainCard: [],
    underTitle: 'One',
    mainTitle: undefined,
  });
});
