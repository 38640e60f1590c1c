/*
 * Plays hours of talk in three places of the app and measures whether the work for each message
 * and the memory in use grow. playStores invents the messages and gives them to the page by two
 * ways, as lists over HTTP and as updates over the socket. spendAnEvening moves the page's clock
 * by hand, hurries through the time between measurements and measures closely at each of them.
 * Messages have to be said in order of time, and the page must not be opened before both ways are
 * in place.
 */
import type { Page } from '@playwright/test';
import { median, measureVisits, type Visit } from './browser.ts';

const SECOND = 1000;
/** The work for each message is measured over so many minutes. */
const MEASURED = 2;
/**
 * Page time, not real time, at which a measurement begins. measureEvening takes the first and the
 * third of the results for the growth in memory, so the list needs three entries.
 */
const MINUTES = [1, 60, 240];
/** Between two measurements so many come at once. */
const AT_ONCE = 58;
const PEOPLE = ['hiro', 'salma', 'dario', 'june', 'pavlo', 'camille'];

type Said = { id: string; uid: string; body: string; at: number };
type Place = {
  name: string;
  aSecond: number;
  /** Where the service lists them, and where their documents lie. */
  list: RegExp;
  /**
   * Matched against the collection of a socket query; a listener that doesn't match is left to the
   * real service.
   */
  collection: RegExp;
  /**
   * The same message takes two shapes: a record in an HTTP list and a document in a socket update.
   */
  toRecord: (said: Said, query: URLSearchParams) => object;
  toDocument: (said: Said, collection: string) => object;
  open: (visit: Visit) => Promise<void>;
};

const recordOf = ({ id, uid, body, at }: Said) => ({
  id: `00000000-0000-4000-8000-${id.padStart(12, '0')}`,
  author: { firebase_uid: uid },
  body,
  like_count: 0,
  status: 'visible',
  created_at: new Date(at).toISOString(),
});

const chat = {
  aSecond: 3,
  list: /\/v2\/chat\/general\/messages\?/,
  collection: /^chat\/general\/messages$/,
  toRecord: (said: Said) => ({ ...recordOf(said), firestore_id: said.id, payload: { created_at: said.at } }),
  toDocument: ({ uid, body, at }: Said) => ({ uid, message: body, created_at: at }),
};

const PLACES: Place[] = [
  {
    ...chat,
    name: 'a room',
    async open({ page }) {
      await page.getByTestId('tab_bar_chat').click();
      await page.getByTestId('chat_text').first().waitFor();
    },
  },
  {
    ...chat,
    name: 'Home’s preview',
    async open({ page }) {
      // The room stays open behind it.
      await page.getByTestId('tab_bar_chat').click();
      // Waiting for a text makes sure that the room has loaded before Home covers it.
      await page.getByTestId('chat_text').first().waitFor();
      await page.getByTestId('tab_bar_home').click();
      await page.getByTestId('home_general_chat').scrollIntoViewIfNeeded();
      await page.getByTestId('chat_preview').waitFor();
    },
  },
  {
    name: 'the comments on an event',
    aSecond: 2,
    list: /\/v2\/comments\?(?!.*parent_id=)/,
    collection: /^comments\/[^/]+\/comments$/,
    toRecord: (said, query) => ({
      ...recordOf(said),
      target_type: 'event',
      target_id: query.get('target_id'),
      parent_comment_id: null,
    }),
    // The parent is the middle part of the collection path: comments/12/comments gives 12.
    toDocument: ({ uid, body, at }, collection) => ({
      uid,
      comment: body,
      created_at: at,
      parents: [collection.split('/')[1]],
      likes: 0,
      source: 'fight',
    }),
    async open({ page, url }) {
      const response = await fetch(`${url}/live/api/v2/mobile/events?lang=en&upcoming=1`);
      const { data } = (await response.json()) as { data: { id: number }[] };
      await page.goto(`${url}/events/${data.at(-1)?.id}`);
      await page.getByTestId('comments_header').scrollIntoViewIfNeeded();
      await page.getByTestId('comment').first().waitFor();
    },
  },
];

type Listened = { query?: { collection: string; limit?: number; start?: { value: number } } };
type Asked = { listen?: { id: number; target: Listened }[]; stop?: number };

/** Both stores, as far as it is told there what people say in one place. */
async function playStores(page: Page, place: Place) {
  const said: Said[] = [];
  // Keyed by the id that the page gave its listener. The told value sums up the last answer, so
  // that update can keep quiet when nothing has changed.
  const listeners = new Map<number, { query: NonNullable<Listened['query']>; told?: string }>();
  let looks = 0;
  // Does nothing until a socket is opened, so update can be called before that.
  let tell = (_answer: object) => {};

  await page.route(place.list, (route) => {
    looks += 1;
    const query = new URL(route.request().url()).searchParams;
    const end = Number(query.get('cursor') ?? said.length);
    const start = Math.max(0, end - Number(query.get('limit')));
    const data = said
      .slice(start, end)
      .reverse()
      .map((one) => place.toRecord(one, query));
    const pagination = { has_more: start > 0, next_cursor: start > 0 ? String(start) : null };
    // The page lives in simulated time, so the answer is dated by the newest message and not by
    // the real clock.
    const headers = { date: new Date(said.at(-1)?.at ?? Date.now()).toUTCString() };
    return route.fulfill({ json: { data, meta: { pagination } }, headers });
  });

  const update = () => {
    const updates = [...listeners].flatMap(([id, listener]) => {
      // Without a limit the window reaches back to the first message, as Infinity pushes its start
      // below 0.
      const { collection, limit = Infinity, start } = listener.query;
      let last = said.length - 1;
      // Newer messages than the start value are skipped from the end, which relies on said being
      // sorted by time. With 43 messages, no start and a limit of 10, last is 42 and the answer
      // holds 42 down to 33.
      while (start && last >= 0 && said[last]!.at > start.value) last -= 1;
      const found = said.slice(Math.max(0, last + 1 - limit), last + 1).reverse();
      // Messages are only ever appended, so the newest id and the count are enough to tell one
      // window from another. An empty window gives a text too, so a new listener hears about it
      // once.
      const told = `${found[0]?.id} ${found.length}`;
      if (told === listener.told) return [];
      listener.told = told;
      return [
        {
          id,
          data: found.map((one) => ({ path: `${collection}/d${one.id}`, data: place.toDocument(one, collection) })),
        },
      ];
    });
    if (updates.length) tell({ updates });
  };
  await page.routeWebSocket(/\/socket$/, (socket) => {
    // Setting onMessage below ends the automatic forwarding from page to server, so each message
    // has to be sent on by hand. What the server says still reaches the page by itself.
    const server = socket.connectToServer();
    tell = (answer) => socket.send(JSON.stringify(answer));
    socket.onMessage((message) => {
      const asked = JSON.parse(String(message)) as Asked;
      const isOurs = ({ target: { query } }: { target: Listened }) => place.collection.test(query?.collection ?? '');
      // A fresh entry has no told value, so a listener that registers again under the same id gets
      // a full answer.
      for (const { id, target } of asked.listen?.filter(isOurs) ?? []) listeners.set(id, { query: target.query! });
      if (asked.stop) listeners.delete(asked.stop);
      // The server receives the rest of the message without the listeners that are answered here.
      // Otherwise the page would hear from two sources under one id.
      server.send(JSON.stringify({ ...asked, listen: asked.listen?.filter((one) => !isOurs(one)) }));
      update();
    });
  });

  return {
    looks: () => looks,
    // The time must not lie before that of the previous message, since both the lists and the
    // listeners read the array as sorted.
    say(at: number) {
      const index = said.length;
      const line = index % 5 ? 'He is dropping the left hand every time.' : 'What a round!';
      said.push({ id: String(index), uid: PEOPLE[index % PEOPLE.length]!, body: `${line} (${index})`, at });
    },
    update,
  };
}

async function spendAnEvening(visit: Visit, place: Place) {
  const { page, devtools, url } = visit;
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 1 });
  // What else the machine does counts for nothing.
  await devtools.send('Performance.enable', { timeDomain: 'threadTicks' });
  const stores = await playStores(page, place);
  const start = Date.now();
  const gap = SECOND / place.aSecond;
  // Forty messages lie in the past before the page opens, the last of them one gap before the
  // start. At three a second they reach back about 13 seconds.
  for (let index = 40; index > 0; index -= 1) stores.say(start - index * gap);
  // The clock has to be installed before the page loads, so that the app's timers are made on it.
  // It also runs on by itself between the jumps, which is why the time is read back from the page
  // after opening.
  await page.clock.install({ time: start });
  await page.goto(`${url}/?as=mia&permissions=granted&ads=none`);
  await place.open(visit);
  let now = await page.evaluate(() => Date.now());

  /** Lets so many be said, and the app look once. */
  const spend = async (count: number, step: number) => {
    const seen = stores.looks();
    const end = now + count * gap;
    await fetch(`${url}/services/control/clock`, { method: 'POST', body: JSON.stringify({ now: end }) });
    // With 58 for both numbers there is one pass: 58 messages, one update and one jump of about 19
    // seconds at three a second. With a step of 1 each message brings its own update and its own
    // jump. A jump fires a due timer at most once, however often it would have run.
    for (let index = 0; index < count; index += step) {
      for (let one = 0; one < step; one += 1) stores.say((now += gap));
      stores.update();
      await page.clock.fastForward(step * gap);
    }
    // Goes on second by second until the app has asked for the list again, so each call includes
    // at least one such request. It would not end for an app that never asks.
    while (stores.looks() === seen) await page.clock.fastForward(SECOND);
    // The page's clock may have run past the last message, and the next one must not be dated
    // before what the page has already seen.
    now = Math.max(now, await page.evaluate(() => Date.now()));
  };
  const read = async () => {
    const { metrics } = await devtools.send('Performance.getMetrics');
    return Object.fromEntries(metrics.map(({ name, value }) => [name, value]));
  };

  const figures: { work: number; memory: number }[] = [];
  for (const minute of MINUTES) {
    while (now < start + minute * 60 * SECOND) await spend(AT_ONCE, AT_ONCE);
    const works: number[] = [];
    // Two minutes in slices of four seconds make 30 looks, and the median keeps a single slow
    // slice from deciding the figure.
    for (let look = 0; look < (MEASURED * 60) / 4; look += 1) {
      const before = await read();
      await spend(4 * place.aSecond, 1);
      // TaskDuration is a running total in seconds, so the difference times 1000 is the work of
      // this slice in milliseconds.
      works.push(((await read()).TaskDuration! - before.TaskDuration!) * SECOND);
    }
    // Collecting garbage first leaves only memory that is still held, which makes the readings
    // comparable.
    await devtools.send('HeapProfiler.collectGarbage');
    figures.push({ work: median(works) / (4 * place.aSecond), memory: (await read()).JSHeapUsedSize! / 1e6 });
  }
  return figures;
}

export default async function measureEvening() {
  const figures = [];
  for (const place of PLACES) {
    const [measured = []] = await measureVisits((visit) => spendAnEvening(visit, place), 1);
    const [first, , last] = measured;
    for (const [index, { work }] of measured.entries()) {
      const name = `work for each text in ${place.name} after ${MINUTES[index]} minutes`;
      // The first measurement gets no aim, since index 0 spreads nothing. Later ones may cost half
      // as much again: 4 ms at first allow 6 ms.
      figures.push({
        name,
        value: Number(work.toFixed(2)),
        unit: 'ms',
        ...(index && first && { aim: 1.5 * first.work }),
      });
    }
    const grown = (last?.memory ?? NaN) - (first?.memory ?? NaN);
    figures.push({
      name: `memory that an evening in ${place.name} adds`,
      value: Math.round(grown),
      unit: 'MB',
      aim: 30,
    });
  }
  return figures;
}
