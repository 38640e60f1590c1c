/*
 * Pins down the text form of a fight card and the lookup of its boxers. The texts are compared
 * exactly, blanks included, because a detail is known by its position between the marks. Small
 * builders make sides and sections, so that each case shows only what matters to it.
 */
import { cardBoxers, mobileCardToUndercardInformation } from './fightCard';
import type { MobileBout, MobileCardSection } from './payloads';

/**
 * Without a uuid the side is still a boxer, but is written as a bare name and can't be looked up.
 */
const boxer = (name: string, uuid?: string) => ({ type: 'boxer', name, uuid });
const guest = (name: string) => ({ type: 'text', name });
const section = (title: string, ...bouts: MobileBout[]): MobileCardSection => ({ title, bouts });
const pair = { boxer1: guest('A'), boxer2: guest('B') };

// The empty first bout of the prelims is dropped, and the header moves on to the first bout that
// is written. A blank name with a uuid still counts as a side.
test('writes the lines of a card, each section headed before its first written bout', () => {
  const card = {
    sections: [
      {
        title: 'Main Card',
        start_time: '8:00 PM',
        bouts: [
          {
            boxer1: boxer('Alan Smith', 'u1'),
            boxer2: boxer('Ben Jones', 'u2'),
            rounds: 12,
            weight_class: 'Heavyweight',
            start_time: '10:30 PM',
          },
          {
            boxer1: boxer('Carl Diaz', 'u3'),
            boxer2: guest('TBA'),
            weight_class: 'Middleweight',
            start_time: '9:45 PM',
          },
        ],
      },
      section(
        'Prelims',
        {},
        { boxer1: boxer('Dan Eze', 'u4'), boxer2: boxer('Eli Fox', 'u5'), rounds: 6, result: 'Eze W | UD; 6' },
        { boxer1: boxer(' ', 'u6'), boxer2: boxer('Gus Hart', 'u7'), is_live: true },
      ),
    ],
  };
  // Splitting at ";" gives one entry per bout only because the mark inside "UD; 6" was turned into
  // a comma. The result is the fourth detail, so the missing weight class and time before it leave
  // empty places.
  expect(mobileCardToUndercardInformation(card)?.split(';')).toEqual([
    '**Main Card@@8:00 PM**Alan Smith ID:u1 vs. Ben Jones ID:u2 | 12 | Heavyweight | 10:30 PM',
    'Carl Diaz ID:u3 vs. TBA |  | Middleweight | 9:45 PM',
    '**Prelims**Dan Eze ID:u4 vs. Eli Fox ID:u5 | 6 |  |  | Eze W / UD, 6',
    'ID:u6 vs. Gus Hart ID:u7 | LIVE',
  ]);
});

// Empty places are part of the format: a live bout with 4 rounds writes rounds, weight class, time
// and result before LIVE, three of them empty. Only the first written section gets a title of its
// own when it has none; a later one adds its bouts to the section before.
test.each<[string, MobileCardSection[] | null, string | null]>([
  ['no card', null, null],
  ['no bout that can be written', [section('Main', {}, { boxer1: guest(' ') })], null],
  ['a bout without details', [section('Main', pair)], '**Main**A vs. B'],
  [
    'open sides',
    [section('Main', { boxer2: boxer('B') }, { boxer1: boxer('C', 'u'), rounds: 8 })],
    '**Main**vs. B;C ID:u vs. | 8 |  | ',
  ],
  [
    'a live bout with a plan',
    [section('Main', { ...pair, rounds: 4, is_live: 1 })],
    '**Main**A vs. B | 4 |  |  |  | LIVE',
  ],
  ['a result alone', [section('Main', { ...pair, result: 'A W' })], '**Main**A vs. B |  |  |  | A W'],
  ['no title at first', [section(' ', pair), section('', pair)], '**Main Card**A vs. B;A vs. B'],
  ['no title later', [section('Prelims', pair), section('', pair)], '**Prelims**A vs. B;A vs. B'],
  [
    'details with the card’s own marks',
    [
      {
        title: 'Main',
        start_time: '8 PM;\n**after** the show',
        bouts: [{ ...pair, rounds: '10|12', weight_class: 'Welter | Super', start_time: '9 PM\nor later' }],
      },
    ],
    '**Main@@8 PM, after the show**A vs. B | 10/12 | Welter / Super | 9 PM or later',
  ],
  [
    'names and titles with the card’s own marks',
    [section('**Night; One@@ | X', { boxer1: guest('vs. Kid:Bo | C; **D**'), boxer2: boxer('Team vs. Rest', 'u') })],
    '**Night, One / X**vs Kid: Bo / C, D vs. Team vs Rest ID:u',
  ],
])('writes a card with %s', (_name, sections, text) => {
  expect(mobileCardToUndercardInformation({ sections })).toBe(text);
});

// Only sides of type "boxer" with a uuid are found, so the guest and the boxer without one are
// left out.
test('finds the boxers of a card by lower-case uuid', () => {
  const bouts = [
    {
      boxer1: { ...boxer(' Sam  Lee Jr ', 'AB-1'), height: '5.10', image_thumb: '/b/thumb_sam.jpg?v=2' },
      boxer2: guest('TBA'),
    },
    { boxer1: boxer('Nobody') },
  ];
  const found = cardBoxers({ sections: [section('Main', ...bouts)] });
  // Just the key is lower-cased; the boxer's own uuid keeps its case, as checked below.
  expect(Object.keys(found)).toEqual(['ab-1']);
  // The first word is the first name and the rest, joined by single blanks, the last name. The
  // full picture's address loses "thumb_" but keeps its query.
  expect(found['ab-1']).toMatchObject({
    uuid: 'AB-1',
    first_name: 'Sam',
    last_name: 'Lee Jr',
    height: '5.10',
    image_data: { src: '/b/sam.jpg?v=2', thumb_src: '/b/thumb_sam.jpg?v=2' },
  });
  // The card carries no record, so losses stay unknown instead of reading as 0.
  expect(found['ab-1']?.lost).toBeUndefined();
});
