/*
 * Checks the hooks that tie a screen to what lies outside it: the back button, the keyboard,
 * picture sizes, jotai atoms and section lists. The cases emit a platform event, write to the
 * store or rerender with other props, and then read what the hook returns. Remote pictures are
 * measured by a spy, which also counts the measurements. No provider is rendered, so a write to
 * `store` reaches the hooks only because they read that same store.
 */
import { act, renderHook, waitFor } from '@testing-library/react';
import { atom } from 'jotai';
import { backHandler } from '@/platform/backHandler';
import * as imageSize from '@/platform/imageSize';
import { emitKeyboard, type KeyboardEventName, keyboard } from '@/platform/keyboard';
import { useProcessing, useProcessingRun } from '../processing';
import { store } from '../store';
import { useAspectRatio } from './useAspectRatio';
import { useAspectRatioURL } from './useAspectRatioURL';
import { useBackHandler } from './useBackHandler';
import { useGoBack } from './useGoBack';
import { useKeyboard } from './useKeyboard';
import { useLoadableValue } from './useLoadableValue';
import { useSectionViewableLastItem } from './useSectionViewableLastItem';

/**
 * The `mock` prefix lets the hoisted `jest.mock` factory name this variable; it is read only when
 * `useNavigation` is called, after it has been set.
 */
const mockNavigation = { canGoBack: jest.fn(() => true), goBack: jest.fn() };
jest.mock('@react-navigation/native', () => ({ useNavigation: () => mockNavigation }));

afterEach(() => {
  jest.restoreAllMocks();
});

describe('the back button', () => {
  it('asks the newest handler first, and stops at the one that takes it', () => {
    const calls: string[] = [];
    let isOpen = true;
    const below = renderHook(() => useBackHandler(() => void calls.push('below')));
    // The comma notes the call and then answers with `isOpen`, so one handler first takes the
    // press and later lets it through.
    renderHook(() => useBackHandler(() => (calls.push('above'), isOpen)));
    expect(backHandler.press()).toBe(true);
    isOpen = false;
    // Drawing the older hook again must not make it the newest: its subscription stays, so 'above'
    // is still asked first.
    below.rerender();
    expect(backHandler.press()).toBe(false);
    expect(calls).toEqual(['above', 'above', 'below']);
  });

  it('leaves the screen unless it is busy or the first one', () => {
    const { result } = renderHook(() => {
      useGoBack();
      return useProcessingRun();
    });
    const busy = [result.current.run('Language'), result.current.run('Language')];
    const tasks = renderHook(() => useProcessing());
    expect(tasks.result.current).toHaveLength(2);
    tasks.unmount();
    busy[0]?.stop();
    // Stopping the same run twice must count once, or the second run would no longer hold the
    // screen on the next press.
    busy[0]?.stop();
    expect(backHandler.press()).toBe(false);
    busy[1]?.stop();
    expect(backHandler.press()).toBe(true);
    expect(mockNavigation.goBack).toHaveBeenCalledTimes(1);
    mockNavigation.canGoBack.mockReturnValue(false);
    expect(backHandler.press()).toBe(false);
  });
});

it('hears the keyboard come and go', () => {
  const names: KeyboardEventName[] = [];
  keyboard.addListener('keyboardDidShow', () => names.push('keyboardDidShow'));
  keyboard.addListener('keyboardDidHide', () => names.push('keyboardDidHide'));
  const { result } = renderHook(() => useKeyboard());
  emitKeyboard({ screenX: 0, screenY: 500, width: 390, height: 300 });
  expect([result.current.keyboardShow.get(), result.current.keyboardHeight.get()]).toEqual([true, 300]);
  expect(result.current.keyboardStartCoordinates.get()?.screenY).toBe(500);
  emitKeyboard();
  // Hiding what is already hidden stays silent: `names` ends with a single 'keyboardDidHide'.
  emitKeyboard();
  expect([result.current.keyboardShow.get(), result.current.keyboardHeight.get()]).toEqual([false, 0]);
  expect(names).toEqual(['keyboardDidShow', 'keyboardDidHide']);
});

it('knows the ratio of local pictures', () => {
  const ratio = (source: unknown) => renderHook(() => useAspectRatio(source)).result.current;
  expect([ratio({ uri: '/a.png', width: 300, height: 200 }), ratio('nothing'), ratio(undefined)]).toEqual([1.5, 1, 1]);
});

it('measures a picture again when its address changes', async () => {
  // Ratios by address: wide gives 400 / 100 = 4, square 100 / 100 = 1, and broken rejects.
  const measure = jest.spyOn(imageSize, 'measureImage').mockImplementation(async (url) => {
    if (url.includes('broken')) throw new Error('No picture');
    return { width: url.includes('wide') ? 400 : 100, height: 100 };
  });
  const { result, rerender } = renderHook(({ url }) => useAspectRatioURL(url), {
    initialProps: { url: 'https://a.example/wide' as string | undefined },
  });
  expect(result.current).toBe(1.25);
  await waitFor(() => expect(result.current).toBe(4));
  rerender({ url: 'https://a.example/square' });
  expect(result.current).toBe(1.25);
  await waitFor(() => expect(result.current).toBe(1));
  rerender({ url: 'https://a.example/wide' });
  // The state still holds the square picture, so this 4 comes from the cache, in the same drawing
  // and without the 1.25 between.
  expect(result.current).toBe(4);
  rerender({ url: 'https://a.example/broken' });
  // Lets the rejected measurement settle; the hook swallows it and stays at the unknown ratio.
  await act(async () => {});
  expect(result.current).toBe(1.25);
  rerender({ url: undefined });
  expect(result.current).toBe(1.25);
  // Wide, square and broken once each: neither the return to wide nor the missing address measures
  // anything.
  expect(measure).toHaveBeenCalledTimes(3);
});

it('reads states that are still loading, or failed', async () => {
  const version = atom(1);
  const loading = atom(async (get) => `name ${get(version)}`);
  const failing = atom(() => Promise.reject(new Error('No')));
  const { result } = renderHook(() => [useLoadableValue(loading, null), useLoadableValue(failing, 'none')]);
  expect(result.current[0]).toEqual({ contents: null, hasValue: false });
  await waitFor(() => expect(result.current[0]).toEqual({ contents: 'name 1', hasValue: true }));
  expect(result.current[1]).toEqual({ contents: 'none', hasValue: false });
  act(() => store.set(version, 2));
  // While the new name loads the old one stays, rather than falling back to the default `null`.
  expect(result.current[0]?.contents).toBe('name 1');
  await waitFor(() => expect(result.current[0]?.contents).toBe('name 2'));
  expect(renderHook(() => useLoadableValue(version, null)).result.current).toEqual({ contents: 2, hasValue: true });
});

it('sees the last item of the last section', () => {
  const first = { id: 'today', data: [1, 2] };
  const { result, rerender } = renderHook((props) => useSectionViewableLastItem(props), {
    initialProps: { sections: [first] },
  });
  // Index 1 is the last of the two items in the only section.
  act(() => result.current.onViewableItemsChanged({ viewableItems: [{ index: 1, section: first }] }));
  expect(result.current.lastElementVisible).toBe(true);
  // A further section makes another item the last, so the answer changes without a new report from
  // the list.
  rerender({ sections: [first, { id: 'later', data: [3] }] });
  expect(result.current.lastElementVisible).toBe(false);
});
