/*
 * Draws the two device components and checks what they do to the orientation lock and to the
 * stored insets. The first test is one long sequence: each step builds on the layout, the
 * auto-rotate setting and the orientation that the steps before it left behind, so its lines can't
 * be reordered. The second redraws one component with changing insets.
 */
import { act, render } from '@testing-library/react';
import { Dimensions } from 'react-native';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { isAdminLocalState, isTableModeOnPhoneState } from '@/core/admin/switches';
import { configSync } from '@/core/remoteConfig/state';
import { appReadyState } from '@/core/shared/appAtoms';
import { orientationState, safeAreaState, tabBarInsetsState } from '@/core/shared/layout';
import { userDefault, userState } from '@/core/shared/userState';
import { store } from '@/core/store';
import { emitAppState } from '@/platform/appState';
import { orientation } from '@/platform/orientation';
import { DeviceProvider } from './DeviceProvider';
import { SafeAreaInsetsInit } from './SafeAreaInsetsInit';

afterEach(() => {
  jest.restoreAllMocks();
  store.set(userState, userDefault);
});

test('the lock follows the layout, the return to the app and, until it is ready, the auto-rotate setting', async () => {
  store.set(userState, { public: {}, roles: ['admin'] });
  store.set(isAdminLocalState, true);
  store.set(configSync, true);
  let isAutoRotate = true;
  // Reads the variable at each call, so changing `isAutoRotate` later changes the device's answer
  // from then on.
  jest.spyOn(orientation, 'getAutoRotateState').mockImplementation((tell) => tell(isAutoRotate));
  const listen = jest.spyOn(Dimensions, 'addEventListener');
  const unlock = jest.spyOn(orientation, 'unlockAllOrientations');
  const lock = jest.spyOn(orientation, 'lockToPortrait');
  /** How often the device was unlocked and locked by an action. */
  const after = async (action: () => void) => {
    // The counts start at zero for each action, so every pair below stands for that action alone.
    unlock.mockClear();
    lock.mockClear();
    await act(async () => action());
    return [unlock.mock.calls.length, lock.mock.calls.length];
  };

  const draw = () => void render(<DeviceProvider>{null}</DeviceProvider>);
  expect(await after(draw)).toEqual([0, 1]);
  // The layout now counts as a tablet's and auto-rotate is on, so the lock is lifted.
  expect(await after(() => store.set(isTableModeOnPhoneState, true))).toEqual([1, 0]);
  expect(store.get(tabBarInsetsState)).toMatchObject({ tabBarHeight: 56, tabBarBottom: 0 });

  isAutoRotate = false;
  // Going to the background changes nothing; only the return asks for the setting again and finds
  // it off.
  expect(await after(() => emitAppState('background'))).toEqual([0, 0]);
  expect(await after(() => emitAppState('active'))).toEqual([0, 1]);

  const turn = (width: number, height: number) => {
    const screen = { width, height, scale: 1, fontScale: 1 };
    // Calls the listeners that were really registered on `Dimensions`, as a turn of the device
    // would.
    for (const [, listener] of listen.mock.calls) listener({ screen, window: screen });
  };
  // The hook has no earlier setting to compare with, so the first turn locks even though the
  // setting is off already.
  expect(await after(() => turn(800, 400))).toEqual([0, 1]);
  expect(store.get(orientationState)).toBe('landscape');
  // The setting is still off, as at the last turn, so this one leaves the lock alone.
  expect(await after(() => turn(400, 800))).toEqual([0, 0]);
  store.set(appReadyState, true);
  isAutoRotate = true;
  // The setting did change this time, but once the app is ready a turn no longer touches the lock.
  expect(await after(() => turn(800, 400))).toEqual([0, 0]);
});

test('an Android phone keeps its least insets, and the same ones again disturb nobody', () => {
  const draw = (top: number, bottom: number) => (
    <SafeAreaInsetsContext.Provider value={{ top, right: 0, bottom, left: 0 }}>
      <SafeAreaInsetsInit />
    </SafeAreaInsetsContext.Provider>
  );
  const { rerender } = render(draw(0, 0));
  const first = store.get(safeAreaState);
  expect(first).toEqual({ top: 14, right: 0, bottom: 8, left: 0 });
  expect(store.get(tabBarInsetsState)).toMatchObject({ tabBarHeight: 64, tabBarOffset: 64 });
  // 5 and 3 are both below the least values of 14 and 8, so the result is the same and the very
  // same object must still be stored.
  rerender(draw(5, 3));
  expect(store.get(safeAreaState)).toBe(first);
  rerender(draw(30, 20));
  expect(store.get(safeAreaState)).toEqual({ top: 30, right: 0, bottom: 20, left: 0 });
});
