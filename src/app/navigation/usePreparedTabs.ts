import type { BottomTabBarProps } from '@react-navigation/bottom-tabs';
import { useQueryClient } from '@tanstack/react-query';
import { useEffect } from 'react';
import type { BottomRoutes } from '@/core/shared/routes';
import { timeout } from '@/core/utils';
import { features } from '../features';

/** Between two tabs, so that a touch comes in. */
const PAUSE = 500;
const ORDER: readonly (keyof BottomRoutes)[] = ['FightsNavigator', 'BoxersNavigator', 'NewsList', 'Chat', 'Menu'];

/** Draws the tabs that nobody has opened yet one after the other, once the first one is there. */
export function usePreparedTabs(navigation: BottomTabBarProps['navigation']): void {
  const queries = useQueryClient();
  useEffect(() => {
    let isGone = false;
    const prepare = async () => {
      await timeout(PAUSE);
      // Whoever opens the tab asks again, and sees what went wrong.
      void Promise.allSettled(features.map(({ prefetch }) => prefetch?.(queries)));
      for (const name of ORDER) {
        if (isGone) return;
        navigation.preload(name);
        await timeout(PAUSE);
      }
    };
    void prepare();
    return () => {
      isGone = true;
    };
  }, [navigation, queries]);
}
