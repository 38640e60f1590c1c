/*
 * Works out the whole evening of an event, with bouts, times and outcomes, and reveals it as time
 * passes. `sectionsOf` decides everything at once, including results that still lie ahead, and
 * `cardOf` compares each bout with `view.now` to choose what to tell. Nothing is stored: each call
 * computes the card again, which needs the generator to repeat its draws for the same season and
 * fight.
 */
import { boxerFacts, fullName, type Boxer } from './boxers.ts';
import { DIVISIONS } from './catalog.ts';
import { cornersOf, type Fight } from './events.ts';
import { personName } from './people.ts';
import { MINUTE, type View } from './season.ts';
import { random, type Random } from './seed.ts';
import { fill } from './texts/index.ts';

type Corner = Boxer | string;
export type Outcome = { winner?: 0 | 1; method: string; round: number };
type Bout = {
  corners: [Corner, Corner];
  rounds: number;
  weight: string;
  start: number;
  finish: number;
  outcome: Outcome;
};
type Section = { title: string; bouts: Bout[] };

const nameOf = (corner: Corner) => (typeof corner === 'string' ? corner : fullName(corner));

/**
 * No `winner` means a draw. Otherwise it is the index of the winning corner, which `resultText`
 * uses to put the names in order.
 */
function outcome(draw: Random, rounds: number): Outcome {
  if (draw.chance(0.05)) return { method: 'MD', round: rounds };
  const winner = draw.chance(0.5) ? 0 : 1;
  if (draw.chance(0.55))
    return { winner, method: draw.pick(['KO', 'TKO', 'TKO', 'RTD']), round: draw.int(1, rounds - 1) };
  return { winner, method: draw.pick(['UD', 'UD', 'SD', 'MD']), round: rounds };
}

/** The card as printed: the main event first, the first bout of the evening last. */
function sectionsOf(view: View, fight: Fight): Section[] {
  // Draws must not depend on the time, or the card would change during the evening. The chance of
  // a late opponent is therefore drawn before `view.now` is looked at.
  const draw = random(view.season.name, 'card', fight.id);
  const sizes = fight.featured ? [4, 4, 3] : draw.chance(0.15) ? [1] : [3, 4];
  const count = sizes.reduce((sum, size) => sum + size, 0);
  // Bouts share the evening evenly, less ten minutes at its end. Four hours and 7 bouts give 230 /
  // 7, about 33 minutes each.
  const length = (fight.finish - fight.start - 10 * MINUTE) / count;
  let order = 0;
  return sizes.map((size, section) => ({
    title: ['Main Card', 'Prelims', 'Early Prelims'][section]!,
    bouts: Array.from({ length: size }, () => {
      // Counts on across the sections, so 0 is the main event wherever sections begin.
      const index = order++;
      const pair =
        index === 0 ? fight.pair : fight.pair && section === 0 ? cornersOf(view.season, fight, index) : undefined;
      // Odd positions are two rounds shorter: on the main card, index 1 gets 8 and index 2 gets
      // 10.
      const rounds = index === 0 && fight.pair ? fight.rounds : ([10, 8, 6][section] ?? 6) - (index % 2) * 2;
      // Turns the printed order round: the highest index starts with the event, and index 0 starts
      // last.
      const start = fight.start + Math.round((count - 1 - index) * length);
      const names: [string, string] = [personName(draw), personName(draw)];
      // An opponent is sometimes found late.
      if (draw.chance(0.04) && fight.start > view.now) names[1] = 'TBA';
      return {
        corners: pair ?? names,
        rounds,
        weight: DIVISIONS[pair?.[0].division ?? draw.int(0, DIVISIONS.length - 1)]!.weight,
        start,
        finish: start + Math.round(length),
        outcome: outcome(draw, rounds),
      };
    }),
  }));
}

/** How the main event ends; told only when it is over. */
export const mainOutcome = (view: View, fight: Fight): Outcome => sectionsOf(view, fight)[0]!.bouts[0]!.outcome;

const CHICAGO = new Intl.DateTimeFormat('en-US', {
  timeZone: 'America/Chicago',
  year: 'numeric',
  month: '2-digit',
  day: '2-digit',
  hour: '2-digit',
  minute: '2-digit',
  hourCycle: 'h23',
});

function chicago(time: number) {
  const parts = Object.fromEntries(CHICAGO.formatToParts(time).map(({ type, value }) => [type, value]));
  return { date: `${parts.year}-${parts.month}-${parts.day}`, hour: Number(parts.hour), minute: parts.minute };
}

/** "8:30 PM CT"; with its date when the evening has passed midnight by then. */
function clock(time: number, eventStart: number): string {
  // Rounds to five minutes before the date is taken, so 11:58 PM already counts as the next day.
  const { date, hour, minute } = chicago(Math.round(time / (5 * MINUTE)) * 5 * MINUTE);
  if (date !== chicago(eventStart).date) return `${date} ${String(hour).padStart(2, '0')}:${minute}`;
  // Hours 0 and 12 both give remainder 0 and are shown as 12.
  return `${hour % 12 || 12}:${minute} ${hour < 12 ? 'AM' : 'PM'} CT`;
}

function resultText(view: View, { corners, outcome: { winner, method, round } }: Bout): string {
  const [a, b] = corners.map(nameOf) as [string, string];
  const { event } = view.texts;
  if (winner === undefined) return fill(event.drawn, { a, b });
  const values = { w: winner ? b : a, l: winner ? a : b, method, round };
  return fill(/KO|RTD/.test(method) ? event.stopped : event.decided, values);
}

function side(view: View, corner: Corner) {
  if (typeof corner === 'string') return { type: 'name', name: corner };
  return { ...boxerFacts(view, corner), type: 'boxer', name: fullName(corner) };
}

/** Bouts get their results one by one while the event runs. */
export function cardOf(view: View, fight: Fight) {
  // An event without an announced card shows none until it starts; from then on the card appears
  // anyway.
  if (!fight.hasCard && fight.start > view.now) return { card: null, results: null };
  const sections = sectionsOf(view, fight);
  // The bouts keep their printed order, so the latest result stands on top.
  const finished = sections.flatMap(({ bouts }) => bouts).filter((bout) => bout.finish <= view.now);
  const results = finished.map((bout) => {
    const text = resultText(view, bout);
    // No two bouts start together, so the start identifies the main event. Its extra line break
    // leaves an empty line before the list.
    return bout.start === sections[0]!.bouts[0]!.start ? `**${text}**\r\n` : `- ${text}`;
  });
  // The last bout listed is the first one fought, so it gives a section its starting time. A
  // started event without a finished bout gets a notice in place of results.
  return {
    card: {
      sections: sections.map(({ title, bouts }) => ({
        title,
        start_time: clock(bouts.at(-1)!.start, fight.start),
        bouts: bouts.map((bout) => ({
          boxer1: side(view, bout.corners[0]),
          boxer2: side(view, bout.corners[1]),
          rounds: String(bout.rounds),
          weight_class: bout.weight,
          start_time: clock(bout.start, fight.start),
          result: bout.finish <= view.now ? resultText(view, bout) : null,
          is_live: bout.start <= view.now && view.now < bout.finish,
        })),
      })),
    },
    results: results.length ? results.join('\r\n') : fight.start < view.now ? view.texts.event.noResults : null,
  };
}
