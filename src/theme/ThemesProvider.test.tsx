/*
 * Checks how the stored choice and the system's scheme become a theme, when styles are built and
 * how the system bars follow. `start` sets the scheme and the choice and renders a `Probe`, which
 * records what it gets at each render for the tests to read. The store is shared by all tests
 * here, so the choice has to be set before rendering.
 */
import { act, render } from '@testing-library/react';
import { RESET } from 'jotai/utils';
import { Appearance } from 'react-native';

import { persistedStore } from '@/core/persisted';
import { themeColorState } from '@/core/shared/appAtoms';
import { languageAtom } from '@/core/shared/language';
import { store } from '@/core/store';
import { SystemNavigation } from '@/core/utils/systemNavigation';
import { emitAppState } from '@/platform/appState';

import { useTheme, type ThemesContextValue } from './context';
import { createThemeStyles, useThemeStyles } from './styles';
import { ThemesProvider } from './ThemesProvider';
import type { ThemeColor } from './types';

const systemScheme = jest.spyOn(Appearance, 'getColorScheme');

const build = jest.fn();
/**
 * The factory reports each run, so that a fresh build can be told from a table that was kept.
 */
const themeStyles = createThemeStyles((theme, texts, textKey) => {
  build(theme.id, textKey);
  return { color: theme.color, size: texts.h3.fontSize };
});

let contexts: ThemesContextValue[] = [];
let tables: unknown[] = [];
const last = () => contexts.at(-1)!;

/**
 * Recording during render also catches a theme that is drawn only in the first pass, which a look
 * at the final state would miss.
 */
function Probe() {
  contexts.push(useTheme());
  tables.push(useThemeStyles(themeStyles));
  return null;
}

/**
 * `stored` is a plain string so that names which are no themes can be put in. `contexts` is
 * emptied here; of `tables` only the latest entry is read.
 */
const start = (stored: string, scheme: 'light' | 'dark' | null = 'light') => {
  systemScheme.mockReturnValue(scheme as 'light');
  contexts = [];
  store.set(themeColorState, stored as ThemeColor);
  return render(
    <ThemesProvider>
      <Probe />
    </ThemesProvider>,
  );
};

// 'auto' follows the system, with null counting as light, while a named theme ignores it: 'pink'
// on a dark system stays 'pink' and not `dark`. 'red' names no theme and becomes 'light'.
it.each([
  ['auto', 'dark', 'dark', true],
  ['auto', null, 'light', false],
  ['dark', 'light', 'dark', true],
  ['pink', 'dark', 'pink', false],
  ['gold', 'light', 'gold', false],
  ['red', 'dark', 'light', false],
  ['', 'light', 'light', false],
] as const)('draws the choice %j on a %s system with %s', (stored, scheme, id, dark) => {
  start(stored, scheme);
  // Compares every recorded render, so a wrong theme before the repair would fail as well.
  expect(contexts.map(({ theme }) => theme.id)).toEqual(contexts.map(() => id));
  // The first render comes before the layout effect that checks the choice, so the flag is still
  // false there.
  expect(contexts[0]!.isSyncTheme).toBe(false);
  expect(last()).toMatchObject({ isSyncTheme: true, dark });
  expect(store.get(themeColorState)).toBe(stored === 'red' || stored === '' ? 'light' : stored);
});

it('stores nothing for who never chose', () => {
  // `RESET` takes the choice out of storage. Rendering alone must not write one back.
  store.set(themeColorState, RESET);
  render(<ThemesProvider>{null}</ThemesProvider>);
  expect(persistedStore.contains('theme')).toBe(false);
});

it('switches at once and builds no style twice', () => {
  start('light');
  act(() => last().switchTheme('green'));
  const green = tables.at(-1);
  // The language goes there and back, then the theme does, so the last table is one that was asked
  // for before.
  act(() => store.set(languageAtom, 'ja'));
  act(() => store.set(languageAtom, 'en'));
  act(() => last().switchTheme('blue'));
  act(() => last().switchTheme('green'));
  expect(last().theme.id).toBe('green');
  // `toBe` wants the very same object, not an equal one.
  expect(tables.at(-1)).toBe(green);
  // Each call becomes a text such as 'green,ja'. If the set is as large as the list, no pair of
  // theme and text key was built twice.
  const built = build.mock.calls.map(String);
  expect(built).toContain('green,ja');
  expect(new Set(built).size).toBe(built.length);
});

// Here the wrong name comes through `switchTheme` instead of storage; the changed choice makes the
// provider's check run again.
it('repairs a switch to something else than a theme', () => {
  start('dark');
  act(() => last().switchTheme('red' as ThemeColor));
  expect(last()).toMatchObject({ themeColor: 'light', theme: { id: 'light' } });
});

it('keeps the system bars in step, also after a return to the app', () => {
  const { unmount } = start('dark');
  // The mode is the opposite of the theme's brightness: 'light' on a dark theme, 'dark' on a light
  // one.
  expect(SystemNavigation.mode).toBe('light');
  act(() => last().switchTheme('light'));
  expect(SystemNavigation.mode).toBe('dark');
  // A dark one, too, though it isn't "dark".
  act(() => last().switchTheme('pink'));
  expect(SystemNavigation.mode).toBe('light');
  act(() => last().switchTheme('light'));
  // Set wrong by hand, to see that the return from the background puts it right.
  SystemNavigation.mode = 'light';
  emitAppState('background');
  emitAppState('active');
  expect(SystemNavigation.mode).toBe('dark');
  unmount();
  // After unmounting, the same steps must leave the mode alone, or a listener would have stayed
  // behind.
  SystemNavigation.mode = 'light';
  emitAppState('background');
  emitAppState('active');
  expect(SystemNavigation.mode).toBe('light');
});
