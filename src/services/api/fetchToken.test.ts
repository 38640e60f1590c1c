import { i18n } from '@/core/shared/text';
import { minute, day, second } from '@/core/times';
import { createKeyValueStore } from '@/platform/keyValue';
import { standInContentService } from '@/testing/contentService';
import { LOCAL_API, STAGE_API, VULTR_API } from './apiMode';
import { fetchToken, outdateAnswers } from './fetchToken';
import { clearFetchCache, getCacheTurn, setCacheTurn } from './responseCache';

const store = createKeyValueStore('fetch_cache');
const events = `${VULTR_API}/api/v2/mobile/events?limit=20`;
/**
 * Answers are fresh for two minutes; the times that the tests let pass are chosen around this.
 */
const options = { liveTime: 2 * minute };

let service: ReturnType<typeof standInContentService>;
let count: number;

beforeEach(() => {
  jest.useFakeTimers({ now: Date.UTC(2026, 0, 1) });
  store.clearAll();
  count = 0;
  service = standInContentService();
  // The question whether the service is down is none of those.
  service.answer = (path) => ({ body: { data: [path.endsWith('/settings') ? 0 : (count += 1)] } });
});

afterEach(() => jest.useRealTimers());

const read = async (url = events, more = {}) => (await fetchToken(url, { ...options, ...more })).data;

/**
 * Moves the clock without running timers. Where a delayed answer has to arrive, the tests advance
 * the timers instead.
 */
const pass = (ms: number) => jest.setSystemTime(Date.now() + ms);

test('answers from the store while fresh, and with an answer of any age without a network', async () => {
  await read();
  pass(90 * second);
  expect(await read()).toEqual({ data: [1] });
  // 90 and 60 seconds make 150, which is past the two minutes, so the service is asked again.
  pass(60 * second);
  expect(await read()).toEqual({ data: [2] });

  service.isOffline = true;
  pass(2 * day);
  expect(await read()).toEqual({ data: [2] });
  expect(service.requests).toHaveLength(3);
  // Nothing is stored for this address, so the network's error reaches the caller.
  await expect(read(`${events}&offset=20`)).rejects.toThrow('Failed to fetch');
});

test('once the content has changed, neither what is stored nor what is on its way counts as fresh', async () => {
  await read();
  service.delay = 3 * second;
  const early = read(`${events}&offset=20`);
  await jest.advanceTimersByTimeAsync(second);
  // The request for offset 20 is still two seconds from its answer. Who asked before this call
  // gets that answer, 2; who asks afterwards gets one from a new request, 4.
  outdateAnswers();
  const late = Promise.all([read(), read(`${events}&offset=20`)]);
  await jest.advanceTimersByTimeAsync(3 * second);
  expect([await early, ...(await late)]).toEqual([{ data: [2] }, { data: [3] }, { data: [4] }]);

  service.isOffline = true;
  expect(await read()).toEqual({ data: [3] });
});

describe('a slow service', () => {
  const wait = (ms: number) => jest.advanceTimersByTimeAsync(ms);
  // Each asker brings a controller of its own, so leaving ends that asker's wait and not directly
  // the shared request.
  const ask = () => {
    const abortController = new AbortController();
    return { answer: read(events, { abortController }), leave: () => abortController.abort() };
  };
  // Shows by request, in the order sent, whether it was really given up.
  const aborted = () => service.requests.map(({ signal }) => signal?.aborted);

  test('is answered for after ten seconds, and its answer kept when it comes', async () => {
    await read();
    pass(day);
    service.delay = 12 * second;
    const answers = Promise.allSettled([read(), read(`${events}&offset=20`)]);
    await wait(10 * second);
    // The first address has an answer from the day before to fall back on; the second has none and
    // fails.
    expect(await answers).toMatchObject([{ value: { data: [1] } }, { status: 'rejected' }]);
    await wait(2 * second);
    // Both late answers arrived at twelve seconds and were stored, so these reads send nothing:
    // one request at the start and two slow ones make three.
    expect([await read(), await read(`${events}&offset=20`)]).toEqual([{ data: [2] }, { data: [3] }]);
    expect(service.requests).toHaveLength(3);
  });

  test('is asked once for all who wait, also when they give up and ask again', async () => {
    service.delay = 25 * second;
    const gone = [ask(), ask()];
    const givenUp = Promise.allSettled(gone.map(({ answer }) => answer));
    await wait(9 * second);
    for (const { leave } of gone) leave();
    // Asks in the same turn in which the others leave. askTogether counts leavers out by a timer,
    // so the new asker has joined by then and the request goes on to its answer at 25 seconds.
    const { answer } = ask();
    await wait(16 * second);
    expect([await answer, service.requests.length]).toEqual([{ data: [1] }, 1]);
    expect(await givenUp).toMatchObject([{ status: 'rejected' }, { status: 'rejected' }]);
  });

  test('is left alone when nobody waits any more, unless somebody did for ten seconds', async () => {
    service.delay = 12 * second;
    // After nine seconds the request is aborted with its last asker. After eleven it goes on, and
    // its answer, 2, arrives a second later and is stored for the read below.
    for (const patience of [9 * second, 11 * second]) {
      const { answer, leave } = ask();
      const givenUp = expect(answer).rejects.toThrow();
      await wait(patience);
      leave();
      await givenUp;
      await wait(second);
    }
    expect([await read(), aborted()]).toEqual([{ data: [2] }, [true, false]]);
  });

  test('that lost a request gets another one when somebody asks again, and both have its answer', async () => {
    service.isSilent = true;
    const first = ask();
    await wait(9 * second);
    // At nine seconds the first request still counts as on its way, so this asker just joins it.
    // At ten it is taken for lost, and the next asker causes a second one, whose answer serves all
    // three and ends the first.
    const early = ask();
    await wait(second);
    service.isSilent = false;
    const again = ask();
    await wait(0);
    expect(await Promise.all([first.answer, early.answer, again.answer])).toEqual(Array(3).fill({ data: [1] }));
    expect(aborted()).toEqual([true, false]);
  });
});

test('hands an error status on and keeps the older answer', async () => {
  await read();
  pass(5 * minute);
  service.answer = () => ({ status: 500, body: { error: 'Down' } });
  // The status comes back as a result and isn't thrown. It isn't stored either, so the older
  // answer is there for the offline read.
  expect(await fetchToken(events, options)).toMatchObject({ status: 500, data: { error: 'Down' } });
  service.isOffline = true;
  expect(await read()).toEqual({ data: [1] });
});

test('refreshing skips a fresh answer and drops the path in every language, once it succeeds', async () => {
  const detail = `${VULTR_API}/api/v2/mobile/events/5`;
  const boxers = `${VULTR_API}/api/v2/mobile/boxers?limit=20`;
  await read(`${events}&lang=de`);
  await read(detail);
  await read(boxers);
  service.isOffline = true;
  // The refresh fails, so nothing is dropped and the stored answer stands in.
  expect(await read(`${events}&lang=de`, { refreshing: true })).toEqual({ data: [1] });

  service.isOffline = false;
  // Success drops what is stored under the events path, the German list and the detail included.
  // The boxers are on another path and keep their 3.
  expect(await read(events, { refreshing: true })).toEqual({ data: [4] });
  service.isOffline = true;
  expect(await read()).toEqual({ data: [4] });
  expect(await read(boxers)).toEqual({ data: [3] });
  await expect(read(detail)).rejects.toThrow();
  // What there is of it is in another language.
  expect(await read(`${events}&lang=de`)).toEqual({ data: [4] });
});

test('an answer that expired more than a month ago goes, once a service has told the time', async () => {
  const now = Date.now();
  const ages = [400, 32, 29, 0];
  const urls = ages.map((age) => `${events}&offset=${age}`);
  for (const [index, age] of ages.entries()) {
    jest.setSystemTime(now - age * day);
    await read(urls[index]);
  }
  // The device's clock is wrong.
  jest.setSystemTime(now + 500 * day);
  service.answer = () => ({ body: { data: [] } });
  const boxers = `${VULTR_API}/api/v2/mobile/boxers?limit=20`;
  await read(boxers);
  // That answer brought no date. By the device's clock everything stored before is over a year
  // old, yet none of it goes: four events and the boxers make five.
  expect(store.getAllKeys()).toHaveLength(5);

  service.answer = () => ({ body: { data: [] }, headers: { date: new Date(now).toUTCString() } });
  // The boxers' answer is still fresh, so only a refresh reaches the service and its date. By that
  // date the ages are 400, 32, 29 and 0 days again, and the first two go.
  await read(boxers, { refreshing: true });
  service.isOffline = true;
  const answers = await Promise.allSettled(urls.map((url) => read(url)));
  expect(answers.map(({ status }) => status)).toEqual(['rejected', 'rejected', 'fulfilled', 'fulfilled']);
});

test('the switch turns reading off, not storing, and outlives a cleared cache', async () => {
  setCacheTurn(false);
  await read();
  await read();
  service.isOffline = true;
  // With reading off, a stored answer doesn't help even without a network.
  await expect(read()).rejects.toThrow('Failed to fetch');
  setCacheTurn(true);
  // The second answer was stored while reading was off.
  expect(await read()).toEqual({ data: [2] });

  setCacheTurn(false);
  clearFetchCache();
  expect(getCacheTurn()).toBe(false);
  // The switch lies in the same store as the answers, under a key that clearing has to spare.
  expect(store.getAllKeys()).toEqual(['cache']);
});

test('a full or damaged store costs no answer', async () => {
  const full = jest.spyOn(store, 'set').mockImplementation(() => {
    throw new Error('Quota exceeded');
  });
  expect(await read()).toEqual({ data: [1] });
  full.mockRestore();

  await read();
  // This JSON is cut short and can't be parsed. Such an entry counts as missing, so the service is
  // asked for a third answer.
  for (const key of store.getAllKeys()) store.set(key, '{"liveTime":9e15');
  expect(await read()).toEqual({ data: [3] });
});

test('asks in the interface language, and as the app that the host knows', async () => {
  i18n.language = 'de-AT';
  for (const origin of [VULTR_API, STAGE_API, LOCAL_API]) await read(`${origin}/api/v2/settings`);
  const agents = service.requests.map(({ headers }) => headers['User-Agent']?.match(/ToServer\/(\w+)/)?.[1]);
  // The first address is production's too, but by its host it counts as Vultr.
  expect(agents).toEqual(['Vultr', 'Stage', 'Local']);
  expect(service.requests[0]?.url).toBe(`${VULTR_API}/api/v2/settings?lang=de`);
  expect(service.requests[0]?.headers).toMatchObject({
    Authorization: expect.stringMatching(/^Bearer ./),
    'Accept-Language': 'de',
  });
});

test('two refreshes at once keep each other’s answers', async () => {
  const other = `${events}&offset=20`;
  // Both addresses have the events path, which a successful refresh clears. The answer that comes
  // second must not take away the one that the first has just stored.
  await Promise.all([read(events, { refreshing: true }), read(other, { refreshing: true })]);
  service.isOffline = true;
  expect([await read(), await read(other)]).toEqual([{ data: [1] }, { data: [2] }]);
});
