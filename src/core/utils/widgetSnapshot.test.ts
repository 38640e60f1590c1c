/*
 * Builds snapshots from made-up events, networks and posts against a fixed time, so that each
 * start is a plain number of minutes from it. The cases cover choice and order of the events,
 * network labels and missing data.
 */
import type { FightEvent, NewsData } from '@/services/records';
import { minute } from '../times';
import { buildNextFightWidgetSnapshot } from './widgetSnapshot';

const now = 1_750_000_000_000;
const event = (uuid: string, minutes: number, fields: Partial<FightEvent> = {}) =>
  ({
    uuid,
    title: uuid.toUpperCase(),
    start_at: now + minutes * minute,
    networks: { id: 3, total_count: 1 },
    ...fields,
  }) as FightEvent;
const post = (attributes: object) => ({ attributes: { title: 'News', uuid: 'n', id: 5, ...attributes } }) as NewsData;

it('takes the soonest event, four more and a post, in the order of its keys', () => {
  // The start 31 minutes ago is too old, which leaves six. Of the four after "a" the one without a
  // uuid drops out, and "f" doesn't move up into its place.
  const events = [
    event('c', 20),
    event('late', -31),
    event('a', -29),
    event('', 10),
    event('d', 30),
    event('e', 40),
    event('f', 50),
  ];
  // Entities aren't decoded: "Big&nbsp;" and a space take 10 characters, so 110 of the 300 fit
  // into 120.
  const news = post({ uuid: '', description: `<p>Big&nbsp;</p> \n ${'x'.repeat(300)}` });
  // Compared as strings, because toEqual would ignore the order of the keys.
  expect(JSON.stringify(buildNextFightWidgetSnapshot(events, { 3: { name: 'TV' } }, now, news))).toBe(
    JSON.stringify({
      id: 'a',
      title: 'A',
      startsAt: now - 29 * minute,
      network: 'TV',
      updatedAt: now,
      upcomingCount: 6,
      moreFights: [
        ['c', 20],
        ['d', 30],
        ['e', 40],
      ].map(([id, minutes]) => ({
        id,
        title: String(id).toUpperCase(),
        startsAt: now + Number(minutes) * minute,
        network: 'TV',
      })),
      news: { id: '5', title: 'News', summary: `Big&nbsp; ${'x'.repeat(110)}` },
    }),
  );
});

// An unknown main network gives way to the summary's own id; a count of zero hides even a known
// name.
it.each([
  [{ main_network_id: 7, networks: { id: 3, total_count: 3 } }, 'Main +2'],
  [{ main_network_id: 9, networks: { id: 3, total_count: 2 } }, 'TV +1'],
  [{ main_network_id: 7, networks: { id: 3, total_count: 0 } }, null],
  [{ networks: { id: 4, total_count: 1 } }, null],
])('labels the networks %j as %s', (fields, expected) => {
  const networks = { 3: { name: 'TV' }, 7: { name: 'Main' } };
  expect(buildNextFightWidgetSnapshot([event('a', 1, fields)], networks, now)?.network).toBe(expected);
});

it('shows nothing without a next event that has a uuid', () => {
  // The soonest event decides alone: "b" doesn't take its place.
  expect(buildNextFightWidgetSnapshot([event('', 1), event('b', 2)], {}, now)).toBeNull();
  expect(buildNextFightWidgetSnapshot([], {}, now)).toBeNull();
  expect(
    buildNextFightWidgetSnapshot([event('b', 2)], {}, now, post({ description: '<br> ' }))?.news?.summary,
  ).toBeNull();
});
