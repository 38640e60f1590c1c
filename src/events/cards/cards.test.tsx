/*
 * Tests what the event cards share: date texts, network names, the redraw rule of memoCard, the
 * choice of picture and the card width of the rail. Network names are rendered in their short and
 * long form from the same fields, so the two can't drift apart unnoticed. Where a time is
 * formatted, a spy replaces the clock setting of the device.
 */
import { act, render, screen } from '@testing-library/react';
import dayjs from 'dayjs';
import type { ComponentProps } from 'react';
import { emitAppState } from '@/platform/appState';
import { locale } from '@/platform/locale';
import { useSetNetwork } from '@/services/lists';
import type { FightEvent } from '@/services/records';
import { sampleEvent } from '@/testing/sampleEvent';
import { railCardWidth } from '../FeaturedEventsRail';
import { FightNetwork } from '../FightNetwork';
import { pastDateLine, posterOf, useDateText, whenLine } from '../eventTexts';
import { NetworkName } from '../cardTexts';
import { memoCard } from './memoCard';

it('tells the start by the clock of the device', () => {
  // The text names no zone, so dayjs reads it as local time and 9:00 PM is right wherever the
  // tests run.
  const evening = dayjs('2025-03-08T21:00').valueOf();
  const clock = jest.spyOn(locale, 'uses24HourClock').mockReturnValue(false);
  expect(whenLine(evening)).toBe('Sat, Mar 8  ·  9:00 PM');
  clock.mockReturnValue(true);
  expect(whenLine(evening)).toBe('Sat, Mar 8  ·  21:00');
  expect(pastDateLine(evening)).toBe('Sat, Mar 8, 2025');
  // dayjs(NaN) is an invalid date, and formatting it without a check would put "Invalid Date" on
  // the card.
  expect([whenLine(NaN), pastDateLine(NaN)]).toEqual(['', '']);
});

const NETWORKS = [
  { id: 1, alias: 'kestrel', name: 'Kestrel' },
  { id: 2, alias: 'tallmast', name: 'Tallmast' },
];

function Networks(fields: Pick<FightEvent, 'networks' | 'main_network_id'>) {
  // Both children look their names up by id in the shared network map, so it has to be filled
  // before they render.
  useSetNetwork().onSetNetworks(NETWORKS);
  return (
    <>
      <div role="note">
        <NetworkName fight={sampleEvent(1, 1, { main_network_id: null, ...fields })} />
      </div>
      <div role="note">
        <FightNetwork {...fields} />
      </div>
    </>
  );
}

// The networks field is either one id with a total_count or, in a full record, a list. Main
// network 2 with a count of 3 leaves 3 - 1 = 2 others, hence +2. Main network 9 is unknown, so id
// 1 steps in, and a count of 2 leaves +1. With a count of 0, or no known id at all, there is no
// name.
it.each<[string, ComponentProps<typeof Networks>, string, string]>([
  ['the main one alone', { main_network_id: 2, networks: { id: 1, total_count: 1 } }, 'Tallmast', 'Tallmast'],
  [
    'the others as a number',
    { main_network_id: 2, networks: { id: 1, total_count: 3 } },
    'Tallmast +2',
    'Tallmast +2 more',
  ],
  [
    'the first for an unknown main one',
    { main_network_id: 9, networks: { id: 1, total_count: 2 } },
    'Kestrel +1',
    'Kestrel +1 more',
  ],
  ['the list of a full record', { networks: NETWORKS }, 'Kestrel +1', 'Kestrel +1 more'],
  ['none without a count', { main_network_id: 2, networks: { id: 1, total_count: 0 } }, '', ''],
  ['none that is unknown', { networks: { id: 9, total_count: 1 } }, '', ''],
])('names the networks: %s', (_name, fields, short, long) => {
  render(<Networks {...fields} />);
  // The notes come in document order, the short form first and then the long one.
  expect(screen.getAllByRole('note').map((note) => note.textContent)).toEqual([short, long]);
});

it('draws a card again when its record changed, not when it was only loaded again', () => {
  // Called each time the card's body runs, with the two fields that the test changes, so its calls
  // count the redraws.
  const draw = jest.fn();
  const Card = memoCard(({ fight }) => draw(fight.title, fight.image_data?.src));
  // sampleEvent is called anew for each load, as a fetch would build a new record; what holds the
  // card back is memoCard's comparison of the contents.
  const load = (fields?: Partial<FightEvent>) => <Card fight={sampleEvent(1, -50, fields)} />;
  const { rerender } = render(load());
  rerender(load());
  expect(draw).toHaveBeenCalledTimes(1);
  rerender(load({ title: 'A new main event' }));
  rerender(load({ title: 'A new main event', image_data: { src: 'new', thumb_src: '', width: 1, height: 1 } }));
  // Leaves out the first drawing. The second change keeps the title and brings only a picture,
  // which has to be enough for a redraw.
  expect(draw.mock.calls.slice(1)).toEqual([
    ['A new main event', undefined],
    ['A new main event', 'new'],
  ]);
});

it('tells the time as the device does after a return, though its record is the same', () => {
  const clock = jest.spyOn(locale, 'uses24HourClock').mockReturnValue(false);
  const Card = memoCard(({ fight }) => <p>{useDateText(whenLine, fight.start_at)}</p>);
  render(<Card fight={sampleEvent(1, 0, { start_at: dayjs('2025-03-08T21:00').valueOf() })} />);
  // The new setting has to reach the text through the return from the background, imitated by the
  // two states below; the card is not rendered again from outside.
  clock.mockReturnValue(true);
  act(() => emitAppState('background'));
  act(() => emitAppState('active'));
  expect(screen.getByText(/21:00/)).toBeTruthy();
});

it('takes the thumbnail before the full picture', () => {
  const picture = { src: 'full', thumb_src: 'thumb', width: 1, height: 1 };
  expect(posterOf({ image_data: picture })).toBe('thumb');
  // posterOf chooses with ||, so a falsy thumbnail gives way to the full picture.
  expect(posterOf({ image_data: { ...picture, thumb_src: '' } })).toBe('full');
  expect(posterOf({ image_data: null })).toBeUndefined();
});

// On the phone the card leaves 390 - 358 = 32 of the width free; on both tablets it takes less
// than half.
it.each([
  [390, false, 358],
  [700, true, 336],
  [1024, true, 400],
])('fits the rail into %i', (width, isTablet, card) => {
  expect(railCardWidth(width, isTablet)).toBe(card);
});
