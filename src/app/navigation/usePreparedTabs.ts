import type { BottomTabBarProps } from '@react-navigation/bottom-tabs';
import { useEffect } from 'react';
import { useLatest } from '@/core/hooks';
import { timeout } from '@/core/utils';
import type { Tab } from './tabs';

/** Between two tabs, so that a touch comes in. */
const PAUSE = 500;

/** Draws the tabs that nobody has opened yet one after the other, once the first one is there. */
export function usePreparedTabs(navigation: BottomTabBarProps['navigation'], tabs: readonly Tab[]): void {
  const latest = useLatest({ tabs });
  useEffect(() => {
    let isGone = false;
    const prepare = async () => {
      for (const { route: name } of latest.tabs.slice(1)) {
        await timeout(PAUSE);
        if (isGone) return;
        // One that a link has opened meanwhile still needs what the link told.
        navigation.preload(name, navigation.getState().routes.find((route) => route.name === name)?.params);
      }
    };
    void prepare();
    return () => {
      isGone = true;
    };
  }, [latest, navigation]);
}
