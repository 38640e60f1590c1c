import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { act, fireEvent, render, screen, waitFor, within } from '@testing-library/react';
import { createRef } from 'react';
import { i18n } from '@/core/shared/text';
import type { BoxerAttributes } from '@/services/records';
import { standInContentService } from '@/testing/contentService';
import { BoxersUndercard, type BoxersUndercardProps } from './BoxersUndercard';
import { parseUndercardInfo } from './parseUndercardInfo';

/**
 * Jest lifts the mock above the imports and lets its factory use an outer variable only if the
 * name begins with "mock".
 */
const mockNavigate = jest.fn();
jest.mock('@/core/shared/navigation', () => ({ useAppNavigation: () => ({ navigate: mockNavigate }) }));

const service = standInContentService();
let client: QueryClient;
beforeEach(() => {
  service.requests.length = 0;
  // Without retries a failed request shows at once. With an infinite gcTime nothing leaves the
  // cache by ageing, so an entry that is gone after the unmount was removed by the component.
  client = new QueryClient({ defaultOptions: { queries: { retry: false, gcTime: Infinity } } });
});

const show = (text: string, props: Partial<BoxersUndercardProps> = {}) =>
  render(
    <QueryClientProvider client={client}>
      <BoxersUndercard data={parseUndercardInfo(text)} scrollRef={createRef()} {...props} />
    </QueryClientProvider>,
  );

/**
 * Gives a map with one entry, so that several can be spread into cardBoxers; the cast covers the
 * attributes that the tests don't need.
 */
const boxer = (uuid: string, first_name: string, last_name: string): Record<string, BoxerAttributes> => ({
  [uuid]: { id: 0, uuid, first_name, last_name, image_data: null } as BoxerAttributes,
});

const RUNS = { showBoutLive: true };
const OVER = { isPastFinishEvent: true };
// The last column is the status expected before the boxers' names. LIVE counts only while
// showBoutLive is set, and then it beats the result "A W". Otherwise a result replaces the start,
// and a finished event shows neither start nor LIVE.
it.each<[string, Partial<BoxersUndercardProps>, string]>([
  ['soon', {}, 'Begins atsoon'],
  ['soon', RUNS, 'Begins atsoon'],
  ['soon', OVER, ''],
  ['', {}, ''],
  ['soon | A W', {}, 'A W'],
  ['soon | A W', OVER, 'A W'],
  ['soon | | LIVE', RUNS, 'Live Now'],
  ['soon | A W | LIVE', RUNS, 'Live Now'],
  ['soon | | LIVE', {}, ''],
  ['soon | | LIVE', OVER, ''],
  ['soon | A W | LIVE', OVER, 'A W'],
])('tells the state of the bout "%s" of an event with %j', (details, event, status) => {
  const { container } = show(`**Main**A vs. B | 4 | Flyweight | ${details}`, event);
  // The text of neighbouring elements runs together, so the status is cut out between the
  // section's name and the first boxer before VS. The group is lazy but goes on past the A of "A
  // W", since no VS follows there.
  const [, found] = /^Main(.*?)A+VS/.exec(container.textContent?.replaceAll('\u00a0', ' ') ?? '') ?? [];
  expect(found).toBe(status);
});

it('names the boxers by their records and opens their profiles', () => {
  const cardBoxers = { ...boxer('ab-1', 'Sam', 'Lee Jr'), ...boxer('cd-2', '', '') };
  // AB-1 in the text has to find the record ab-1, so case doesn't count. The record of cd-2 has no
  // names, and the name from the text stays.
  show('**Main**Old Name ID:AB-1 vs. Bo Text ID:cd-2 | 4 | Flyweight;X vs. Y ID:ef-3 | 4', { cardBoxers });
  // ef-3 has no record, yet nothing is requested, because the event brought boxers of its own.
  expect(service.requests).toEqual([]);
  fireEvent.click(screen.getByRole('button', { name: 'Sam Lee Jr' }));
  expect(mockNavigate).toHaveBeenCalledWith('BoxerProfile', { id: 'ab-1' });
  screen.getByRole('button', { name: 'Bo Text' });
  // Y has an id but no record, so the name is drawn without a way to a profile.
  expect(screen.queryByRole('button', { name: 'Y' })).toBeNull();
  // Rounds stand only beside a weight.
  expect(screen.getAllByText('4 Rounds')).toHaveLength(1);
  // Two bouts fold, one doesn't.
  screen.getByTestId('accordion');
  // The first card is still in the document, so the one accordion found here is the earlier one
  // and the new card adds none.
  show('**Main**A vs. B');
  expect(screen.getAllByTestId('accordion')).toHaveLength(1);
});

const person = {
  id: 7,
  uuid: 'u-7',
  first_name: 'Ann',
  last_name: 'Fox',
  image_thumb: 'https://x.example/thumb_7.png',
};

it('asks for the boxers of an event that brought none', async () => {
  // The records come in another order than the boxers in the text, which names one by number (8)
  // and the other by uuid in capitals (U-7). Each has to be matched by its id, not by its place.
  service.answer = () => ({ body: { data: [person, { ...person, id: 8, uuid: 'u-8', first_name: 'Eve' }] } });
  show('**Main**Text ID:8 vs. Other ID:U-7;Text vs. Unknown ID:u-9');
  await screen.findByRole('button', { name: 'Ann Fox' });
  screen.getByRole('button', { name: 'Eve Fox' });
  screen.getByText('Unknown');
  // One request asks for all three ids as the text spells them, with %2C as the encoded comma. The
  // service doesn't return u-9, so that name stays plain text.
  expect(service.asked()).toEqual(['/v2/mobile/boxers/summaries?ids=8%2CU-7%2Cu-9']);
});

it('compares two boxers, and forgets them with the card', async () => {
  // Only u-1 is answered; the request for u-2 fails, and the comparison has to open all the same.
  service.answer = (path) =>
    path.endsWith('/u-1')
      ? { body: { data: { ...person, nickname: '', height: '5.10', stance: 'southpaw' } } }
      : { status: 500, body: {} };
  const { unmount } = show('**Main**A ID:u-1 vs. B ID:u-2;C ID:u-1 vs. D;E vs. F', {
    cardBoxers: { ...boxer('u-1', 'A', ''), ...boxer('u-2', 'B', '') },
  });
  // A comparison, a plain line, and nothing after the last bout.
  expect(screen.getAllByTestId('undercard_tale_of_the_tape')).toHaveLength(2);
  // Only the first bout has an id on both sides, so there is exactly one tab; getByTestId would
  // throw on a second.
  const tab = screen.getByTestId('undercard_tale_of_the_tape_tab');
  fireEvent.click(tab);
  const panel = await screen.findByTestId('undercard_tale_of_the_tape_panel');
  const value = (side: string, row: string) =>
    within(panel).getByTestId(`undercard_tape_${side}_boxerProfile.info.${row}`).textContent;
  // The height 5.10 is read as 5 feet 10 inches and not as a decimal: 70 inches * 2.54 = 177.8,
  // rounded to 178. The panel may be there before its data, hence the wait.
  await waitFor(() => expect(value('left', 'height(cm/in)')).toBe(`178 / 5' 10 "`));
  // The answer for the left boxer has a stance but no age, and the right one has no answer, so the
  // gaps read N/A.
  expect([value('left', 'stance'), value('left', 'alias'), value('left', 'age'), value('right', 'stance')]).toEqual([
    'Southpaw',
    'N/A',
    'N/A',
    'N/A',
  ]);
  // Opening the comparison asks for each boxer once; the query strings are cut off before
  // comparing.
  const asked = service.asked();
  expect(asked.map((path) => path.split('?')[0])).toEqual(['/v2/mobile/boxers/u-1', '/v2/mobile/boxers/u-2']);

  unmount();
  expect(
    client
      .getQueryCache()
      .getAll()
      .map(({ queryKey }) => queryKey[0]),
  ).not.toContain('undercard-tape-boxer');
});

it('tells when a bout begins in the language chosen meanwhile', async () => {
  const { container } = show('**Main**A vs. B | 4 | Flyweight | 7:30 PM', { startAt: Date.UTC(2025, 0, 5) });
  // Captures only the mark for the half of the day between the time and boxer A. The hour isn't
  // compared, so the time zone of the machine doesn't matter.
  const start = () => /\d+:\d\d\s?(\S+?)(?=A)/.exec(container.textContent ?? '')?.[1];
  expect(start()).toMatch(/^[ap]m$/);
  // Nothing is rendered again from outside, so the change of language alone has to bring the new
  // text.
  await act(() => i18n.changeLanguage('ja'));
  expect(start()).toMatch(/^午[前後]$/);
});

it('leaves a comparison open with its bout when another one comes before it', () => {
  const cardBoxers = { ...boxer('u-1', 'A', ''), ...boxer('u-2', 'B', ''), ...boxer('u-3', 'C', '') };
  const draw = (text: string) => (
    <QueryClientProvider client={client}>
      <BoxersUndercard data={parseUndercardInfo(`**Main**${text}`)} scrollRef={createRef()} cardBoxers={cardBoxers} />
    </QueryClientProvider>
  );
  // Lists the state of each tab in page order, so the position shows which bout is open.
  const open = () =>
    screen.getAllByTestId('undercard_tale_of_the_tape_tab').map((tab) => tab.getAttribute('aria-expanded'));
  const { rerender } = render(draw('A ID:u-1 vs. B ID:u-2;D vs. E'));
  fireEvent.click(screen.getByTestId('undercard_tale_of_the_tape_tab'));
  // The new bout takes the first place and shares u-2 with the old one, so a state tied to the
  // position or to a single boxer would open the wrong comparison. The old bout, now second, has
  // to be the open one.
  rerender(draw('C ID:u-3 vs. B ID:u-2;A ID:u-1 vs. B ID:u-2;D vs. E'));
  expect(open()).toEqual(['false', 'true']);
});
