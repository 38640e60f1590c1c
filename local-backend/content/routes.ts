/*
 * Maps request paths to the functions that answer them. findRoute returns the first fitting entry
 * of ROUTES with its path parameters and leaves the call to its caller. The lists of events,
 * boxers and posts lay the patches from control over their records, then filter, sort and pass the
 * rest to answer. Single records go through detail, which resolves an id or uuid and throws a 404
 * when nothing is found. The handlers only read control.
 */
import { HttpError, matchPath, type ServiceRequest } from '../http.ts';
import { boxerDetail, boxerItem, boxerOf, roster, type Boxer, type PastFight } from './boxers.ts';
import { cardOf, mainOutcome } from './cards.ts';
import { DIVISIONS, NETWORKS } from './catalog.ts';
import type { Control, Patch, RecordKind } from './control.ts';
import { fightDetail, fightItem, fightOf, isClassic, listedFights, posterThumb, type Fight } from './events.ts';
import { answer, matches, numbers } from './lists.ts';
import { olderPlace, places } from './places.ts';
import { listedPosts, postDetail, postItem, postOf, relatedPosts } from './posts.ts';
import { product, products } from './products.ts';
import type { View } from './season.ts';
import { idOf, youtubeUrl } from './seed.ts';
import { divisionNames } from './texts/divisionNames.ts';

type Answer = (view: View, request: ServiceRequest, params: Record<string, string>, control: Control) => object;

/**
 * idOf mixes the singular word into its hash, so it must be the word the record's uuid was made
 * with.
 */
const KINDS = { events: 'event', boxers: 'boxer', posts: 'post' } as const;

/** Records as the lists send them, with what a test laid over them and added. */
function patched<Record, Item extends { id: number }>(
  records: readonly Record[],
  toItem: (record: Record) => Item,
  find: (id: number) => Record | undefined,
  patches: Map<number, Patch>,
) {
  const rows = records.map((record) => ({ record, item: toItem(record) }));
  if (!patches.size) return rows;
  // A patch may name a record the list left out. It is then fetched by id and appended, which is
  // why callers filter and sort afterwards. Ids that find does not know are skipped.
  const listed = new Set(rows.map(({ item }) => item.id));
  for (const id of patches.keys()) {
    const record = listed.has(id) ? undefined : find(id);
    if (record) rows.push({ record, item: toItem(record) });
  }
  // The merge is shallow and the patch wins: a patched nested object replaces the whole old one.
  // Filters that read item see patched values, those that read record see the original ones.
  return rows.map(({ record, item }) => ({ record, item: { ...item, ...patches.get(item.id) } }));
}

/**
 * Shared by the single event, boxer and post. create gets the numeric id and returns undefined for
 * an unknown record, which becomes the 404.
 */
function detail(kind: RecordKind, key: string, control: Control, create: (id: number) => object | undefined) {
  const patches = control.patches[kind];
  // A uuid set by a patch is tried first, since idOf can only decode uuids that were computed from
  // the id.
  const byUuid = [...patches.values()].find(({ uuid }) => uuid === key)?.id as number | undefined;
  const id = byUuid ?? idOf(KINDS[kind], key);
  const record = id === undefined ? undefined : create(id);
  if (!record) throw new HttpError(404, 'NOT_FOUND');
  // The patch goes on last, so it also overrides fields that create worked out. A record exists
  // here only if id is defined.
  return { data: { ...record, ...patches.get(id!) } };
}

const events: Answer = (view, { query }, _, control) => {
  const networks = numbers(query.get('networks'));
  const isPast = query.get('past') === '1';
  // Text that is no date gives NaN, and every comparison with NaN is false, so such an event
  // counts as not over.
  const time = (text: unknown) => Date.parse(String(text));
  const rows = patched(
    listedFights(view),
    (fight) => fightItem(view, fight),
    (id) => fightOf(view.season, id),
    control.patches.events,
  )
    .filter(({ record, item }) => {
      const isOver = time(item.finish_at) <= view.now;
      // The mere presence of upcoming is enough, whatever its value, while past must be '1' and
      // wins if both are sent. With neither, running, coming and finished events all stay.
      if (query.has('upcoming') || isPast ? isOver !== isPast : false) return false;
      // An event that was put off has its old date until the new one is known.
      if (record.postponed && time(item.start_at) <= view.now) return false;
      if (query.get('featured') === '1' && !record.featured) return false;
      if (query.get('event_type') === 'classic' && !isClassic(view, record)) return false;
      // One shared network is enough; an empty list of networks filters nothing.
      if (networks.length && !networks.some((id) => record.networks.includes(id))) return false;
      return matches(query.getAll('name'), item.title);
    })
    .sort((left, right) => (time(left.item.start_at) - time(right.item.start_at)) * (isPast ? -1 : 1));
  // Sorted by patched start: soonest first, or latest first when past events are asked for.
  return answer(
    rows.map(({ item }) => item),
    query,
  );
};

const memorable: Answer = (view, { query }, _, control) => {
  const rows = patched(
    listedFights(view),
    (fight) => fightItem(view, fight),
    (id) => fightOf(view.season, id),
    control.patches.events,
  );
  // The highlights link is read from the patched item, but the finish time from the record itself,
  // so a patched date does not move a fight in or out of this list.
  const items = rows
    .filter(
      ({ record, item }) => record.pair && record.featured && item.watch_highlights_url && record.finish < view.now,
    )
    .map(({ item }) => item);
  // The remainder mixes the order yet keeps it the same for each request: id 98 (remainder 1)
  // comes before id 5.
  return answer(
    items.sort((left, right) => (left.id % 97) - (right.id % 97)),
    query,
    24,
  );
};

const event: Answer = (view, _, { id = '' }, control) =>
  detail('events', id, control, (found) => {
    const fight = fightOf(view.season, found);
    if (!fight) return undefined;
    const { card, results } = cardOf(view, fight);
    // Fights whose id divides by 6 get no related posts, so 12 has none while 13 may have some. A
    // fight without a pair asks with an empty list of boxers.
    return {
      ...fightDetail(view, fight),
      card,
      event_results: results,
      related_posts: fight.id % 6 ? relatedPosts(view, fight.pair ?? []) : [],
    };
  });

const boxers: Answer = (view, { query }, _, control) => {
  const type = query.get('type');
  // Empty parts are dropped: 'Fly,,Welter' becomes 'fly' and 'welter', and a missing parameter
  // leaves an empty list that filters nothing.
  const wanted = (query.get('division') ?? '').toLowerCase().split(',').filter(Boolean);
  const order: Record<string, string> = { p4p: 'p4p_place', division: 'division_place' };
  // Any type other than p4p or division leaves key undefined, and the list is then ordered by last
  // name and id.
  const key = order[type ?? ''] as 'p4p_place' | 'division_place' | undefined;
  // With a ranking chosen, boxers without a place in it are filtered out before the sort, so the
  // fallback to 0 there never decides the order.
  const items = patched(
    roster(view.season),
    (boxer) => boxerItem(view, boxer),
    (id) => boxerOf(view.season, id),
    control.patches.boxers,
  )
    .map(({ item }) => item)
    .filter(
      (item) =>
        (!wanted.length || wanted.includes(item.division.toLowerCase())) &&
        (!key || item[key]) &&
        matches(query.getAll('name'), item.first_name, item.last_name, item.nickname),
    )
    .sort((left, right) =>
      key ? (left[key] ?? 0) - (right[key] ?? 0) : left.last_name.localeCompare(right.last_name) || left.id - right.id,
    );
  return answer(items, query);
};

const summaries: Answer = (view, { query }, _, control) => {
  // The cut to 100 keys comes before the lookup. Boxers keep the order of the request, a repeated
  // key repeats its boxer, and an unknown one is left out.
  const items = (query.get('ids') ?? '')
    .split(',')
    .slice(0, 100)
    .flatMap((key) => {
      // A key that is neither an id nor a matching uuid is looked up as 0.
      const boxer = boxerOf(view.season, idOf('boxer', key) ?? 0);
      return boxer ? { ...boxerItem(view, boxer), ...control.patches.boxers.get(boxer.id) } : [];
    });
  // total counts the boxers found, not the keys sent.
  return { data: items, meta: { pagination: { total: items.length, offset: 0, limit: 100 } } };
};

const relatedEvent = (view: View, fight: Fight) => ({
  ...fightItem(view, fight),
  image_thumb: posterThumb(view, fight),
});

/**
 * Tells a finished fight from one boxer's side. The fight must have a pair that holds this boxer.
 */
function pastFight(view: View, fight: Fight, boxer: Boxer): PastFight {
  const { winner, method, round } = mainOutcome(view, fight);
  // Corners are compared by object identity, and any boxer who is not pair[0] is taken for corner
  // 1. If the winner is 1 and the boxer stands at 0, the result starts with 'L-' and the opponent
  // is pair[1].
  const corner = fight.pair![0] === boxer ? 0 : 1;
  const result = winner === undefined ? 'D' : `${winner === corner ? 'W' : 'L'}-${method}`;
  return { date: fight.start, opponent: fight.pair![1 - corner]!, result, round, rounds: fight.rounds };
}

const boxer: Answer = (view, _, { id = '' }, control) =>
  detail('boxers', id, control, (found) => {
    const record = boxerOf(view.season, found);
    if (!record) return undefined;
    // Matches by identity too, so boxerOf must return the same object that the fights hold. Fights
    // without a pair drop out here, which pastFight relies on.
    const fights = listedFights(view).filter(({ pair }) => pair?.includes(record));
    const coming = fights.filter(({ finish }) => finish > view.now).sort((left, right) => left.start - right.start);
    // A fight that finishes exactly now counts as past. Latest first here, soonest first above, so
    // the five taken from each are those nearest to now.
    const past = fights.filter(({ finish }) => finish <= view.now).sort((left, right) => right.start - left.start);
    return {
      ...boxerDetail(
        view,
        record,
        past.map((fight) => pastFight(view, fight, record)),
      ),
      related_events: [...coming.slice(0, 5), ...past.slice(0, 5)].map((fight) => relatedEvent(view, fight)),
      related_posts: record.id % 7 ? relatedPosts(view, [record]).slice(0, 5) : [],
    };
  });

const posts: Answer = (view, { query }, _, control) => {
  const type = query.get('posttype') ?? 'all';
  // Type, featured flag and title are checked after patching, so a patched post is found by its
  // new values.
  const items = patched(
    listedPosts(view),
    (post) => postItem(view, post),
    (id) => postOf(view, id),
    control.patches.posts,
  )
    .map(({ item }) => item)
    .filter(
      (item) =>
        (type === 'all' || item.type === type) &&
        (query.get('featured') !== '1' || item.is_featured === 1) &&
        matches(query.getAll('name'), item.title),
    )
    .sort((left, right) => Date.parse(right.post_at) - Date.parse(left.post_at));
  return answer(items, query);
};

const post: Answer = (view, _, { id = '' }, control) =>
  detail('posts', id, control, (found) => {
    const record = postOf(view, found);
    // An unknown post passes through as undefined, which detail turns into the 404.
    return record && postDetail(view, record);
  });

const settings: Answer = () => ({
  data: {
    app_home_live_youtube_active: true,
    app_home_live_youtube_videos: [youtubeUrl('home', 1), youtubeUrl('home', 2)],
    app_home_live_youtube_autoplay: false,
  },
});

/**
 * Acknowledges clicks, purchases and bar events without reading or storing anything.
 */
const done: Answer = () => ({ success: true });

/**
 * Order matters because the first match wins: memorable and summaries stand before the :id
 * patterns, which would otherwise take those words for an id.
 */
const ROUTES: ReadonlyArray<readonly [method: string, pattern: string, answer: Answer]> = [
  ['GET', '/v2/mobile/events', events],
  ['GET', '/v2/mobile/events/memorable', memorable],
  ['GET', '/v2/mobile/events/:id', event],
  ['GET', '/v2/mobile/boxers', boxers],
  ['GET', '/v2/mobile/boxers/summaries', summaries],
  ['GET', '/v2/mobile/boxers/:id', boxer],
  ['GET', '/v2/mobile/posts', posts],
  ['GET', '/v2/mobile/posts/:id', post],
  ['GET', '/v2/mobile/products', (view, { query }) => products(view, query)],
  ['GET', '/v2/mobile/products/:slug', (view, _, { slug = '' }) => product(view, slug)],
  ['POST', '/v2/mobile/products/:slug/click', done],
  ['POST', '/v2/mobile/products/:slug/buy', done],
  ['GET', '/v2/places', (view, { query }) => answer(places(view), query, 1000)],
  ['GET', '/places', (view) => ({ data: places(view).map(olderPlace) })],
  ['GET', '/networks', () => ({ data: NETWORKS })],
  [
    'GET',
    '/v1/boxers/divisions',
    ({ texts }, { query }) => {
      // An unknown or missing lang falls back to the names in the view's language.
      const names = divisionNames[query.get('lang') ?? ''] ?? texts.divisions;
      // Names are paired with aliases before the reversal, so each keeps its own, and the object
      // then runs from the last division to the first.
      return { data: Object.fromEntries(DIVISIONS.map(({ alias }, index) => [alias, names[index]]).reverse()) };
    },
  ],
  ['GET', '/v2/settings', settings],
  ['POST', '/analytics/bar-events', done],
];

export function findRoute(request: ServiceRequest) {
  for (const [method, pattern, handle] of ROUTES) {
    // The path is compared only once the method fits, so a known path with another method ends in
    // undefined like an unknown one.
    const params = method === request.method ? matchPath(pattern, request.path) : undefined;
    if (params) return { handle, params };
  }
  return undefined;
}
