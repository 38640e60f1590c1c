/** @jest-environment node */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { ApiMode } from '@/core/admin/flags';
import { createContentFacility } from '../../../local-backend/content/index.ts';
import { startServer, type RunningServer } from '../../../local-backend/server.ts';
import { api } from '../api';
import { NotFoundError } from '@/core/NotFoundError';
import { placeTypesOf } from './placeRules';

const mode: ApiMode = { stage: false, vultr: false, local: false };
/**
 * Kept before the replacement below, which calls it; calling globalThis.fetch there would make the
 * replacement call itself without end.
 */
const realFetch = globalThis.fetch;
const dataDir = mkdtempSync(join(tmpdir(), 'corvane-content-'));
let server: RunningServer;

beforeAll(async () => {
  // Port 0 asks the system for a free port, so the address is known only once the server has
  // started.
  server = await startServer({ port: 0, dataDir, webDir: dataDir, facilities: [createContentFacility] });
  // Swaps scheme and host for those of the test server and leaves path and query as the api built
  // them. Only http addresses match; an https one would go out unchanged.
  globalThis.fetch = (url, init) => realFetch(String(url).replace(/^http:\/\/[^/]+/, server.url), init);
});

// The server is closed before its data directory is removed, so that it doesn't lose its files
// while running.
afterAll(async () => {
  globalThis.fetch = realFetch;
  await server.close();
  rmSync(dataDir, { recursive: true });
});

test('reads every endpoint of the local services', async () => {
  const upcoming = (await api.events({ type: 'upcoming' }, mode)).data;
  // No limit was given, so this is the default page of 20; the larger total shows that there is
  // more than one page.
  expect(upcoming.data).toHaveLength(20);
  expect(upcoming.pagination.total).toBeGreaterThan(20);
  for (const event of upcoming.data) expect(event.finish_at).toBeGreaterThan(Date.now());

  // The list's uuid opens the event's own page, and the numeric id proves that both are the same
  // event.
  const full = await api.eventsId(upcoming.data[0]!.uuid, mode);
  expect(full).toMatchObject({ type: 'full', id: upcoming.data[0]!.id, title: upcoming.data[0]!.title });

  const { data: boxers } = (await api.boxers({ type: 'p4p', limit: 5 }, mode)).data;
  expect(boxers.map(({ attributes }) => attributes.p4p_place)).toEqual([1, 2, 3, 4, 5]);
  const ids = boxers.map(({ attributes }) => attributes.uuid);
  // Summaries may come in any order, so both sides are sorted. ids.sort() also reorders ids
  // itself, so ids[0] below is the first uuid in text order, no longer the boxer in place 1.
  expect((await api.boxerSummaries(ids, mode)).map(({ attributes }) => attributes.uuid).sort()).toEqual(ids.sort());
  const { attributes } = await api.boxersId(ids[0]!, mode);
  expect(attributes.uuid).toBe(ids[0]);
  // A height such as "5.10" must stay a text, as the number 5.1 would lose its last digit.
  expect(typeof attributes.height).toBe('string');

  const { data: polls } = (await api.news({ posttype: 'poll', limit: 3 }, mode)).data;
  const poll = await api.newsId(polls[0]!.attributes.uuid, mode);
  expect(poll?.relations.quizzes[0]?.relations.options.length).toBeGreaterThan(1);

  const places = (await api.bars(mode)).data;
  expect(new Set(places.flatMap(placeTypesOf)).size).toBe(3);
  // The map must have one key per network; two networks under the same key would make it smaller
  // than the list.
  expect(
    places.every((place) => Object.keys(place.relations.networksMap).length === place.relations.networks.length),
  ).toBe(true);

  // With a limit of 1, has_more is true only if the shop has further products.
  const shop = await api.products({ limit: 1 }, mode);
  expect(shop).toMatchObject({
    pagination: { has_more: true },
    categories: expect.arrayContaining([expect.any(String)]),
  });
  expect(await api.product(shop.products[0]!.slug, mode)).toMatchObject({ title: shop.products[0]!.title });

  expect((await api.eventsMemorable(mode)).length).toBeGreaterThan(0);
  expect((await api.networks(mode)).data.length).toBeGreaterThan(0);
  expect((await api.divisions(mode)).data[0]).toEqual({ alias: expect.any(String), name: expect.any(String) });
  expect(await api.settings(mode)).toHaveProperty('app_home_live_youtube_videos');
  expect(
    await api.sendBarAnalyticsEvent({ event_type: 'bar_call', bar_id: 1, bar_name: 'A', metadata: {}, timestamp: '' }),
  ).toEqual({ success: true });
});

// A missing product is told by a message with its status, while the other three endpoints raise
// NotFoundError, which callers can tell apart by class.
test('what the service doesn’t know ends as each endpoint says', async () => {
  await expect(api.eventsId('nobody', mode)).rejects.toThrow(NotFoundError);
  await expect(api.boxersId('nobody', mode)).rejects.toThrow(NotFoundError);
  await expect(api.product('nothing', mode)).rejects.toThrow('Product request failed (404)');
  await expect(api.newsId('nothing', mode)).rejects.toThrow(NotFoundError);
});
