import type { DocumentWrite } from '../../src/platform/localServices/documentQuery.ts';
import type { NodeWrites } from '../../src/platform/localServices/nodeTree.ts';
import { roster, type Boxer } from '../content/boxers.ts';
import { fightDetail, fightTitle, listedFights, type Fight } from '../content/events.ts';
import { portrait } from '../content/pictures/boxer.ts';
import { poster } from '../content/pictures/poster.ts';
import { addressOf } from '../content/pictures/svg.ts';
import { listedPosts, pollsOf } from '../content/posts.ts';
import { DAY, LIVE, MINUTE, type View } from '../content/season.ts';
import { random, uuidOf } from '../content/seed.ts';
import type { Core } from './core.ts';
import { documentIdOf, isLiveAt, viewAt } from './lists.ts';
import { joinedAt, PEOPLE, portraitOf } from './people.ts';
import type { ScorecardRecord } from './rest/account.ts';
import type { Device } from './rest/devices.ts';

const WEEK = 7 * DAY;
const LIKED_POSTS = 150;
const RANKED_BOXERS = 70;
const SCORECARDS = 7;
/** The person with a full history. */
const REGULAR = 'mia';

function people(core: Core): DocumentWrite[] {
  const now = core.now();
  const inSeconds = (days: number) => Math.floor((now + days * DAY) / 1000);
  return PEOPLE.filter(({ isNew }) => !isNew).flatMap((person): DocumentWrite[] => {
    const { id, name, bio, isAdmin, ban, mute } = person;
    const memberSince = new Date(joinedAt(person, now)).toUTCString();
    const profile = {
      name,
      photo: portraitOf(person),
      bio: bio ?? null,
      memberSince,
      fanStarsAvailable: 3,
      ...(ban && { ban: inSeconds(ban) }),
      ...(mute && { mute: inSeconds(mute) }),
    };
    return [
      { kind: 'set', path: `usersPublic/${id}`, data: profile },
      { kind: 'set', path: `users/${id}`, data: isAdmin ? { roles: ['admin'] } : {} },
    ];
  });
}

function fanStars(core: Core): DocumentWrite[] {
  const boxers = roster(LIVE);
  const draw = random('fan-stars');
  const ranked = draw.shuffle(boxers.filter(({ place }) => place > 0 && place < 8)).slice(0, RANKED_BOXERS);
  const drawn = ranked.map(() => draw.int(3, 900));
  const [first, second] = [...drawn].sort((left, right) => right - left);
  const counts = ranked.map((boxer, index): DocumentWrite => {
    // Two are level at the top, so that the next star decides.
    const count = drawn[index] === second ? first : drawn[index];
    return { kind: 'set', path: `boxerFans/${boxer.id}`, data: { count } };
  });
  // The newest star can still be taken back, the others are for good.
  const votedBoxers = ranked.slice(0, 3).map((boxer, index) => ({
    boxerId: String(boxer.id),
    votedAt: new Date(core.now() - (index === 2 ? 5 * MINUTE : (9 - index) * DAY)).toISOString(),
  }));
  return [
    ...counts,
    { kind: 'set', path: `usersPublic/${REGULAR}`, data: { votedBoxers, fanStarsAvailable: 0 }, merge: true },
    { kind: 'set', path: `users/${REGULAR}`, data: { votedBoxers }, merge: true },
  ];
}

/** As a fan scored the first rounds of a fight. */
function scorecard(core: Core, fight: Fight, [a, b]: [Boxer, Boxer], uid: string, scored: number) {
  const draw = random('scorecard', uid, fight.id);
  const rounds = Array.from({ length: 12 }, (_, index) =>
    index < scored
      ? draw.pick([
          [10, 9],
          [9, 10],
          [10, 8],
        ])
      : [0, 0],
  );
  const side = (boxer: Boxer, corner: 0 | 1) => ({
    total_score: rounds.reduce((sum, round) => sum + (round[corner] ?? 0), 0),
    boxer_name: boxer.last,
    boxer_id: boxer.id,
    ...(boxer.hasPicture && { profile_img: addressOf(portrait(boxer, true)) }),
    round_score: Object.fromEntries(rounds.map((round, index) => [`round_${index + 1}`, round[corner]])),
  });
  return {
    event_id: fight.id,
    event_img: addressOf(poster(fight, true)),
    event_title: fightTitle(viewAt(core.now()), fight),
    event_location: fight.location,
    event_date: fight.start,
    event_main_alias: fight.networks[0] ?? null,
    event_networks: { id: fight.networks[0] ?? 0, total_count: fight.networks.length },
    boxers: { boxer_1: side(a, 0), boxer_2: side(b, 1) },
  };
}

function saveScorecards(core: Core, uid: string, fights: Fight[]): DocumentWrite[] {
  const records = core.journal.table<ScorecardRecord>('scorecards');
  return fights.flatMap((fight, index): DocumentWrite[] => {
    if (!fight.pair) return [];
    const id = uuidOf(`scorecard ${uid}`, fight.id);
    const firestore_id = documentIdOf('scorecard', uid, fight.id);
    const payload = scorecard(core, fight, fight.pair, uid, index === 1 ? 5 : fight.rounds);
    // The oldest of many was saved before there was a service for it.
    if (index < SCORECARDS - 1) {
      records.set(id, { id, uid, event_id: fight.id, payload, firestore_id, updated_at: fight.finish });
    }
    return [{ kind: 'set', path: `scorecards/${firestore_id}`, data: { user_id: uid, user_scorecard: payload } }];
  });
}

function history(core: Core): DocumentWrite[] {
  const now = core.now();
  const fights = listedFights(viewAt(now));
  const past = fights.filter(({ finish, pair }) => pair && finish < now).sort((a, b) => b.start - a.start);
  const devices = core.journal.table<Device>('devices');
  const coming = fights.filter(({ start }) => start > now).slice(0, 3);
  devices.set('earlier-phone', {
    installation_id: 'earlier-phone',
    uid: REGULAR,
    updated_at: now - 3 * DAY,
    isRemoved: true,
    theme: 'dark',
    language: 'en',
    fields: {},
    preferences: [{ type: 'live_results', enabled: true }],
    events: coming.map(({ id }) => id),
    boxers: roster(LIVE)
      .slice(0, 4)
      .map(({ id }) => id),
  });
  return [
    ...saveScorecards(core, REGULAR, past.slice(0, SCORECARDS)),
    ...saveScorecards(core, 'hiro', past.slice(1, 3)),
  ];
}

/** Links of the live events, and some polls that the documents hold as well. */
function extras(core: Core): DocumentWrite[] {
  const now = core.now();
  const view = viewAt(now);
  const links = [
    { title: 'Official ringside radio', url: 'https://radio.example.com/ringside' },
    { title: 'Round-by-round statistics', url: 'https://stats.example.com/live' },
  ];
  const polls = pollsOf(view).slice(0, 3);
  return [
    ...listedFights(view)
      .filter(isLiveAt(now))
      .map(({ uuid }): DocumentWrite => ({ kind: 'set', path: `fights/${uuid}`, data: { links } })),
    ...polls.map(({ uuid, questions }): DocumentWrite => {
      const fields = questions.map(({ uuid: id, title, visibility_type, options }) => {
        const texts = Object.fromEntries(options.map((option) => [option.uuid, option.text]));
        return [id, { title, visible: visibility_type, options: texts }];
      });
      return { kind: 'set', path: `quizzes/${uuid}`, data: Object.fromEntries(fields) };
    }),
  ];
}

/** The polls of the latest posts and of the events around now. */
function currentPolls(view: View) {
  const fights = listedFights(view).filter(({ start }) => Math.abs(start - view.now) < WEEK);
  const ofFights = fights.map((fight) => ({ uuid: fight.uuid, questions: fightDetail(view, fight).quizzes }));
  return [...pollsOf(view).slice(0, 30), ...ofFights];
}

/** Posts and polls come every day; the ones without likes and votes get theirs at each start. */
export function addReactions(core: Core): void {
  const view = viewAt(core.now());
  const nodes: NodeWrites = {};
  const stats: DocumentWrite[] = [];
  for (const { uuid, time } of listedPosts(view).slice(0, LIKED_POSTS)) {
    if (core.nodes.read(`likes/news/_/${uuid}`) !== null) continue;
    const draw = random('reactions', uuid);
    const isQuiet = core.now() - time < 30 * MINUTE || draw.chance(0.1);
    const isOwn = !isQuiet && draw.chance(0.15);
    nodes[`likes/news/_/${uuid}`] = isQuiet ? 0 : draw.int(1, 240);
    if (isOwn) nodes[`users/${REGULAR}/likes/news/_/${uuid}`] = true;
    stats.push({ kind: 'set', path: `newsFeedStats/${uuid}`, data: { count: draw.int(40, 9000) } });
  }
  for (const [index, { uuid, questions }] of currentPolls(view).entries()) {
    if (core.nodes.read(`quizzes/${uuid}`) !== null) continue;
    const draw = random('votes', uuid);
    for (const question of questions) {
      for (const option of question.options)
        nodes[`quizzes/${uuid}/${question.uuid}/${option.uuid}`] = draw.int(2, 400);
      const chosen = question.options[0];
      if (index % 3 === 1 && chosen) nodes[`users/${REGULAR}/votes/${uuid}/${question.uuid}/${chosen.uuid}`] = true;
    }
  }
  if (Object.keys(nodes).length) core.nodes.write(nodes);
  if (stats.length) core.documents.commit(stats);
}

export function fillStore(core: Core): void {
  core.documents.commit([...people(core), ...fanStars(core), ...history(core), ...extras(core)]);
}
