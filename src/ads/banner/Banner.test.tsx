/*
 * Renders the real Banner over a mocked ad view and plays the ad server by hand: `load` and `fail`
 * answer the newest request, `later` moves the fake clock, and `setWindow` turns the device. Each
 * test then compares the heights that the banner reported, or the requests that it made. The atoms
 * live in a store shared by all tests, so they are set anew before each one.
 */
import { onlineManager } from '@tanstack/react-query';
import { act, render, screen } from '@testing-library/react';
import { analytics } from '@/core/analytics';
import { orientationState } from '@/core/shared/layout';
import { store } from '@/core/store';
import type { AdBannerProps } from '@/platform/AdBanner';
import { emitAppState } from '@/platform/appState';
import { adRuntimeState, isAdState, isBannerExpectedState, lastBannerSizeState } from '../state';
import { Banner } from './Banner';
import { chooseBannerCreativeSize } from './bannerSize';

/** The requests that were made, the last one in use. */
const mockRequests: AdBannerProps[] = [];
/**
 * The prefix matters: jest lifts its mock calls above the imports and lets their factories use
 * outer variables only if the names begin with `mock`.
 */
let mockIsFocused = true;

jest.mock('@react-navigation/native', () => ({
  ...jest.requireActual('@react-navigation/native'),
  // A plain function without a subscription, so a change of focus is noticed only when the banner
  // renders again.
  useIsFocused: () => mockIsFocused,
}));
jest.mock('@/platform/AdBanner', () => {
  const { useEffect, useRef } = jest.requireActual<typeof import('react')>('react');
  return {
    AdBanner(props: AdBannerProps) {
      const slot = useRef<number>(undefined);
      useEffect(() => {
        // A view takes its slot once and then only updates the props in it. So the length counts
        // the views ever mounted, each being one request, and callbacks are the latest.
        slot.current ??= mockRequests.push(props) - 1;
        mockRequests[slot.current] = props;
      });
      return null;
    },
  };
});

const WIDTH = 390;
const ready = { ready: true, idKnown: true, idAllowed: true, reason: 'resolved' } as const;
const request = () => mockRequests.at(-1)!;
const fail = () => act(() => request().onAdFailedToLoad({ code: 3, message: 'No fill' }));
const load = (width: number, height: number) => act(() => request().onAdLoaded({ gadSize: { width, height } }));
const later = (seconds: number) => act(() => jest.advanceTimersByTime(seconds * 1000));

function setWindow(clientWidth: number, clientHeight: number): void {
  // Configurable, so that the next call can define the same property again.
  for (const [name, value] of Object.entries({ clientWidth, clientHeight }))
    Object.defineProperty(document.documentElement, name, { value, configurable: true });
  act(() => void window.dispatchEvent(new Event('resize')));
}

let heights: number[];
/**
 * Rounded to two decimals: 320x50 at a width of 390 is 60.9375 high and counts as 60.94.
 */
const onSizeChange = ({ height }: { height: number }) => void heights.push(Math.round(height * 100) / 100);
const banner = <Banner unitId="event" onSizeChange={onSizeChange} />;

beforeEach(() => {
  jest.useFakeTimers();
  jest.spyOn(console, 'log').mockImplementation();
  setWindow(WIDTH, 844);
  mockRequests.length = 0;
  mockIsFocused = true;
  heights = [];
  store.set(isAdState, true);
  store.set(adRuntimeState, ready);
  // At a width of 390 this gives 50, the first height in most tests.
  store.set(lastBannerSizeState, { width: 468, height: 60 });
  store.set(isBannerExpectedState, true);
});
afterEach(() => {
  onlineManager.setOnline(true);
  jest.useRealTimers();
  jest.restoreAllMocks();
});

test('an ad fills the width, and its height stays until the next one has told another', () => {
  render(banner);
  expect(screen.getByTestId('banner_event_1')).toBeDefined();
  load(320, 50);
  // As wide as the screen: not the ad, but the view around it.
  act(() => request().onSizeChange({ width: WIDTH, height: 50 }));
  expect(heights).toEqual([50, 60.94]);

  later(15);
  // Three requests: one from mounting, one because the screen has focus, one from the interval.
  // The ad shown keeps its view.
  expect([screen.queryByTestId('banner_event_2') !== null, mockRequests.length]).toEqual([true, 3]);
  load(320, 50);
  expect(heights).toEqual([50, 60.94]);
  later(15);
  load(468, 60);
  expect(heights).toEqual([50, 60.94, 50]);
});

test('the next banner has the room that it will need from its first frame on', () => {
  const first = render(banner);
  load(300, 50);
  first.unmount();
  store.set(adRuntimeState, { ...ready, ready: false });
  heights = [];
  mockRequests.length = 0;
  render(banner);
  // The room comes from the size stored by the first banner, 50 * 390 / 300 = 65, before any
  // request is made.
  expect([heights, mockRequests.length]).toEqual([[65], 0]);
  act(() => store.set(adRuntimeState, ready));
  load(300, 50);
  expect(heights).toEqual([65]);
});

const failAll = () => {
  const tried: string[] = [];
  for (let turn = 0; turn < 6; turn += 1) {
    tried.push(request().adSize);
    fail();
  }
  return tried;
};

test('six sizes are tried, then the place is closed; a later ad opens it, and stays until the next has come', () => {
  const log = jest.spyOn(analytics, 'log').mockImplementation();
  render(banner);
  expect(failAll()).toEqual(['468x60', '234x60', '320x50', '320x100', '300x50', '300x100']);
  expect(log.mock.calls.map(([, params]) => params?.name)).toEqual([
    'ad_banner_refresh',
    ...Array.from({ length: 5 }, () => 'ad_banner_retry_next_primary'),
    'ad_banner_failed_to_load',
  ]);
  // Focus makes attempt 1 and five retries follow, hence 6. The sixth failure ends the turn
  // without another request.
  expect([screen.getByTestId('banner_event_6').style.height, heights]).toEqual(['0px', [50, 0]]);
  later(15);
  load(234, 60);
  expect(heights).toEqual([50, 0, 100]);
  later(15);
  failAll();
  expect(heights).toEqual([50, 0, 100]);
});

test('on a tablet held across only low sizes are asked for, and a higher ad from before takes no room', () => {
  render(banner);
  load(320, 100);
  expect(heights).toEqual([50, 121.88]);
  // A quarter of 820 is 205. At a width of 1180, 320x100 would be 368.75 high and gets 0, while
  // 320x50 fits with 184.38.
  setWindow(1180, 820);
  later(15);
  expect([request().adSize, request().validAdSizes, heights.at(-1)]).toEqual([
    '468x60',
    ['468x60', '320x50', '300x50'],
    0,
  ]);
  load(320, 50);
  expect(heights.at(-1)).toBe(184.38);

  // Turned between two tries.
  later(15);
  fail();
  setWindow(820, 1180);
  later(15);
  for (let turn = 0; turn < 3; turn += 1) fail();
  // Three failures have led to index 3 of the upright window's six sizes. The low window has only
  // three, so the turn must go on with the list it began with.
  setWindow(1180, 820);
  fail();
  expect(request().validAdSizes).toContain(request().adSize);
});

test('a screen that is left stays as it is', () => {
  const { rerender } = render(banner);
  act(() => store.set(isBannerExpectedState, false));
  mockIsFocused = false;
  // The new callback gets past `memo`; with equal props the changed focus would go unread.
  rerender(<Banner unitId="event" onSizeChange={(size) => onSizeChange(size)} />);
  expect(heights).toEqual([50]);
});

test('a place that was there before others had their ads takes after them when it is opened', () => {
  mockIsFocused = false;
  const { rerender } = render(banner);
  act(() => store.set(lastBannerSizeState, { width: 320, height: 100 }));
  mockIsFocused = true;
  rerender(<Banner unitId="event" onSizeChange={(size) => onSizeChange(size)} />);
  expect(heights).toEqual([50, 121.88]);
});

test.each([
  ['no ad came last time', () => store.set(isBannerExpectedState, false)],
  ['there is no connection', () => onlineManager.setOnline(false)],
])('no room is kept when %s', (_, lose) => {
  act(lose);
  render(banner);
  failAll();
  expect(heights).toEqual([0]);
});

test('without a connection nothing is learnt about the next ads', () => {
  onlineManager.setOnline(false);
  const first = render(banner);
  failAll();
  first.unmount();
  // Back online, the second banner still expects an ad, because failures without a connection
  // leave that flag alone.
  onlineManager.setOnline(true);
  render(banner);
  expect(heights).toEqual([0, 50]);
});

test('a turned device asks for the first size again', () => {
  render(banner);
  fail();
  act(() => store.set(orientationState, 'landscape'));
  expect(request().adSize).toBe('468x60');
});

test('nobody asks for ads on a covered screen, nor while the app is in the background', () => {
  const view = render(banner);
  const asked = mockRequests.length;
  act(() => emitAppState('background'));
  later(60);
  mockIsFocused = false;
  view.rerender(<Banner unitId="event" />);
  mockIsFocused = true;
  view.rerender(banner);
  expect(mockRequests).toHaveLength(asked);
  act(() => emitAppState('active'));
  // One request and not two: focus gained in the background asks for nothing, and the return to
  // the app does.
  expect(mockRequests).toHaveLength(asked + 1);

  mockIsFocused = false;
  view.rerender(<Banner unitId="event" />);
  const made = mockRequests.length;
  later(60);
  act(() => emitAppState('background'));
  act(() => emitAppState('active'));
  expect(mockRequests).toHaveLength(made);
  mockIsFocused = true;
  view.rerender(banner);
  expect(mockRequests).toHaveLength(made + 1);
});

// Rows two and three have the same numbers: 390 is the width of the place, so the report is
// dropped unless the load itself tells it. In the last row the ad is already 390 wide, so its new
// height counts.
test.each([
  [undefined, [390, 50], false, [390, 50]],
  [[320, 50], [390, 50], false, undefined],
  [[320, 50], [390, 50], true, [390, 50]],
  [[320, 50], [320, 50], false, undefined],
  [[320, 50], [320, 100], false, [320, 100]],
  [[390, 50], [390, 60], false, [390, 60]],
] as const)('known %j, told %j, by the load: %p', (known, told, force, expected) => {
  const toSize = (sides?: readonly [number, number]) => sides && { width: sides[0], height: sides[1] };
  expect(chooseBannerCreativeSize(toSize(known), toSize(told)!, WIDTH, force)).toEqual(toSize(expected));
});
