/*
 * Runs the calls of the api object against a simulated content service and looks at three things:
 * what they return, which addresses they ask for, and what stays in the store. One table of
 * endpoints feeds the tests that hold for all of them, about being offline, damaged answers and
 * empty ones. The tests after it cover what is special to single endpoints. Each test begins with
 * an empty store and a new service, so requests can be counted from zero.
 */
import type { ApiMode } from '@/core/admin/flags';
import { NotFoundError } from '@/core/NotFoundError';
import { day } from '@/core/times';
import { createKeyValueStore } from '@/platform/keyValue';
import { api } from '../api';
import { standInContentService } from '@/testing/contentService';

const mode: ApiMode = { stage: false, vultr: false, local: false };
/**
 * Bears the same name as the store of the response cache, so the tests see and change the very
 * entries the api reads.
 */
const store = createKeyValueStore('fetch_cache');

let service: ReturnType<typeof standInContentService>;

beforeEach(() => {
  store.clearAll();
  service = standInContentService();
});

// Some tests set the clock by hand. Going back here rather than at their end also covers those
// that fail halfway, since a later test waits for a real timeout.
afterEach(() => jest.useRealTimers());

const event = {
  id: 1,
  uuid: 'e',
  title: 'Smith vs. Jones',
  start_at: '2026-01-10T20:00:00Z',
  finish_at: '2026-01-11T01:00:00Z',
  networks: { id: 1, total_count: 1 },
};
/**
 * In a list the networks are an object with a count, in the detail an array, so the two need
 * separate samples.
 */
const eventDetail = { ...event, networks: [], main_boxers: [], quizzes: [], related_posts: [] };
const boxer = { id: 2, uuid: 'b', first_name: 'Al', last_name: 'Smith', height: '5.10' };
const post = { id: 3, uuid: 'p', title: 'News', post_at: '2026-01-01T00:00:00Z', boxers: [], related_posts: [] };
const product = { uuid: 's', slug: 'gloves', title: 'Gloves', price_cents: 100, kind: 'own' };

/** Name, call, and what the service answers. */
const endpoints: [string, () => Promise<unknown>, unknown][] = [
  ['events', () => api.events({ type: 'upcoming' }, mode), [event]],
  ['eventsId', () => api.eventsId(1, mode), eventDetail],
  ['boxers', () => api.boxers({ type: 'all' }, mode), [boxer]],
  ['boxerSummaries', () => api.boxerSummaries(['b'], mode), [boxer]],
  ['boxersId', () => api.boxersId(2, mode), boxer],
  ['news', () => api.news({}, mode), [post]],
  ['newsId', () => api.newsId(3, mode), post],
  ['products', () => api.products({}, mode), [product]],
  ['product', () => api.product('gloves', mode), product],
  ['bars', () => api.bars(mode), [{ id: '4', uuid: 'l', lat: '40.5' }]],
  ['networks', () => api.networks(mode), [{ id: 1, alias: 'n', name: 'N' }]],
  ['divisions', () => api.divisions(mode), { fly: 'Flyweight' }],
  ['settings', () => api.settings(mode), { app_home_live_youtube_active: true }],
];

/**
 * Gives the answer, or the class of the error instead of throwing, so that a comparison can tell a
 * plain Error from a NotFoundError.
 */
const outcome = (call: () => Promise<unknown>) => call().catch((error: Error) => error.constructor);

test.each(endpoints)('%s answers offline from what it stored, however old', async (_name, call, data) => {
  jest.useFakeTimers({ now: Date.UTC(2026, 0, 1) });
  service.answer = () => ({ body: { data } });
  const online = await call();
  expect(online).toBeTruthy();
  service.isOffline = true;
  // 400 days are past any liveTime used here, even the month of the catalog, so the answer can
  // only be a stored one that is no longer fresh.
  jest.setSystemTime(Date.now() + 400 * day);
  expect(await call()).toEqual(online);

  // With nothing stored there is nothing to fall back on: a status of 500 has to surface as an
  // error, and must not leave an entry behind.
  api.clearFetchCache();
  service.isOffline = false;
  service.answer = () => ({ status: 500, body: { error: 'Down' } });
  expect(await outcome(call)).toEqual(Error);
  expect(store.getAllKeys()).toEqual([]);
});

/** What an older version of the app stored, or what was damaged since. */
const damageStore = (body: unknown) => {
  // Fresh for another day and with a status of 200, so that nothing but the shape of the body can
  // be the reason to refuse it.
  const entry = { liveTime: Date.now() + day, data: { status: 200, statusText: '', data: body } };
  for (const key of store.getAllKeys()) store.set(key, JSON.stringify(entry));
};

test.each(endpoints)('%s neither keeps nor believes an answer that isn’t one', async (_name, call, data) => {
  // No body, a body without data, and data of a type that fits none of the endpoints.
  for (const body of [null, {}, { data: 'x' }]) {
    api.clearFetchCache();
    service.answer = () => ({ body });
    expect(await outcome(call)).toEqual(Error);
    expect(store.getAllKeys()).toEqual([]);

    service.answer = () => ({ body: { data } });
    const good = await call();
    // The service still answers well at this point, so a refused entry leads to a new request and
    // the same result as before.
    damageStore(body);
    expect(await call()).toEqual(good);
  }
});

// Null data is a valid answer, unlike a missing one. Asked for one record by id or slug, it means
// not found; the other calls resolve with null or something that holds an empty list.
test.each(endpoints)('%s may say that there is nothing', async (name, call) => {
  service.answer = () => ({ body: { data: null } });
  const found = await outcome(call);
  // The pattern fits product but not products. A rejected call would fail in the other branch,
  // because a class has no JSON text to match.
  if (/Id$|product$/.test(name)) expect(found).toBe(NotFoundError);
  else expect(JSON.stringify(found)).toMatch(/^null$|\[\]/);
});

/**
 * Leaves out the single records, and with them divisions and settings, whose data is an object.
 * Each sample that remains has exactly one entry.
 */
const lists = endpoints.filter(([, , data]) => Array.isArray(data));

test.each(lists)('%s loses only the entries that can’t be read', async (_name, call, data) => {
  service.answer = () => ({ body: { data } });
  const good = await call();
  // The good entry sits among three that can't be read, so a reader that stops at the first bad
  // one, or gives up the list, is noticed.
  const damaged = { data: [null, 'x', ...(data as unknown[]), {}] };
  damageStore(damaged);
  expect(await call()).toEqual(good);

  api.clearFetchCache();
  service.answer = () => ({ body: damaged });
  expect(await call()).toEqual(good);
  // What is stored is the answer after reading, not as it came: of four entries one is left. The
  // path leads through the entry's data, the answer's data, which is the body, and the list in it.
  const [stored = ''] = store.getAllKeys();
  expect(JSON.parse(store.getString(stored) ?? '').data.data.data).toHaveLength(1);
});

test('an event loses only what can’t be read of it', async () => {
  // Used twice below: with options set to null the whole poll goes, while as it is here it stays
  // and loses only its null option.
  const poll = { uuid: 'q', title: 'Who wins?', visibility_type: 'all', options: [null, { uuid: 'o', text: 'Smith' }] };
  // Three bouts: one that is nothing, one with an unreadable side and a side without a name, and
  // one with a single side.
  const bouts = [null, { boxer1: 7, boxer2: { type: 'boxer', name: null, uuid: 'B' } }, { boxer1: { name: 'Al' } }];
  const damaged = {
    ...eventDetail,
    title: null,
    finish_at: {},
    networks: [null, { id: 1, name: 'N' }],
    videos: [null, { title: 'Weigh-in' }],
    quizzes: [null, { ...poll, options: null }, poll],
    related_posts: [null, { id: 3 }],
    main_boxers: [null, boxer],
    card: { sections: [null, { title: null, bouts }] },
  };
  service.answer = () => ({ body: { data: damaged } });
  const found = await api.eventsId(1, mode);
  expect(found).toMatchObject({
    id: 1,
    title: '',
    // Six hours after its start.
    finish_at: Date.parse('2026-01-11T02:00:00Z'),
    networks: [{ id: 1, alias: '', name: 'N' }],
    videos: [],
  });
  expect(found.quizzes?.map(({ relations }) => relations.options.length)).toEqual([1]);
  expect(found.posts).toHaveLength(1);
  // A main boxer that can't be read leaves a gap instead of vanishing, so Smith stays second.
  // Other lists, like the quizzes and networks, close up.
  expect(found.boxers?.map((one) => one?.attributes.last_name)).toEqual([undefined, 'Smith']);
  // A section without a title is called Main Card. The null bout is dropped, an unreadable or
  // absent side stays blank, and a boxer without a name is told by the uuid: "vs. ID:B", then "Al
  // vs.".
  expect(found.undercard_information).toBe('**Main Card**vs. ID:B;Al vs.');
});

test('memorable events need both videos, and are never stored', async () => {
  const highlights = 'https://youtu.be/abc';
  // Only the first two qualify. Spaces around an address do no harm, and the highlights of the
  // full card can take the place of the full fight. The third lacks a second video, the fourth has
  // one from another host, and the fifth lacks the highlights.
  const items = [
    { ...event, id: 1, watch_highlights_url: highlights, full_fight_url: ' https://www.youtube.com/watch?v=x ' },
    { ...event, id: 2, watch_highlights_url: highlights, full_card_highlight_url: 'https://youtu.be/y' },
    { ...event, id: 3, watch_highlights_url: highlights },
    { ...event, id: 4, watch_highlights_url: highlights, full_fight_url: 'https://video.example/x' },
    { ...event, id: 5, full_fight_url: highlights },
  ];
  service.answer = () => ({ body: { data: items } });
  const found = await api.eventsMemorable({ ...mode, limit: 24 });
  expect(found.map(({ id }) => id)).toEqual([1, 2]);
  expect(store.getAllKeys()).toEqual([]);
  service.isOffline = true;
  // Nothing was stored, so being offline is an error here, unlike with the other endpoints.
  await expect(api.eventsMemorable(mode)).rejects.toThrow();
});

// Each row holds a name, a call and the paths it must ask for. A limit of 0 becomes the default of
// 20, and of the networks '12', 'x' and 3 the unreadable one goes while the others are sent as
// 3,12. An empty list of paths means that the call must end before any request, as for the id '..'
// or ids that are all blank.
test.each<[string, () => Promise<unknown>, string[]]>([
  [
    'a filtered list of events',
    () => api.events({ type: 'past', limit: 0, name: 'a&b', networks: ['12', 'x', 3], event_type: 'classic' }, mode),
    ['/v2/mobile/events?past=1&offset=0&limit=20&name=a%26b&networks=3%2C12&event_type=classic'],
  ],
  ['an id that is a path', () => api.eventsId('../boxers/1?x', mode), ['/v2/mobile/events/..%2Fboxers%2F1%3Fx']],
  ['an id that leaves its path', () => api.newsId('..', mode), []],
  [
    'boxers without a name',
    () => api.boxers({ type: 'p4p' }, mode),
    ['/v2/mobile/boxers?type=p4p&offset=0&limit=20&name='],
  ],
  [
    'boxers by names and divisions',
    () => api.boxers({ division: ['fly', 'light'], name: ["O'Hara", 'Li'], offset: 20 }, mode),
    ['/v2/mobile/boxers?offset=20&limit=20&division=fly%2Clight&name=O%27Hara&name=Li'],
  ],
  [
    'blank ids among summaries',
    () => api.boxerSummaries([' 12 ', '', ' '], mode),
    ['/v2/mobile/boxers/summaries?ids=12'],
  ],
  ['no ids at all', () => api.boxerSummaries([' '], mode), []],
  [
    'featured polls',
    () => api.news({ posttype: 'poll', featured: true }, mode),
    ['/v2/mobile/posts?offset=0&limit=20&posttype=poll&featured=1'],
  ],
  [
    'home products',
    () => api.products({ home: true, onSale: false }, mode),
    ['/v2/mobile/products?home=1&limit=24&offset=0'],
  ],
])('asks for %s', async (_name, call, paths) => {
  // Only the addresses count here, so a call that rejects, as the one for '..' does, is no
  // failure.
  await call().catch(() => {});
  expect(service.asked()).toEqual(paths);
});

test('250 summaries travel in three requests and come back in their order', async () => {
  // Every request gets a single boxer, so three entries in the result show that all three pages
  // were joined.
  service.answer = () => ({ body: { data: [{ ...boxer, id: service.requests.length }] } });
  const ids = Array.from({ length: 250 }, (_, index) => index);
  const found = await api.boxerSummaries(ids, mode);
  // The commas between ids are encoded as %2C, so splitting there gives as many pieces as the
  // address has ids.
  expect(service.requests.map(({ url }) => url.split('%2C').length)).toEqual([100, 100, 50]);
  expect(found).toHaveLength(3);
});

test.each([
  [
    'networks',
    () => api.networks(mode),
    { wrong: true },
    [{ id: 1, alias: 'n', name: 'N' }],
    [{ id: 1, alias: 'n', name: 'N' }],
  ],
  ['divisions', () => api.divisions(mode), 'Flyweight', { fly: 'Flyweight' }, [{ alias: 'fly', name: 'Flyweight' }]],
])('%s that can’t be read are asked for again instead of staying a month', async (_name, call, bad, good, list) => {
  service.answer = () => ({ body: { data: bad } });
  await expect(call()).rejects.toThrow();
  service.answer = () => ({ body: { data: good } });
  expect((await call()).data).toEqual(list);
  // The bad answer cost two requests, the first and its repeat, and was not kept; the good one
  // needed a third.
  expect(service.requests).toHaveLength(3);

  api.clearFetchCache();
  // Only the fourth request is answered badly, so this time the repeat within the same call brings
  // the list. That answer must be stored too, which the offline call after it shows.
  service.answer = () => ({ body: { data: service.requests.length === 4 ? bad : good } });
  expect((await call()).data).toEqual(list);
  service.isOffline = true;
  expect((await call()).data).toEqual(list);
});

test('places come from the older endpoint where the current one is missing', async () => {
  const older = {
    attributes: { id: 4, address: { coordinates: { latitude: '40.5', longitude: '-3' } } },
    relations: { networks: [{ id: 7, alias: 'n', name: 'N' }] },
  };
  // Only the current endpoint answers 404; any other path gets the place in its older shape, with
  // coordinates as text that have to come out as numbers.
  service.answer = (path) => (path.endsWith('/v2/places') ? { status: 404, body: {} } : { body: { data: [older] } });
  const { data } = await api.bars(mode);
  expect(service.asked()).toEqual(['/v2/places?limit=1000', '/places']);
  expect(data[0]?.attributes.address.coordinates).toEqual({ latitude: 40.5, longitude: -3 });
  expect(data[0]?.relations).toEqual({ ...older.relations, networksMap: { 7: true }, events: [] });
});

test('shop statistics go to the shop’s host and report nothing', async () => {
  // A blank slug sends nothing, which is why three calls make two requests. The spaces around the
  // next one are cut off and the one inside is encoded.
  api.recordProductClick('  ', mode);
  api.recordProductClick(' red gloves ', mode);
  service.isOffline = true;
  api.recordProductBuy('gloves', { ...mode, stage: true });
  // The calls return nothing to wait for, so the test lets their pending work run before it
  // counts. The request made offline is recorded as well, and its failure must not surface.
  await new Promise((resolve) => setTimeout(resolve, 0));
  expect(service.requests.map(({ method }) => method)).toEqual(['POST', 'POST']);
  expect(service.asked()).toEqual(['/v2/mobile/products/red%20gloves/click', '/v2/mobile/products/gloves/buy']);
  expect(service.requests.map(({ url }) => url.startsWith(api.STAGE_API))).toEqual([false, true]);
});
