/*
 * Tests the tools of the administrator: the switches between back-ends, the stored ad tests and
 * the naming of sample posts. The switches are pressed as a user would press them, and their
 * effect is read from the shared store, so the order of the presses matters.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { RESET } from 'jotai/utils';
import { persistedStore } from '@/core/persisted';
import { store } from '@/core/store';
import { isLocalModeState, isStageModeState, isVultrModeState } from '@/core/admin/switches';
import { createKeyValueStore } from '@/platform/keyValue';
import * as messaging from '@/platform/messaging';
import { bannerTest, effective, readHeight, readSizes } from './ads/adTest';
import { sampleTitle } from './links/NewsPushSimulationCard';
import { ToggleLocalMode, ToggleStagingMode, ToggleVultrMode } from './switches/ToggleApiMode';

afterEach(() => jest.restoreAllMocks());

test('one back-end at a time, and only the switch of staging changes its push topic, whatever comes of it', async () => {
  // Subscribing fails throughout, which must not keep the mode from changing.
  const subscribe = jest.spyOn(messaging, 'subscribeToTopic').mockRejectedValue(new Error('messaging/unknown'));
  const unsubscribe = jest.spyOn(messaging, 'unsubscribeFromTopic').mockResolvedValue();
  const cache = createKeyValueStore('fetch_cache');
  render(
    <>
      <ToggleStagingMode />
      <ToggleVultrMode />
      <ToggleLocalMode />
    </>,
  );
  const press = async (title: string) => {
    // Filled anew before each press, so that every single switch has to prove that it empties the
    // cache.
    cache.set('answer', 'of the back-end before');
    await act(async () => void fireEvent.click(screen.getByRole('switch', { name: title })));
    expect(cache.getAllKeys()).toEqual([]);
    return [isStageModeState, isVultrModeState, isLocalModeState].map((mode) => store.get(mode));
  };
  expect(await press('Enable Staging Mode')).toEqual([true, false, false]);
  expect(await press('Enable Local Mode')).toEqual([false, false, true]);
  // Local mode has just turned staging off, yet only a press on the staging switch itself may
  // unsubscribe.
  expect(unsubscribe).not.toHaveBeenCalled();
  expect(await press('Enable Staging Mode')).toEqual([true, false, false]);
  expect(await press('Enable Staging Mode')).toEqual([false, false, false]);
  // Staging was switched on by the first and third press and off by the fourth: two subscriptions,
  // one unsubscription.
  expect([subscribe, unsubscribe].map(({ mock }) => mock.calls.map(([, topic]) => topic))).toEqual([
    ['stage', 'stage'],
    ['stage'],
  ]);
});

// Empty text and 0 count as missing, and so does a value of another type than its default, such as
// '90' for a height.
test.each([
  [null, {}],
  [{ unitId: '', height: 0 }, {}],
  [{ unitId: 7, height: '90', size: ['320x50'] }, {}],
  [
    { unitId: '/1/other', height: 90 },
    { unitId: '/1/other', height: 90 },
  ],
])('of a stored ad test %j only what can be used counts', (stored, used) => {
  expect(effective(stored as never, bannerTest.defaults)).toEqual({ ...bannerTest.defaults, ...used });
});

// Number gives 0 for '' and '0' and NaN for 'x', so all three fall back to 60. A reset has to
// remove the stored key and not write the defaults into it.
test('heights and sizes are read as they are typed; a reset is one for good', () => {
  expect(['', 'x', '0', '90'].map(readHeight)).toEqual([60, 60, 60, 90]);
  expect(readSizes('320x50 , 300x250')).toEqual(['320x50', '300x250']);
  store.set(bannerTest.atom, { height: 90 });
  expect(persistedStore.getString('admin_dashboard_banner')).toBe('{"height":90}');
  store.set(bannerTest.atom, RESET);
  expect([store.get(bannerTest.atom), persistedStore.contains('admin_dashboard_banner')]).toEqual([
    bannerTest.defaults,
    false,
  ]);
});

// A title of 48 characters is shown whole; one of 49 loses its last and gets an ellipsis. While
// loading, the ellipsis stands alone.
test.each([
  [true, undefined, '…'],
  [false, undefined, ' — (none)'],
  [false, 'x'.repeat(48), ` — ${'x'.repeat(48)}`],
  [false, 'x'.repeat(49), ` — ${'x'.repeat(48)}…`],
])('a sample post (loading: %s, title: %s) is named', (isLoading, title, end) => {
  expect(sampleTitle('poll', isLoading, title)).toBe(`News (poll, push-like)${end}`);
});
