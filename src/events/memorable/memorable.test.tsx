/*
 * Checks which recordings a card offers, and then the whole rail: how it grows on scrolling, plays
 * videos and handles refreshes. The service and the opening of links are mocked, and a changed
 * refreshKey stands for a refresh. All tests share one query client, which is emptied after each
 * of them.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { NavigationContainer } from '@react-navigation/native';
import { AdContext } from '@/core/shared/adContext';
import * as linking from '@/platform/linking';
import { api } from '@/services/api';
import type { FightEvent } from '@/services/records';
import { sampleEvent } from '@/testing/sampleEvent';
import { MemorableEvents } from '../MemorableEvents';
import { cardVideos } from './videos';

const video = (id: string) => `https://www.youtube.com/watch?v=${id}`;
/**
 * Both recordings can be played by default; `fields` comes last, so a case can replace either of
 * them.
 */
const memorable = (id: number, fields?: Partial<FightEvent>) =>
  sampleEvent(id, -9000, { full_fight_url: video('full'), watch_highlights_url: video('best'), ...fields });

const show = jest.fn();
const client = new QueryClient();
const rail = (refreshKey = 0) => (
  <QueryClientProvider client={client}>
    <AdContext value={{ isAd: true, ad: { show, showByAction() {} }, setIsBackAction() {} }}>
      <NavigationContainer>
        <MemorableEvents refreshKey={refreshKey} />
      </NavigationContainer>
    </AdContext>
  </QueryClientProvider>
);
/**
 * queryAll gives an empty list where getAll would throw, so zero cards can be counted.
 */
const cards = () => screen.queryAllByTestId('memorable_card').length;

afterEach(() => {
  jest.restoreAllMocks();
  // Otherwise the next test would start with the events of this one.
  client.clear();
});

it.each<[string, Partial<FightEvent>, ReturnType<typeof cardVideos>['main'], boolean]>([
  ['both', {}, 'full', true],
  [
    'the whole card for a missing fight',
    { full_fight_url: null, full_card_highlight_url: video('card') },
    'full_card',
    true,
  ],
  ['highlights alone', { full_fight_url: 'https://elsewhere.tv/1' }, undefined, true],
  ['nothing that can be played', { full_fight_url: null, watch_highlights_url: 'youtube.com/x' }, undefined, false],
])('finds %s', (_name, fields, main, hasHighlights) => {
  // An address alone isn't enough: one on another site, or one without a video, counts as no
  // recording.
  expect(cardVideos(memorable(1, fields))).toMatchObject({ main, hasHighlights });
});

it('shows a few events and five more towards the end, once in a burst', async () => {
  jest.spyOn(api, 'eventsMemorable').mockResolvedValue(Array.from({ length: 12 }, (_, id) => memorable(id + 1)));
  render(rail());
  await waitFor(() => expect(cards()).toBe(5));
  // React doesn't let scroll events bubble, so the event has to be fired on the scrolling element
  // itself, two levels above a card.
  const row = screen.getAllByTestId('memorable_card')[0]!.parentElement!.parentElement!;
  const scroll = () => fireEvent.scroll(row);
  scroll();
  // The second scroll falls into the same burst and adds nothing: 5 become 10, not 12.
  scroll();
  expect(cards()).toBe(10);
  // Waits until the burst is over; the next scroll then adds the two events that are left of the
  // twelve.
  await act(() => new Promise((resolve) => setTimeout(resolve, 450)));
  scroll();
  expect(cards()).toBe(12);
});

it('opens one video at a time outside the app, with its ad', async () => {
  jest.spyOn(api, 'eventsMemorable').mockResolvedValue([memorable(1)]);
  const openURL = jest.spyOn(linking, 'openURL').mockResolvedValue(undefined as never);
  render(rail());
  const press = async (id: string) => {
    const button = await screen.findByTestId(id);
    // The async act also lets the promises that the press started go on before the next press.
    await act(async () => void fireEvent.click(button));
  };
  await press('memorable_full_fight');
  await press('memorable_highlights');
  // Each press opens its own video, in the order of the presses.
  await waitFor(() => expect(openURL.mock.calls).toEqual([[video('full')], [video('best')]]));
  expect(show.mock.calls).toEqual([['video_content'], ['video_content']]);
});

it('drops an answer that was overtaken, and disappears without events', async () => {
  // Keeps the resolve function of each request, so that the test decides when and in which order
  // they are answered.
  const answers: ((events: FightEvent[]) => void)[] = [];
  jest.spyOn(api, 'eventsMemorable').mockImplementation(() => new Promise((resolve) => answers.push(resolve)));
  const { rerender, container } = render(rail());
  await waitFor(() => expect(answers).toHaveLength(1));
  rerender(rail(1));
  await waitFor(() => expect(answers).toHaveLength(2));
  // The first request is answered after the second was sent. Its event must not show, and the dots
  // stay, as the newer answer is still awaited.
  await act(async () => answers[0]!([memorable(1)]));
  expect(cards()).toBe(0);
  expect(screen.getByTestId('processing_dots')).toBeTruthy();
  await act(async () => answers[1]!([]));
  // An empty answer leaves nothing at all, not even a title.
  await waitFor(() => expect(container.textContent).toBe(''));
});

it('keeps its events when a refresh fails, and has none once the service has none', async () => {
  const load = jest.spyOn(api, 'eventsMemorable').mockResolvedValue([memorable(1)]);
  const { rerender } = render(rail());
  await waitFor(() => expect(cards()).toBe(1));
  let fail = () => {};
  // The promise runs its function at once, so `fail` is already the real one when the rail asks.
  load.mockReturnValue(new Promise((_, reject) => (fail = () => reject(new Error('offline')))));
  rerender(rail(1));
  await waitFor(() => expect(load).toHaveBeenCalledTimes(2));
  // The old card stays while the refresh is under way.
  expect(cards()).toBe(1);
  await act(async () => fail());
  // Lets the rejection be handled to the end; checking earlier could pass before the rail had
  // reacted.
  await act(() => new Promise((resolve) => setTimeout(resolve)));
  expect(cards()).toBe(1);
  // Unlike a failure, an empty answer is an answer, and it removes the card.
  load.mockResolvedValue([]);
  rerender(rail(2));
  await waitFor(() => expect(cards()).toBe(0));
});
