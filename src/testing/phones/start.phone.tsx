/*
 * Loads the app's real entry with expo's registration replaced, renders the component it hands
 * over, and checks the first card, the recorded native calls and the status bar style. The mocks,
 * the fake clock and the failing fetch stand before the require of the entry, because code that
 * runs while the app loads already meets them.
 */
import { act, createElement, type ComponentType } from 'react';
import { Platform } from 'react-native';
import { createRoot } from 'test-renderer';
import { themeColorState } from '@/core/shared/appAtoms';
import { store } from '@/core/store';
import { calls } from './nativeSide';

let App: ComponentType | undefined;
jest.mock('expo', () => ({
  ...jest.requireActual('expo'),
  // Nothing is mounted at registration; the component is only kept, so that the test can render it
  // in its own root.
  registerRootComponent: (component: ComponentType) => void (App = component),
}));

jest.mock('react-native-safe-area-context', () => require('react-native-safe-area-context/jest/mock').default);

type Drawn = string | null | { children: Drawn[] };
/**
 * Flattens the tree in drawing order, and null gives an empty list: { children: ['A', null, {
 * children: ['B'] }] } becomes ['A', 'B'].
 */
const textsOf = (drawn: Drawn): string[] =>
  typeof drawn === 'string' ? [drawn] : (drawn?.children.flatMap(textsOf) ?? []);

const isCalled = (name: string) => calls.some(([called]) => called === name);

// With advanceTimers the fake clock also runs along with real time, so waits that nobody advances
// by hand still end.
jest.useFakeTimers({ advanceTimers: true });
globalThis.fetch = () => Promise.reject(new TypeError('No connection'));
// Not within the test: to transform the whole app for the first time takes longer than a start may.
require('@/app/register');

it('starts with the phone’s SDKs, and shows the first card', async () => {
  const root = createRoot();
  await act(async () => root.render(createElement(App!)));
  const texts = () => textsOf(root.container.toJSON() as Drawn);
  // Steps of one second inside act let timers, promises and redraws follow each other; the loop
  // stops at the text or after ten steps.
  for (let second = 0; second < 10 && !texts().includes('Select Language'); second += 1)
    await act(() => jest.advanceTimersByTimeAsync(1000));

  expect(texts()).toEqual(expect.arrayContaining(['Select Language', 'Continue']));
  expect(isCalled('RNFBAuthModule.signInAnonymously')).toBe(true);
  expect(isCalled('RNAppsFlyer.initSdkWithPromise')).toBe(true);
  expect(isCalled('FBSettings.initializeSDK')).toBe(Platform.OS === 'android');
  expect(isCalled('NotifeeApiModule.createChannel')).toBe(Platform.OS === 'android');
  const ofDatabase = calls.map(([name]) => name).filter((name) => name.startsWith('RNFBDatabase'));
  // Only the first database call is compared, since persistence must be set before the database is
  // used.
  expect(ofDatabase[0]).toBe('RNFBDatabaseModule.setPersistenceEnabled');
  expect(calls).toContainEqual([
    'RNFBAnalyticsModule.logEvent',
    'screen_view',
    expect.objectContaining({ screen_name: 'Languages' }),
  ]);

  // iOS asks the screens for the look of its status bar.
  const styles = () => [
    ...new Set(
      root.container.queryAll(({ props }) => 'activityState' in props).map(({ props }) => props.statusBarStyle),
    ),
  ];
  // The Set folds equal styles into one, so a single entry means that all screens agree. Without
  // any screen the list would be empty and the test would fail.
  expect(styles()).toEqual([Platform.OS === 'ios' ? 'dark' : undefined]);
  await act(async () => store.set(themeColorState, 'dark'));
  expect(styles()).toEqual([Platform.OS === 'ios' ? 'light' : undefined]);
  await act(async () => root.unmount());
});
