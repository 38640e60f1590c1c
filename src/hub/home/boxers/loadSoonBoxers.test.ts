import { api } from '@/services/api';
import type { BoxerAttributes, BoxersData, FightEvent } from '@/services/records';
import { sampleEvent } from '@/testing/sampleEvent';
import { loadSoonBoxers, soonEventNames } from './loadSoonBoxers';

const boxer = (uuid: string, fields: Partial<BoxerAttributes> = {}) =>
  ({ id: 0, uuid, first_name: uuid, won: 0, ...fields }) as BoxerAttributes;
const main = (attributes: BoxerAttributes) => ({ attributes, relations: { tags: [], posts: [], events: [] } });

afterEach(() => jest.restoreAllMocks());

test('the five soonest events', () => {
  const events = [30, 10, 60, 20, 50, 40].map((start, index) => sampleEvent(index + 1, start));
  expect(soonEventNames(events)).toEqual(['2', '4', '1', '6', '5']);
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
  expect(summaries.mock.calls[0]?.[0]).toEqual(['ann', 'cleo']);
});
