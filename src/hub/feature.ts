import type { Feature } from '@/components/screens/feature';
import { lazyScreen } from '@/components/screens/lazyScreen';
import { Home } from './home/Home';
import { Menu } from './menu/Menu';

export type HubScreens = { Settings: undefined };
export type HubTabs = { Home: undefined; Menu: undefined };

export const hub: Feature<HubScreens, HubTabs> = {
  routes: { Settings: { screen: lazyScreen(async () => (await import('./settings/Settings')).Settings) } },
  tabs: { Home, Menu },
};
