import type { Feature } from '@/components/screens/feature';
import { plainScreen, plainTab } from '@/components/screens/plainScreen';
import { Menu } from './Menu';

export type HubScreens = { Settings: undefined };
export type HubTabs = { Home: undefined; Menu: undefined };

export const hub: Feature<HubScreens, HubTabs> = {
  routes: { Settings: { screen: plainScreen('settings.title') } },
  tabs: { Home: plainTab('tabs.home'), Menu },
};
