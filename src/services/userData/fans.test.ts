/*
 * Checks the fan and profile reads against a content service that the tests control: which answers
 * become values, which become null, and which requests go out in the first place. Each test sets
 * up its own service. The last one counts on nobody being signed in when it starts.
 */
import { setSession, type Session } from '@/platform/localServices/session';
import { standInContentService } from '@/testing/contentService';
import { fetchMysqlBoxerFanCountsBatch, fetchMysqlFanTop50, fetchMysqlOwnPublicProfile } from './fans';

const mode = { stage: false, vultr: false, local: false };

test('fan counts come together or not at all', async () => {
  const service = standInContentService();
  // 17 has its stars, 18 falls back on a score that comes as text, and 19 has neither and counts
  // as 0. 20 isn't listed, gets a 500 and so makes its whole batch null.
  const summaries: Record<string, object> = { 17: { total_stars: 4 }, 18: { fan_score: '9' }, 19: {} };
  service.answer = (path) => {
    const data = summaries[/boxers\/(.+)\/fan-summary/.exec(path)?.[1] ?? ''];
    return data ? { body: { data } } : { status: 500, body: 'Oops' };
  };
  expect(await fetchMysqlBoxerFanCountsBatch(mode, ['17', '18', '19'])).toEqual({ 17: 4, 18: 9, 19: 0 });
  expect(await fetchMysqlBoxerFanCountsBatch(mode, ['17', '20'])).toBeNull();
  expect(await fetchMysqlBoxerFanCountsBatch(mode, [])).toEqual({});
  // Three requests for the first batch, two for the second and none for the empty one.
  expect(service.asked()).toHaveLength(5);
});

test('what the documents have stood in for isn’t asked for any longer', async () => {
  jest.useFakeTimers();
  const service = standInContentService();
  service.isSilent = true;
  const counts = fetchMysqlBoxerFanCountsBatch(mode, ['17', '18']);
  // After ten seconds the reads give up, which also aborts the signals of both requests.
  await jest.advanceTimersByTimeAsync(10_000);
  jest.useRealTimers();
  expect(await counts).toBeNull();
  expect(service.requests.map(({ signal }) => signal?.aborted)).toEqual([true, true]);
});

test('the ranking keeps its order, without entries that name nobody', async () => {
  const service = standInContentService();
  const ranked = (boxer?: object, fan_score?: unknown) => ({ boxer, fan_score });
  service.answer = () => ({
    body: {
      data: [ranked({ uuid: 'a', id: 3 }, 50), ranked({ uuid: 'b' }, '42'), ranked({}), ranked(), ranked({ id: 1 })],
    },
  });
  expect(await fetchMysqlFanTop50(mode)).toEqual({ orderedIds: ['3', 'b', '1'], counts: { 3: 50, b: 42, 1: 0 } });
  service.isOffline = true;
  expect(await fetchMysqlFanTop50(mode)).toBeNull();
});

test('nobody’s own profile is asked for without an account, and a new one is empty', async () => {
  const service = standInContentService();
  expect(await fetchMysqlOwnPublicProfile(mode, 'mia')).toBeNull();
  expect(service.requests).toEqual([]);

  setSession({ account: { uid: 'mia' }, idToken: 'token', refreshToken: '', expiresAt: Infinity } as Session);
  for (const answer of [{ body: { data: null } }, { status: 404, body: { error: {} } }]) {
    service.answer = () => answer;
    // `toEqual` passes over undefined properties, so a profile whose name and photo are undefined
    // matches `{}`.
    expect(await fetchMysqlOwnPublicProfile(mode, 'mia')).toEqual({});
  }
  // A 404 stands for an empty profile just when its body is a record; a web page in its place says
  // nothing about the user and gives null.
  for (const answer of [{ status: 404, text: '<p>Log in' }, { text: '<p>Log in' }, { body: {}, status: 500 }]) {
    service.answer = () => answer;
    expect(await fetchMysqlOwnPublicProfile(mode, 'mia')).toBeNull();
  }
});
