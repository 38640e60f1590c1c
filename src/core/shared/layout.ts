import { atom } from 'jotai';
import { Dimensions } from 'react-native';
import { device } from '@/platform/device';
import { adminKeySelector } from '../admin/flags';

export type Orientation = 'landscape' | 'portrait';
export type SafeAreaInsets = { top: number; right: number; bottom: number; left: number };

export type TabBarInsets = {
  tabBarItemHeight: number;
  tabBarHeight: number;
  tabBarBottom: number;
  tabBarOffset: number;
  tabBarOffsetWithoutBannerHeight: number;
};

/** The widest a tab may be in the floating bar. */
export const MAX_WIDTH_TAB_ITEM = 100;
export const TAB_ITEM_HEIGHT = 56;

export const getTablet = (): boolean => device.isTV() || device.isTablet();

export const getOrientation = (size: { width: number; height: number } = Dimensions.get('screen')): Orientation =>
  size.width > size.height ? 'landscape' : 'portrait';

/** An administrator in admin mode chooses the layout; the device decides for everybody else. */
export const isTabletState = atom((get) =>
  get(adminKeySelector('isAdmin')) ? get(adminKeySelector('isTableModeOnPhone')) : getTablet(),
);

export const orientationState = atom<Orientation>(getOrientation());

export const safeAreaState = atom<SafeAreaInsets>({ top: 0, right: 0, bottom: 0, left: 0 });

const safeAreaBottomState = atom((get) => get(safeAreaState).bottom);

/** The space that the tab bar takes: docked on phones, floating over the screens on tablets. */
export const tabBarInsetsState = atom<TabBarInsets>((get) => {
  const isTablet = get(isTabletState);
  const bottom = get(safeAreaBottomState);
  const tabBarHeight = isTablet ? TAB_ITEM_HEIGHT : TAB_ITEM_HEIGHT + bottom;
  const tabBarBottom = isTablet ? bottom : 0;
  const tabBarOffset = tabBarHeight + tabBarBottom;
  return {
    tabBarItemHeight: TAB_ITEM_HEIGHT,
    tabBarHeight,
    tabBarBottom,
    tabBarOffset,
    tabBarOffsetWithoutBannerHeight: tabBarOffset,
  };
});
