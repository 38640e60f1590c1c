/*
 * Creates the boxers of a season and shapes them for lists, events and the detail page. `roster`
 * builds all of them in one pass, since last names must not repeat and the pound-for-pound places
 * need the whole field. The id is the position in that roster plus an offset, which lets `boxerOf`
 * find a boxer without searching. `boxerItem`, `boxerFacts` and `boxerDetail` each extend the one
 * before, and the detail adds a fight history that has to add up to the boxer's record.
 */
import { DIVISIONS } from './catalog.ts';
import { NATIONS, nickname, personName } from './people.ts';
import { DAY, remember, type Season, type View } from './season.ts';
import { random, uuidOf, youtubeUrl, type Random } from './seed.ts';
import { fill } from './texts/index.ts';

export type Boxer = {
  id: number;
  uuid: string;
  first: string;
  last: string;
  nickname?: string;
  nation: number;
  town: string;
  birth: string;
  /** Feet and inches with a point between them: "5.10" is 5 ft 10 in. */
  height: string;
  reach: number;
  stance: string;
  division: number;
  place: number;
  p4p: number;
  won: number;
  wonKo: number;
  lost: number;
  lostKo: number;
  draw: number;
  hasPicture: boolean;
};

const COUNT = 400;
const RANKED = 15;

/**
 * The index deals the boxers out over the divisions in turn: with 18 divisions, index 20 is
 * division 2, place 2. Values come from one generator in a fixed order, so a draw added in the
 * middle changes those after it.
 */
function createBoxer(season: Season, index: number, names: Set<string>): Boxer {
  const id = season.idBase + index + 1;
  const draw = random(season.name, 'boxer', index);
  const division = index % DIVISIONS.length;
  const place = Math.floor(index / DIVISIONS.length) + 1;
  let nation: number;
  let last: string;
  // Draws nation and last name again until the name is free. The name lists together must hold at
  // least COUNT different last names, or this would not end.
  do {
    nation = draw.int(0, NATIONS.length - 1);
    last = draw.pick(NATIONS[nation]!.last);
  } while (names.has(last));
  names.add(last);

  const fights = place <= RANKED ? draw.int(14, 44) : draw.int(4, 30);
  // Ranked boxers lose less. 40 fights and a draw of 0.5 give 40 * 0.5 * 0.16 = 3.2, so 3 losses;
  // with one draw, 36 wins remain.
  const lost = Math.round(fights * draw.next() * (place <= RANKED ? 0.16 : 0.45));
  const draws = draw.chance(0.3) ? 1 : 0;
  const won = fights - lost - draws;
  const inches = DIVISIONS[division]!.height + draw.int(-2, 2);
  return {
    id,
    uuid: uuidOf('boxer', id),
    first: draw.pick(NATIONS[nation]!.first),
    last,
    nickname: draw.chance(0.8) ? nickname(draw) : undefined,
    nation,
    town: draw.pick(NATIONS[nation]!.towns),
    birth: draw.chance(0.97)
      ? `${2007 - Math.ceil(fights * 0.3) - draw.int(0, 5)}-${pad(draw.int(1, 12))}-${pad(draw.int(1, 28))}`
      : '',
    height: draw.chance(0.97) ? `${Math.floor(inches / 12)}.${inches % 12}` : '',
    reach: draw.chance(0.97) ? inches + draw.int(-1, 4) + draw.pick([0, 0.5, 0.3]) : 0,
    stance: draw.chance(0.25) ? 'southpaw' : 'orthodox',
    division,
    place: place <= RANKED ? place : 0,
    p4p: 0,
    won,
    wonKo: Math.round(won * (0.2 + draw.next() * 0.7)),
    lost,
    lostKo: Math.round(lost * draw.next()),
    draw: draws,
    hasPicture: place <= 5 || draw.chance(0.94),
  };
}

const pad = (value: number) => String(value).padStart(2, '0');

export const roster = remember((season: Season): readonly Boxer[] => {
  const names = new Set<string>();
  const boxers = Array.from({ length: COUNT }, (_, index) => createBoxer(season, index, names));
  // Shuffling before a stable sort mixes boxers of equal place but keeps all first places ahead of
  // the second ones. Three places in 18 divisions give 54 candidates; the first 50 get a number
  // and the others keep 0.
  const best = random(season.name, 'p4p')
    .shuffle(boxers.filter((boxer) => boxer.place > 0 && boxer.place <= 3))
    .sort((left, right) => left.place - right.place);
  for (const [index, boxer] of best.slice(0, 50).entries()) boxer.p4p = index + 1;
  return boxers;
});

/**
 * Reverses the id given in `createBoxer`. An id outside the season's range misses the array and
 * gives undefined.
 */
export const boxerOf = (season: Season, id: number): Boxer | undefined => roster(season)[id - season.idBase - 1];

export const fullName = (boxer: Boxer) => `${boxer.first} ${boxer.last}`;

/**
 * `boxerDetail` gets the address of the large picture by cutting "thumb_" out of this one, so the
 * prefix has to stay.
 */
export const boxerThumb = (view: View, boxer: Boxer) =>
  boxer.hasPicture ? `${view.origin}/media/boxers/thumb_${boxer.id}.jpg` : '';

/**
 * Place 0 means unranked inside this module; clients get null instead.
 */
export function boxerItem(view: View, boxer: Boxer) {
  return {
    id: boxer.id,
    uuid: boxer.uuid,
    first_name: boxer.first,
    last_name: boxer.last,
    nickname: boxer.nickname,
    won: boxer.won,
    lost: boxer.lost,
    draw: boxer.draw,
    division: DIVISIONS[boxer.division]!.alias as string,
    division_place: boxer.place || null,
    p4p_place: boxer.p4p || null,
    image_thumb: boxerThumb(view, boxer),
  };
}

/** The body of a boxer on an event: enough for a name, a picture and the tale of the tape. */
export function boxerFacts(view: View, boxer: Boxer) {
  return {
    ...boxerItem(view, boxer),
    birth_date: boxer.birth,
    nationality: NATIONS[boxer.nation]!.name,
    hometown: boxer.town,
    height: boxer.height || null,
    reach: boxer.reach || null,
    stance: boxer.stance,
    won_ko: boxer.wonKo,
  };
}

/**
 * Gives one code per fight, so the letters add up to the record. Three wins with one by knockout
 * become one stoppage and two decisions, then the order is shuffled.
 */
function fightResults(boxer: Boxer, draw: Random): string[] {
  const codes = (count: number, stopped: number, letter: string) =>
    Array.from(
      { length: count },
      (_, index) => `${letter}-${draw.pick(index < stopped ? ['KO', 'TKO', 'RTD'] : ['UD', 'UD', 'MD', 'SD'])}`,
    );
  return draw.shuffle([
    ...codes(boxer.won, boxer.wonKo, 'W'),
    ...codes(boxer.lost, boxer.lostKo, 'L'),
    ...Array.from({ length: boxer.draw }, () => 'D'),
  ]);
}

/** A fight as the history tells it; `result` is "W-KO", "L-UD", "D" and the like. */
export type PastFight = { date: number; opponent: Boxer | string; result: string; round: number; rounds: number };

function historyLine({ date, opponent, result, round, rounds }: PastFight): string {
  // "2027-05-12" is cut to "27-05-12" and printed as 05/12/27.
  const [year, month, day] = new Date(date).toISOString().slice(2, 10).split('-');
  const name = typeof opponent === 'string' ? opponent : `[${fullName(opponent)}](boxer/${opponent.uuid})`;
  return `${month}/${day}/${year} vs. **${name}**, ${result}, ${round}/${rounds}`;
}

/** All fights of a boxer's record, newest first: his main events as far as the record has room for them, and others. */
function fightHistory(view: View, boxer: Boxer, mainEvents: readonly PastFight[]): PastFight[] {
  const draw = random(view.season.name, 'history', boxer.id);
  const results = fightResults(boxer, draw);
  // Each main event takes one result with the same first letter out of the list, so the total
  // stays that of the record. A main event is dropped when no such result is left: of three wins
  // against a record of two, the third goes.
  const known = mainEvents.filter(({ result }) => {
    const same = results.findIndex((other) => other[0] === result[0]);
    return same >= 0 && results.splice(same, 1).length;
  });
  // Boxers are compared as objects, so opponents must come from the same roster to be left out of
  // the rivals.
  const met = new Set(known.map(({ opponent }) => opponent));
  const rivals = draw.shuffle(
    roster(view.season).filter((other) => other.division === boxer.division && other !== boxer && !met.has(other)),
  );
  // Counting from the first of the month keeps this starting date the same from day to day within
  // a month.
  let date = new Date(view.now).setUTCDate(1) - draw.int(20, 70) * DAY;
  const others = results.map((result): PastFight => {
    // Moves back until the date is at least 40 days from each main event. With one 10 days
    // earlier, the distances run 10, 10, 30, 50, so the fight ends up 60 days back.
    while (known.some((fight) => Math.abs(fight.date - date) < 40 * DAY)) date -= 20 * DAY;
    const rounds = draw.pick([6, 8, 10, 10, 12]);
    // A stoppage ends before the last round, while decisions and draws go the full distance.
    const round = /KO|RTD/.test(result) ? draw.int(1, rounds - 1) : rounds;
    // `pop` takes each rival once; when none are left, an invented name steps in.
    const fight = { date, opponent: (draw.chance(0.6) && rivals.pop()) || personName(draw), result, round, rounds };
    date -= draw.int(45, 170) * DAY;
    return fight;
  });
  return [...known, ...others].sort((left, right) => right.date - left.date);
}

/**
 * Remainders of the id decide which optional parts are empty, so a boxer shows the same gaps each
 * time: no bio when the id divides by 17, no wiki link when it divides by 3. Videos depend on
 * being ranked.
 */
export function boxerDetail(view: View, boxer: Boxer, mainEvents: readonly PastFight[]) {
  const { texts } = view;
  const history = fightHistory(view, boxer, mainEvents);
  const opponents = history.map(({ opponent }) => opponent).filter((opponent) => typeof opponent !== 'string');
  const values = { name: fullName(boxer), town: boxer.town, count: history.length };
  const [moments, interviews] = texts.boxer.videos;
  const slug = fullName(boxer).toLowerCase().replaceAll(' ', '-');
  return {
    ...boxerFacts(view, boxer),
    lost_ko: boxer.lostKo,
    image: boxerThumb(view, boxer).replace('thumb_', ''),
    bio: boxer.id % 17 ? fill(texts.boxer.bio[boxer.id % 3]!, values) : '',
    wiki_link:
      boxer.id % 3
        ? `https://fans.example.com/${encodeURIComponent(slug)}?link_name=${['Instagram', 'Youtube', 'Facebook'][boxer.id % 3]}`
        : '',
    technical_overview: boxer.place || boxer.id % 4 ? texts.boxer.technique[(boxer.id >> 2) % 3] : null,
    fight_history: history.map(historyLine).join('\n'),
    // Every fifth boxer leaves the look-up of his opponents to the client.
    fight_history_boxers:
      boxer.id % 5
        ? Object.fromEntries(
            opponents.map((other) => [
              other.uuid,
              {
                id: other.id,
                uuid: other.uuid,
                first_name: other.first,
                last_name: other.last,
                image_thumb: boxerThumb(view, other),
              },
            ]),
          )
        : {},
    videos: boxer.place
      ? [
          {
            title: moments,
            links: [1, 2].map((part) => ({
              title: `${values.name} #${part}`,
              url: youtubeUrl('boxer', boxer.id, part),
            })),
          },
          { title: interviews, links: [{ title: interviews, url: youtubeUrl('talk', boxer.id) }] },
        ]
      : [],
    tags: [texts.divisions[boxer.division]!, boxer.last],
  };
}
