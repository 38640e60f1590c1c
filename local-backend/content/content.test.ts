/*
 * Tests the content service through its `handle` method, without a server or a network. `send`
 * builds each request by hand, `get` asks the mobile API and returns the body, and `control`
 * changes records or makes the service fail. All tests share the variables `service` and `now`; a
 * new service is created before each test, and a test moves time by assigning `now`. Expectations
 * are mostly rules that hold for any generated data, such as order, uniqueness and totals, so few
 * names or ids are written down.
 */
import { HttpError, type Facility, type Host, type ServiceResponse } from '../http.ts';
import { createContentFacility } from './index.ts';

// Drawings stay readable.
jest.mock('./pictures/toPixels.ts', () => ({ toPixels: async (drawing: string) => Buffer.from(drawing) }));

/**
 * Months count from 0 in `Date.UTC`, so this is 12 May 2027, 10:20.
 */
const START = Date.UTC(2027, 4, 12, 10, 20);
const HOUR = 3_600_000;
const DAY = 24 * HOUR;

let service: Facility;
let now: number;
/**
 * Creates a new service at the given time. The service gets a function that reads `now`, so
 * assigning the variable alone moves the time under a running service.
 */
function start(time: number) {
  now = time;
  service = createContentFacility({ dataDir: '', fresh: true, now: () => now });
}
beforeEach(() => start(START));

/**
 * A missing host stands for "live", while null is passed on as it is; `??` would mix up the two. A
 * path that nobody answers throws, so it can't be mistaken for an empty answer.
 */
async function send(
  path: string,
  options: { host?: Host | null; method?: string; body?: unknown } = {},
): Promise<ServiceResponse> {
  // The base is needed because `URL` does not parse a bare path; it plays no part in the request.
  const url = new URL(path, 'http://localhost');
  const request = {
    method: options.method ?? 'GET',
    path: url.pathname,
    host: options.host === undefined ? ('live' as const) : options.host,
    query: url.searchParams,
    headers: { host: 'localhost:4000' },
    // The body is handed over as an object, without going through JSON text.
    json: async () => options.body,
    bytes: async () => Buffer.from(''),
  };
  const response = await service.handle(request);
  if (!response) throw new Error(`Nobody answers ${path}`);
  return response;
}

// Tests read answers of many shapes.
// oxlint-disable-next-line typescript/no-explicit-any
const get = async (path: string, host?: Host): Promise<any> => (await send(`/v2/mobile${path}`, { host })).body;
/**
 * Control paths belong to no host of the API, hence the null.
 */
const control = (body: unknown) => send('/services/control/content', { host: null, method: 'POST', body });
const idsOf = (body: { data: Array<{ id: number }> }) => body.data.map(({ id }) => id);
const times = (body: { data: Array<{ start_at: string }> }) => body.data.map(({ start_at }) => Date.parse(start_at));

describe('lists of events', () => {
  it.each([
    ['upcoming', 1],
    ['past', -1],
  ])('gives all %s events in order, page after page', async (list, direction) => {
    // One page large enough for the whole list serves as the measure for the small pages.
    const all = await get(`/events?${list}=1&limit=1000`);
    const pages = [];
    for (let offset = 0; offset < all.meta.pagination.total; offset += 20) {
      const page = await get(`/events?${list}=1&limit=20&offset=${offset}`);
      expect(page.meta.pagination).toMatchObject({ total: all.data.length, offset, limit: 20 });
      pages.push(...idsOf(page));
    }
    expect(pages).toEqual(idsOf(all));
    // An event that slipped onto two pages would make the set smaller than the list.
    expect(new Set(pages).size).toBe(pages.length);
    expect(pages.length).toBeGreaterThan(150);
    // `sort` changes its array in place, so `times` is called twice to compare with an untouched
    // one.
    expect(times(all)).toEqual(times(all).sort((left, right) => (left - right) * direction));
    // The comparison reads as (finish > START) === (direction > 0): upcoming events end after now,
    // past ones before. Running events thus count as upcoming, and events without an end are
    // accepted in both lists.
    expect(
      all.data.every(
        (event: { finish_at: string | null }) =>
          !event.finish_at || Date.parse(event.finish_at) > START === direction > 0,
      ),
    ).toBe(true);
  });

  it('filters by network, name, importance and age', async () => {
    const all = idsOf(await get('/events?upcoming=1&limit=1000'));
    // %2C is an encoded comma, so this asks for networks 3 and 12; an event on either one belongs
    // in the answer.
    const onNetworks = await get('/events?upcoming=1&limit=1000&networks=3%2C12');
    // The networks are read from the details of each event found.
    const details = await Promise.all(idsOf(onNetworks).map((id) => get(`/events/${id}`)));
    expect(details.every(({ data }) => data.networks.some(({ id }: { id: number }) => id === 3 || id === 12))).toBe(
      true,
    );
    expect(onNetworks.data.length).toBeLessThan(all.length);

    const { title } = (await get('/events?upcoming=1')).data.find((event: { title: string }) =>
      event.title.includes(' vs. '),
    );
    // Searching for the first word in capitals shows that case does not matter.
    const [first] = title.split(' ');
    const found = await get(`/events?upcoming=1&limit=1000&name=${encodeURIComponent(first.toUpperCase())}`);
    expect(found.data.map((event: { title: string }) => event.title)).toContain(title);
    expect(found.data.every((event: { title: string }) => event.title.includes(first))).toBe(true);
    expect((await get('/events?upcoming=1&name=nobody%20at%20all')).data).toEqual([]);

    const classic = await get('/events?past=1&event_type=classic&limit=12');
    expect(classic.data).toHaveLength(12);
    expect(times(classic).every((time) => time < START - 365 * DAY)).toBe(true);
    expect((await get('/events?upcoming=1&featured=1')).meta.pagination.total).toBeLessThan(all.length);
  });

  it('always has something live, soon, today and tomorrow, however long the server runs', async () => {
    // At 23:53 the next quarter of an hour reaches into the following day, so the event that
    // starts soon may belong to tomorrow.
    for (const time of [START, Date.UTC(2027, 4, 12, 23, 53)]) {
      start(time);
      const soon = times(await get('/events?upcoming=1&limit=1000'));
      expect(soon.some((begin) => begin > now && begin < now + 15 * 60_000)).toBe(true);
    }
    // The loop moves the shared `now` under the same service. Steps of 5.7 hours land on a
    // different time of day on each of the three days.
    for (now = START; now < START + 3 * DAY; now += 5.7 * HOUR) {
      const starts = times(await get('/events?upcoming=1&limit=1000'));
      // Events that have begun but are still listed as upcoming are the live ones.
      expect(starts.filter((time) => time < now).length).toBeGreaterThanOrEqual(2);
      expect(starts.some((time) => time > now + DAY && time < now + 2 * DAY)).toBe(true);
      expect(starts.some((time) => time > now + 365 * DAY)).toBe(true);
    }
  });
});

it('gives every boxer weeks between two main events, and remembers them in his history', async () => {
  // The past list runs from newest to oldest. Reversed and followed by the upcoming one it gives a
  // single ascending sequence, which the gaps measured below depend on.
  const events = [
    ...(await get('/events?past=1&limit=1000')).data.reverse(),
    ...(await get('/events?upcoming=1&limit=1000')).data,
  ];
  const last = new Map<string, number>();
  for (const { title, start_at } of events) {
    // Takes the names on both sides of "vs.", the second up to a colon. Titles without a pair give
    // an empty list and are skipped.
    const names = /^(.+) vs\. ([^:]+)/.exec(title)?.slice(1) ?? [];
    for (const name of names) {
      // A name seen for the first time is measured from 1970 and passes.
      expect(Date.parse(start_at) - (last.get(name) ?? 0)).toBeGreaterThan(30 * DAY);
      last.set(name, Date.parse(start_at));
    }
  }
  // The sequence ascends, so the last match is the most recent finished fight, and the boxer's
  // history must begin with it.
  const recent = events.findLast(
    (event) => event.title.includes(' vs. ') && event.finish_at && Date.parse(event.finish_at) < START,
  );
  const [one, other] = (await get(`/events/${recent.id}`)).data.main_boxers;
  const { data } = await get(`/boxers/${one.id}`);
  expect(data.fight_history.split('\n')[0]).toContain(other.last_name);
});

it('finds every record by its id and its uuid, and no other', async () => {
  for (const list of ['/events?upcoming=1', '/boxers', '/posts']) {
    const kind = list.split('?')[0]!;
    const [{ id, uuid }] = (await get(list)).data;
    const byId = await get(`${kind}/${id}`);
    expect(byId.data).toMatchObject({ id, uuid });
    expect(await get(`${kind}/${uuid}`)).toEqual(byId);
    // The last key is the real uuid with its first digit changed: 0 becomes 1, anything else
    // becomes 0. It looks valid but differs from the one just found.
    for (const key of ['0', '999999999', 'x', uuid.replace(/^./, (digit: string) => (digit === '0' ? '1' : '0'))]) {
      await expect(get(`${kind}/${key}`)).rejects.toThrow(HttpError);
    }
  }
});

it('writes bout after bout into the results while an event runs', async () => {
  const events = (await get('/events?upcoming=1&limit=50')).data;
  const details = await Promise.all(events.map(({ id }: { id: number }) => get(`/events/${id}`)));
  // Needs an event that is still to start and has several sections, so that some bouts are over
  // while others wait.
  const { data: event } = details.find(
    ({ data }) => Date.parse(data.start_at) > START && data.card?.sections.length > 1,
  );
  // Sets the clock, asks for the same event again and counts the bouts that are done and live.
  const bouts = async (time: number) => {
    now = time;
    const { data } = await get(`/events/${event.id}`);
    const all = data.card.sections.flatMap((section: { bouts: unknown[] }) => section.bouts);
    return {
      results: data.event_results,
      done: all.filter((bout: { result: string }) => bout.result).length,
      live: all.filter((bout: { is_live: boolean }) => bout.is_live).length,
      count: all.length,
    };
  };
  const start = Date.parse(event.start_at);
  // The calls must run one after another because they share `now`; started together, they would
  // all see the last time set.
  const [before, early, late, after] = [
    await bouts(start - 1),
    await bouts(start + 2 * HOUR),
    await bouts(start + 4 * HOUR),
    await bouts(start + 8 * HOUR),
  ];
  expect(before).toMatchObject({ results: undefined, done: 0, live: 0 });
  // Bouts follow each other without a gap, so exactly one is live in the middle of the evening.
  expect([early.live, late.live]).toEqual([1, 1]);
  expect(early.done).toBeGreaterThan(0);
  expect(late.done).toBeGreaterThan(early.done);
  // New results are put above the old ones, so the earlier text remains whole at the end of the
  // later one.
  expect(late.results).toContain(early.results);
  expect(after).toMatchObject({ done: after.count, live: 0 });
});

it('answers in the language asked for, and staging with its own records', async () => {
  const [{ id }] = (await get('/posts?posttype=news')).data;
  const titles = await Promise.all(
    ['en', 'de', 'es', 'fr'].map(async (lang) => (await get(`/posts/${id}?lang=${lang}`)).data.title),
  );
  expect(new Set(titles).size).toBe(4);
  // "constructor" is a name that every plain object inherits. Asked for as a language it must fall
  // back to English, the first title.
  expect((await get(`/posts/${id}?lang=constructor`)).data.title).toBe(titles[0]);

  const live = await get('/events?upcoming=1');
  expect(await get('/events?upcoming=1', 'local')).toEqual(live);
  const stage = await get('/events?upcoming=1', 'stage');
  // The two hosts must not share ids, or a record of one could be taken for a record of the other.
  expect(idsOf(stage).some((other) => idsOf(live).includes(other))).toBe(false);
  expect(stage.data.every(({ title }: { title: string }) => title.startsWith('[Staging]'))).toBe(true);
});

it('ranks, filters and finds boxers', async () => {
  // An empty name must not filter anything: all 50 numbered boxers are expected, in order and
  // without a gap.
  const p4p = await get('/boxers?type=p4p&limit=100&name=');
  expect(p4p.data.map((boxer: { p4p_place: number }) => boxer.p4p_place)).toEqual(
    Array.from({ length: 50 }, (_, index) => index + 1),
  );
  const heavy = await get('/boxers?type=division&division=Heavyweight&limit=10');
  expect(heavy.data.map((boxer: { division_place: number }) => boxer.division_place)).toEqual([
    1, 2, 3, 4, 5, 6, 7, 8, 9, 10,
  ]);
  expect((await get('/boxers?type=all&limit=1000')).data).toHaveLength(400);

  const [one, two] = p4p.data;
  // The name is given twice, and both have to match. Last names are unique within a season, so one
  // boxer is left.
  const found = await get(
    `/boxers?type=all&name=${encodeURIComponent(one.last_name.toLowerCase())}&name=${encodeURIComponent(one.first_name)}`,
  );
  expect(idsOf(found)).toEqual([one.id]);
  // Ids and uuids may be mixed, capitals don't matter, and an unknown key is left out without an
  // error.
  expect(idsOf(await get(`/boxers/summaries?ids=${one.uuid.toUpperCase()}%2C${two.id}%2Cnobody`))).toEqual([
    one.id,
    two.id,
  ]);

  const { data } = await get(`/boxers/${one.id}`);
  expect(data.height).toMatch(/^\d\.\d+$/);
  // Takes the letter after the name in each line: "**Name**, W-KO, 3/10" gives W.
  const results = data.fight_history.split('\n').map((line: string) => /\*\*, ([A-Z])/.exec(line)?.[1]);
  const count = (letter: string) => results.filter((result: string) => result === letter).length;
  // Holds `fightHistory` to its rule that main events replace results of the record and never add
  // to it.
  expect([count('W'), count('L'), count('D')]).toEqual([data.won, data.lost, data.draw]);
});

it('gives posts of each type, and polls with their options', async () => {
  for (const type of ['news', 'post', 'video', 'poll']) {
    const { data } = await get(`/posts?posttype=${type}&limit=50`);
    expect(data).toHaveLength(50);
    expect(data.every((post: { type: string }) => post.type === type)).toBe(true);
  }
  const featured = await get('/posts?posttype=all&featured=1');
  expect(featured.data.every((post: { is_featured: number }) => post.is_featured === 1)).toBe(true);
  const [poll] = (await get('/posts?posttype=poll')).data;
  expect((await get(`/posts/${poll.id}`)).data.quizzes[0].options.length).toBeGreaterThan(2);
});

it('names every place but once', async () => {
  const { data } = (await send('/v2/places?limit=1000')).body as { data: { name: string }[] };
  expect(data.length).toBeGreaterThan(60);
  expect(new Set(data.map(({ name }) => name)).size).toBe(data.length);
});

// The catalogue has 16 products, so the second page of 12 holds the remaining four and must report
// that nothing follows.
it('sells by category and sale, and pages to the end', async () => {
  const first = await get('/products?limit=12&offset=0&lang=de');
  const second = await get('/products?limit=12&offset=12&lang=de');
  expect([first.meta.pagination.has_more, second.meta.pagination.has_more]).toEqual([true, false]);
  expect(first.meta.categories).toHaveLength(3);
  const [category] = first.meta.categories;
  // Category names come back in the language asked for, so the filter has to be sent with the same
  // language.
  const gear = await get(`/products?category=${encodeURIComponent(category)}&lang=de`);
  expect(gear.data.length).toBeGreaterThan(2);
  expect(gear.data.every((product: { category: string }) => product.category === category)).toBe(true);
  const sale = await get('/products?on_sale=1');
  expect(
    sale.data.every(
      (product: { sale_price_cents: number; price_cents: number }) => product.sale_price_cents < product.price_cents,
    ),
  ).toBe(true);
});

it('draws every picture it names', async () => {
  const bodies = [
    await get('/events?upcoming=1'),
    await get('/boxers'),
    await get('/posts'),
    await get('/products'),
    (await send('/v2/places')).body,
  ];
  // Searching the JSON text finds addresses at any depth. The lookbehind leaves out the origin,
  // since `send` expects a path.
  const addresses = new Set(JSON.stringify(bodies).match(/(?<=http:\/\/localhost:4000)\/media\/[^"\\]+\.jpg/g));
  expect(addresses.size).toBeGreaterThan(100);
  for (const address of [...addresses].filter((_, index) => index % 5 === 0)) {
    const { headers, body } = await send(address, { host: null });
    // The mocked `toPixels` returns the drawing itself, so the body is SVG text although the
    // header says PNG.
    expect(headers?.['Content-Type']).toBe('image/png');
    // `DOMParser` does not throw on malformed XML but puts a `parsererror` element into the
    // document.
    const picture = new DOMParser().parseFromString(String(body), 'image/svg+xml');
    expect(picture.querySelector('parsererror')).toBeNull();
    // A failed calculation or a missing value would show up as one of these words in the drawing.
    expect(String(body)).not.toMatch(/NaN|undefined/);
  }
  expect((await send('/media/boxers/99999.jpg', { host: null })).status).toBe(404);
});

it('lets a test add and change records and break the service', async () => {
  const [{ id }] = (await get('/events?upcoming=1')).data;
  const added = id - 37 * 200;
  // The first record has a known id and changes just the title. The second is new and complete,
  // and runs from an hour ago to an hour from now, so it belongs in the upcoming list.
  await control({
    events: [
      { id, title: 'Changed' },
      {
        id: added,
        title: 'Added',
        start_at: new Date(START - HOUR).toISOString(),
        finish_at: new Date(START + HOUR).toISOString(),
      },
    ],
  });
  expect((await get(`/events/${id}`)).data.title).toBe('Changed');
  const titles = (await get('/events?upcoming=1&limit=1000')).data.map(({ title }: { title: string }) => title);
  expect(titles).toEqual(expect.arrayContaining(['Changed', 'Added']));

  // Each failure lasts until the next control call replaces it, and null ends it. A failing
  // network is told apart by status 599.
  await control({ fail: 'status:503' });
  expect((await send('/v2/mobile/posts')).status).toBe(503);
  await control({ fail: 'network' });
  expect((await send('/v2/mobile/posts')).status).toBe(599);
  await control({ fail: null });
  expect((await get('/posts')).data.length).toBe(20);
  // Without an id there is no telling which record is meant, so the call is refused.
  await expect(control({ events: [{ title: 'Without id' }] })).rejects.toThrow(HttpError);
});
