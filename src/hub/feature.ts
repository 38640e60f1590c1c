/*
 * Describes a settings route and two tabs as one `Feature` object. Settings comes through a
 * dynamic import when its loader runs, while Home and Menu are imported together with this module.
 */
import type { Feature } from '@/components/screens/feature';
import { lazyScreen } from '@/components/screens/lazyScreen';
import { icons } from '@/theme/icons';
import { Home } from './home/Home';
import { Menu } from './menu/Menu';

/**
 * `undefined` says that a screen takes no parameters.
 */
type HubScreens = { Settings: undefined };
type HubTabs = { Home: undefined; Menu: undefined };

export const hub: Feature<HubScreens, HubTabs> = {
  routes: {
    Settings: {
      path: 'settings',
      isWebPage: false,
      screen: lazyScreen(async () => (await import('./settings/Settings')).Settings),
    },
  },
  tabs: {
    Home: { screen: Home, name: 'home', order: 10, Icon: icons.Home, path: 'home' },
    Menu: {
      screen: Menu,
      name: 'menu',
      order: 60,
      Icon: icons.Menu,
      FocusedIcon: icons.MenuOn,
      sizeIcon: 22,
      path: 'menu',
    },
  },
};
