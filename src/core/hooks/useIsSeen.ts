import { NavigationContext } from '@react-navigation/native';
import { useCallback, useContext, useSyncExternalStore } from 'react';
import { appState } from '@/platform/appState';

/** Tells at any moment whether somebody can look at the caller, for what is tried again by itself. */
export function useSight(): () => boolean {
  const screen = useContext(NavigationContext);
  return useCallback(() => appState.current === 'active' && screen?.isFocused() !== false, [screen]);
}

/**
 * Whether somebody can look at the caller: its screen is on top, and the app in front. What runs, moves or asks by
 * itself does so only then.
 */
export function useIsSeen(): boolean {
  // Outside of all screens nothing covers it.
  const screen = useContext(NavigationContext);
  const subscribe = useCallback(
    (onChange: () => void) => {
      const app = appState.subscribe(onChange);
      const ends = [screen?.addListener('focus', onChange), screen?.addListener('blur', onChange)];
      return () => {
        app.remove();
        for (const end of ends) end?.();
      };
    },
    [screen],
  );
  return useSyncExternalStore(subscribe, useSight());
}
