/*
 * Starts the app through startApp, moves fake time on until the first card is drawn, then checks
 * what reached the recorded native calls and the props of the screens. Some expectations depend on
 * Platform.OS, so the same test holds for both phones.
 */
import { act } from 'react';
import { Platform } from 'react-native';
import { themeColorState } from '@/core/shared/appAtoms';
import { store } from '@/core/store';
import { calls } from './nativeSide';
import { startApp } from './startApp';

const isCalled = (name: string) => calls.some(([called]) => called === name);

it('starts with the phone’s SDKs, and shows the first card', async () => {
  const { root, texts, pass } = await startApp();
  // Ends as soon as the text is there, and after ten fake seconds at the latest; the expectation
  // below then fails with the texts that were drawn.
  for (let second = 0; second < 10 && !texts().includes('Select Language'); second += 1) await pass(1000);

  expect(texts()).toEqual(expect.arrayContaining(['Select Language', 'Continue']));
  expect(isCalled('RNFBAuthModule.signInAnonymously')).toBe(true);
  expect(isCalled('RNAppsFlyer.initSdkWithPromise')).toBe(true);
  expect(isCalled('FBSettings.initializeSDK')).toBe(Platform.OS === 'android');
  expect(isCalled('NotifeeApiModule.createChannel')).toBe(Platform.OS === 'android');
  const ofDatabase = calls.map(([name]) => name).filter((name) => name.startsWith('RNFBDatabase'));
  // The order counts here: persistence has to be set before any other call to the database module.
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
  expect(styles()).toEqual([Platform.OS === 'ios' ? 'dark' : undefined]);
  // Changed while the app is mounted, so the screens have to follow the theme without a new start.
  await act(async () => store.set(themeColorState, 'dark'));
  expect(styles()).toEqual([Platform.OS === 'ios' ? 'light' : undefined]);
  await act(async () => root.unmount());
});
