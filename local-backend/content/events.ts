import { boxerFacts, fullName, type Boxer } from './boxers.ts';
import { NETWORKS, venue } from './catalog.ts';
import {
  EVENINGS,
  GREAT,
  greatEvenings,
  LAST_DAY,
  mainEvent,
  MIDDLE,
  notability,
  substitutes,
  underPair,
  type Pair,
} from './programme.ts';
import { DAY, dayOf, MINUTE, remember, timeOf, type Season, type View } from './season.ts';
import { random, uuidOf, youtubeUrl } from './seed.ts';
import { fill } from './texts/index.ts';

export type Fight = {
  id: number;
  uuid: string;
  start: number;
  finish: number;
  featured: boolean;
  postponed: boolean;
  /** The main event; none on evenings of young boxers. */
  pair?: Pair;
  rounds: number;
  night: number;
  location: string;
  networks: number[];
  /** Whether its card is known before it begins. */
  hasCard: boolean;
};

/** An id is the day and a place in it: its evenings, one that was put off, and one that starts when the service does. */
const PLACES_A_DAY = 200;
const POSTPONED = 8;
const SOON = 10;
const SOON_STEP = 10 * MINUTE;
const LENGTH = 405 * MINUTE;

const SOON_STEPS = DAY / SOON_STEP;

/** While somebody looks at what has just been started, no event begins or ends but the one that is meant to. */
const CALM = { from: Date.now(), until: Date.now() + 5 * MINUTE };
const outsideCalm = (time: number) => (time >= CALM.from && time < CALM.until ? time + 15 * MINUTE : time);

const idAt = (season: Season, day: number, place: number) => season.idBase + day * PLACES_A_DAY + place;

/** The event that starts between two and twelve minutes after the given time. */
export function soonEventId(time: number): number {
  const day = dayOf(time + 2 * MINUTE);
  return day * PLACES_A_DAY + SOON + Math.ceil((time + 2 * MINUTE - timeOf(day)) / SOON_STEP);
}

/** How many of a day's evenings are listed, as a share, by the distance from today. */
function listedShare(distance: number): number {
  const days = Math.abs(distance);
  if (days <= 1) return 1;
  if (days <= 14) return MIDDLE;
  if (days <= 60) return GREAT;
  if (days <= 400) return 0.03;
  return distance < 0 ? 0.012 : 0.004;
}

const listedOn = remember((season: Season) =>
  remember((today: number) => {
    const ids: number[] = [];
    for (let day = today - 1500; day <= today + 800; day++) {
      const share = listedShare(day - today);
      for (let place = 0; place < EVENINGS; place++) {
        if (notability(season, day * EVENINGS + place) < share) ids.push(idAt(season, day, place));
      }
      if (day % 6 === 0 && day > today + 1 && day < today + 40) ids.push(idAt(season, day, POSTPONED));
    }
    return ids;
  }),
);

export const listedFights = (view: View): Fight[] =>
  [...listedOn(view.season)(dayOf(view.now)), view.season.idBase + view.soonId].flatMap(
    (id) => fightOf(view.season, id) ?? [],
  );

const fightsOf = remember((season: Season) => remember((id: number) => createFight(season, id)));

/** Any event of any day, listed or not. */
export function fightOf(season: Season, id: number): Fight | undefined {
  const day = Math.floor((id - season.idBase) / PLACES_A_DAY);
  const place = (id - season.idBase) % PLACES_A_DAY;
  return day > 0 && day < LAST_DAY && place <= SOON + SOON_STEPS ? fightsOf(season)(id) : undefined;
}

export type NamedFight = Fight & { pair: Pair };

/** A great evening after that day; `turn` others come before it. */
export function comingFight(season: Season, day: number, turn: number): NamedFight {
  const fights = greatEvenings(season, (day + 1) * EVENINGS)
    .slice(turn, turn + 20)
    .map((evening) => fightsOf(season)(idAt(season, Math.floor(evening / EVENINGS), evening % EVENINGS)));
  return fights.find((fight): fight is NamedFight => fight.pair !== undefined)!;
}

/** A bout before the main event, between boxers who have a record of their own. */
export function cornersOf(season: Season, { id, pair }: Fight, bout: number): Pair {
  const number = id - season.idBase;
  return underPair(season, Math.floor(number / PLACES_A_DAY) * EVENINGS + (number % EVENINGS), bout, pair ?? []);
}

function createFight(season: Season, id: number): Fight {
  const draw = random(season.name, 'event', id);
  const day = Math.floor((id - season.idBase) / PLACES_A_DAY);
  const place = (id - season.idBase) % PLACES_A_DAY;
  const offset =
    place >= SOON ? (place - SOON) * SOON_STEP : (place % EVENINGS) * 180 * MINUTE + draw.int(0, 2) * 15 * MINUTE;
  const planned = timeOf(day) + offset;
  const start = place >= SOON ? planned : outsideCalm(planned);
  const isExtra = place >= EVENINGS;
  // Those that were put off are six days apart, see `listedOn`; the other extra one takes a pair from far away.
  const pair = isExtra
    ? substitutes(season, Math.floor(day / 6) + (place === POSTPONED ? 0 : 9))
    : mainEvent(season, day * EVENINGS + place);
  // Of the live events one is always featured, and has a main event.
  const featured = place % 2 === 0;
  const isOpen = !isExtra && draw.chance(0.16) && !featured;
  const carriers = draw.pick(featured ? [3, 3, 3, 4, 5] : [0, 1, 1, 1, 1, 2, 2]);
  return {
    id,
    uuid: uuidOf('event', id),
    start,
    finish: outsideCalm(start + LENGTH),
    featured,
    postponed: place === POSTPONED,
    pair: isOpen ? undefined : pair,
    rounds: draw.chance(0.75) ? 12 : 10,
    night: draw.int(0, 11),
    location: isOpen || draw.chance(0.97) ? venue(draw, start, isExtra) : '',
    networks: draw
      .shuffle(NETWORKS)
      .slice(0, carriers)
      .map(({ id: network }) => network),
    hasCard: featured || draw.chance(0.76),
  };
}

export function fightTitle({ season, texts }: View, fight: Fight): string {
  if (!fight.pair) return season.titleMark + fill(texts.openNight, { city: fight.location.split(', ')[1]! });
  const [a, b] = fight.pair;
  const night = texts.nights[fight.night];
  return `${season.titleMark}${a.last} vs. ${b.last}${night ? `: ${night}` : ''}`;
}

/** Recordings appear when the event is over; most are on YouTube, some elsewhere, some nowhere. */
function recordings(view: View, fight: Fight) {
  const kind = fight.id % 7;
  if (fight.finish > view.now || kind === 6)
    return { full_fight_url: null, watch_highlights_url: null, full_card_highlight_url: null };
  const elsewhere = `https://watch.example.com/replay/${fight.id}`;
  return {
    full_fight_url: kind === 5 ? elsewhere : kind === 4 ? null : youtubeUrl('full', fight.id),
    watch_highlights_url: kind === 5 ? elsewhere : youtubeUrl('highlights', fight.id),
    full_card_highlight_url: kind === 4 || kind === 0 ? youtubeUrl('card', fight.id) : null,
  };
}

export const isClassic = (view: View, fight: Fight) => fight.featured && fight.start < view.now - 400 * DAY;

export const posterThumb = (view: View, fight: Fight) => `${view.origin}/media/events/thumb_${fight.id}.jpg`;

export function fightItem(view: View, fight: Fight) {
  const hasSize = fight.id % 9 !== 0;
  return {
    id: fight.id,
    uuid: fight.uuid,
    title: fightTitle(view, fight),
    location: fight.location,
    postponed: fight.postponed ? 1 : 0,
    main_network_id: fight.networks[0] ?? null,
    networks: { id: fight.networks[0] ?? 0, total_count: fight.networks.length } as unknown,
    start_at: new Date(fight.start).toISOString(),
    // The end of the far ones is not known yet.
    finish_at: fight.start > view.now + 500 * DAY ? null : new Date(fight.finish).toISOString(),
    image_thumb: posterThumb(view, fight),
    image_width: hasSize ? 1080 : null,
    image_height: hasSize ? 1350 : null,
    ...recordings(view, fight),
  };
}

function description(view: View, fight: Fight): string {
  const { event } = view.texts;
  const place = fight.location.split(',')[0] || '…';
  const doors = `<accordion title="${event.doorsTitle}">${event.doors}</accordion>`;
  if (!fight.pair) return [fill(event.openIntro, { venue: place }), doors].join('\r\n\r\n');
  const [a, b] = fight.pair;
  const link = (boxer: Boxer) => `[${fullName(boxer)}](/boxers/${boxer.id})`;
  return [
    fill(event.intro, { a: fullName(a), b: fullName(b), rounds: fight.rounds, venue: place }),
    fill(event.expect, { a: a.last, b: b.last }),
    doors,
    fight.id % 3
      ? `[${event.trailer}](${youtubeUrl('trailer', fight.id)})`
      : `[${event.site}](${youtubeUrl('site', fight.id)}&frame=no)`,
    fill(event.more, { a: link(a), b: link(b) }),
  ].join('\r\n\r\n');
}

export function fightDetail(view: View, fight: Fight) {
  const { event } = view.texts;
  const networks = fight.networks.map((id) => NETWORKS[id - 1]!);
  const isOver = fight.finish < view.now;
  const options = fight.pair ? [...fight.pair.map(fullName), event.draw] : [];
  return {
    ...fightItem(view, fight),
    networks,
    main_network_alias: networks[0]?.alias ?? null,
    description: description(view, fight),
    image: posterThumb(view, fight).replace('thumb_', ''),
    how_to_watch_text: fight.id % 11 === 0 && networks[0] ? fill(event.watch, { network: networks[0].name }) : '',
    watch_online_url:
      isOver || !networks.length
        ? ''
        : fight.id % 5
          ? `https://watch.example.com/live/${fight.id}`
          : youtubeUrl('live', fight.id),
    tickets_url: !isOver && fight.id % 4 ? `https://tickets.example.com/${fight.id}` : '',
    ticket_price: fill(event.price, { price: 29 + (fight.id % 9) * 10 }),
    videos: event.videos
      .slice(fight.id % 4)
      .map((title, index) => ({ title, url: youtubeUrl('event', fight.id, index) })),
    main_boxers: (fight.pair ?? []).map((boxer) => boxerFacts(view, boxer)),
    quizzes: [event.poll, event.scorePoll].slice(0, fight.pair ? 1 + (fight.id % 2) : 0).map((title, question) => ({
      uuid: uuidOf('event-poll', fight.id * 2 + question),
      title,
      visibility_type: question ? 'now' : 'now_up',
      options: options.map((text, index) => ({
        uuid: uuidOf('event-option', fight.id * 8 + question * 4 + index),
        text,
      })),
    })),
  };
}
