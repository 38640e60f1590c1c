import type { BottomTabBarProps } from '@react-navigation/bottom-tabs';
import { useEffect } from 'react';
import type { BottomRoutes } from '@/core/shared/routes';
import { timeout } from '@/core/utils';

/** Between two tabs, so that a touch comes in. */
const PAUSE = 700;
const ORDER: readonly (keyof BottomRoutes)[] = ['FightsNavigator', 'BoxersNavigator', 'NewsList', 'Chat', 'Menu'];

/** Draws the tabs that nobody has opened yet one after the other, once the first one is there. */
export function usePreparedTabs(navigation: BottomTabBarProps['navigation']): void {
  useEffect(() => {
    let isGone = false;
    const prepare = async () => {
      for (const name of ORDER) {
        await timeout(PAUSE);
        if (isGone) return;
        navigation.preload(name);
      }
    };
    void prepare();
    return () => {
      isGone = true;
    };
  }, [navigation]);
}
