/*
 * Checks which events a bar's page lists, and how a bar is classed for an event's networks.
 */
import type { BarsLinkedEvent } from '@/services/records';
import { sampleEvent } from '@/testing/sampleEvent';
import { samplePlace } from '@/testing/samplePlace';
import { barEvents } from './barEvents';
import { getFightBarType } from './getFightBarType';

const HOUR = 3_600_000;
/**
 * Lasts five hours: a start of -1 is on now, one of -30 ended 25 hours ago.
 */
const linked = (id: number, startsIn: number): Partial<BarsLinkedEvent> => ({
  id,
  title: `Announced ${id}`,
  start_at: new Date(Date.now() + startsIn * HOUR).toISOString(),
  finish_at: new Date(Date.now() + (startsIn + 5) * HOUR).toISOString(),
});

test('lists the next ten events that a bar has announced or that run on its networks', () => {
  const events = [linked(1, -700), linked(2, -1), linked(3, 30), linked(4, 500)];
  const onNetworks = Array.from({ length: 12 }, (_, index) => sampleEvent(3 + index * 10, 24 * (index + 1)));
  const others = [sampleEvent(90, 5, { main_network_id: 8, networks: { id: 8, total_count: 1 } })];
  const shown = barEvents(samplePlace(1, 0, { networks: [1], events }), [...others, ...onNetworks]);
  expect(shown.live.map(({ id }) => id)).toEqual([2]);
  // The live event counts towards the ten, which leaves nine here. Event 3 is both announced and
  // on the networks but appears once, with the title of the network's record.
  expect(shown.upcoming.map(({ id }) => id)).toEqual([3, 13, 23, 33, 43, 53, 63, 73, 83]);
  expect(shown.upcoming[0]?.title).toBe(sampleEvent(3, 24).title);
});

// In the last row nothing counts: one event is over, the other has no dates, and network 8 isn't
// the 7 asked for.
test.each([
  ['featured', { is_featured: 1, networks: [7] }],
  ['default', { networks: [7] }],
  ['default', { events: [{ ...linked(1, 24), finish_at: null }] }],
  ['unknown', { events: [linked(1, -30), { start_at: null, finish_at: null }], networks: [8] }],
])('a bar is %s with %j', (type, fields) => {
  expect(getFightBarType(samplePlace(1, 0, fields), [{ id: 7 }])).toBe(type);
});
