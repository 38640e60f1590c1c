/*
 * Checks how the next boxers are picked, merged and completed, and how the loaders of boxers and
 * polls tell a missing record from a failed request. The API methods are spied on with fixed
 * answers, and `afterEach` restores them so that no answer leaks into the next test.
 */
import { NotFoundError } from '@/core/NotFoundError';
import { api } from '@/services/api';
import type { BoxerAttributes, BoxersData, FightEvent, NewsData } from '@/services/records';
import { sampleEvent } from '@/testing/sampleEvent';
import { loadPolls } from '../poll/loadPolls';
import { loadSoonBoxers, soonEventNames } from './loadSoonBoxers';

/**
 * What `fields` leaves out, such as `lost` and `draw`, is really absent behind the cast; `won`
 * starts at 0.
 */
const boxer = (uuid: string, fields: Partial<BoxerAttributes> = {}) =>
  ({ id: 0, uuid, first_name: uuid, won: 0, ...fields }) as BoxerAttributes;
const main = (attributes: BoxerAttributes) => ({ attributes, relations: { tags: [], posts: [], events: [] } });

afterEach(() => jest.restoreAllMocks());

test('the five soonest events', () => {
  // The starts 30, 10, 60, 20, 50, 40 belong to ids 1 to 6. Sorted they give 2, 4, 1, 6, 5, and id
  // 3 with start 60 is cut off.
  const events = [30, 10, 60, 20, 50, 40].map((start, index) => sampleEvent(index + 1, start));
  expect(soonEventNames(events)).toEqual(['2', '4', '1', '6', '5']);
  // An id of 0 is falsy, so the uuid takes its place.
  expect(soonEventNames([sampleEvent(0, 1)])).toEqual(['sample-0']);
});

test('each boxer once, with the soonest event, and with the record that the event left out', async () => {
  const events: Record<string, FightEvent> = {
    1: sampleEvent(1, 10, {
      title: 'First',
      boxers: [main(boxer('Ann', { won: 12 })), null],
      cardBoxers: { cleo: boxer('cleo') },
    }),
    3: sampleEvent(3, 30, {
      title: 'Third',
      boxers: [main(boxer('ANN')), main(boxer('bea', { won: 4, lost: 0 }))],
      cardBoxers: {},
    }),
  };
  // Event 2 isn't among the samples and rejects, which must not cost the boxers of the other two.
  jest.spyOn(api, 'eventsId').mockImplementation(async (id) => {
    const event = events[id];
    if (!event) throw new Error('No data');
    return event;
  });
  const summaries = jest
    .spyOn(api, 'boxerSummaries')
    .mockResolvedValue([{ attributes: boxer('Ann', { won: 13, lost: 1 }) } as BoxersData]);
  const soon = await loadSoonBoxers(['1', '2', '3'], {});
  expect(soon.map(({ boxer: { uuid, won, lost, draw }, fightTitle }) => [uuid, fightTitle, won, lost, draw])).toEqual([
    ['Ann', 'First', 13, 1, 0],
    ['cleo', 'First', 0, undefined, undefined],
    ['bea', 'Third', 4, 0, undefined],
  ]);
  // Bea isn't asked for: her `lost` of 0 counts as a known record.
  expect(summaries.mock.calls[0]?.[0]).toEqual(['ann', 'cleo']);
});

test('events and polls that don’t exist hold nobody up, those that couldn’t be had are asked for again', async () => {
  const post = { attributes: { uuid: 'poll' }, relations: {} } as NewsData;
  jest.spyOn(api, 'news').mockResolvedValue({ data: { data: [post], pagination: { total: 1, offset: 0, limit: 1 } } });
  const answers = [jest.spyOn(api, 'eventsId'), jest.spyOn(api, 'newsId')];
  const load = () => Promise.all([loadSoonBoxers(['7'], {}), loadPolls({})]);
  for (const answer of answers) answer.mockRejectedValue(new NotFoundError());
  expect(await load()).toEqual([[], []]);
  for (const answer of answers) {
    // One request fails while the other still answers "not found"; that single failure must reject
    // the pair.
    answer.mockRejectedValueOnce(new Error('offline'));
    await expect(load()).rejects.toThrow('No ');
  }
});
