import { useAtom, useAtomValue } from 'jotai';
import { useCallback, useLayoutEffect, useMemo, useState, type ReactNode } from 'react';
import { useColorScheme } from 'react-native';

import { themeColorState } from '@/core/shared/appAtoms';
import { languageAtom } from '@/core/shared/language';

import { TextKeyContext, ThemesContext } from './context';
import { isThemeColor } from './themes';
import type { ThemeColor } from './types';
import { useThemeSelect } from './useThemeSelect';

export function ThemesProvider({ children }: { children: ReactNode }) {
  const [themeColor, setThemeColor] = useAtom(themeColorState);
  const [isSyncTheme, setSyncTheme] = useState(false);
  const systemScheme = useColorScheme();
  const isDark = themeColor === 'dark' || (themeColor === 'auto' && systemScheme === 'dark');
  const selection = useThemeSelect({ color: themeColor, isDark });

  const switchTheme = useCallback(
    (choice: ThemeColor) => {
      setThemeColor(choice);
      setSyncTheme(true);
    },
    [setThemeColor],
  );

  // A stored choice that names no theme is repaired before the first frame. Any other stays as it is:
  // a device that never chose takes the account's theme.
  useLayoutEffect(() => {
    // oxlint-disable-next-line react/set-state-in-effect -- the second pass comes before anything is painted
    if (isThemeColor(themeColor)) setSyncTheme(true);
    else switchTheme('light');
  }, [themeColor, switchTheme]);

  const value = useMemo(
    () => ({ isSyncTheme, themeColor, switchTheme, ...selection }),
    [isSyncTheme, themeColor, switchTheme, selection],
  );

  return (
    <ThemesContext.Provider value={value}>
      <TextKeyContext.Provider value={useAtomValue(languageAtom)}>{children}</TextKeyContext.Provider>
    </ThemesContext.Provider>
  );
}
