import type { SafeAreaInsets, TabBarInsets } from '@/core/shared/layout';

export const LOGO_BLOCK_HEIGHT = 72;
export const GAP_BELOW_LOGO = 12;
export const TITLES_HEIGHT = 34;
export const GAP = 12;

const SEARCH_HEIGHT = 64;
const PILLS_HEIGHT = 60;
const LIST_END_GAP = 8;

export type HeaderListParams = {
  key: string;
  /** The titles area also holds the division pills. */
  isBoxersScreen?: boolean;
  hideSearchBar?: boolean;
};

export type HeaderListLayout = {
  logoHeight: number;
  gapBelowLogo: number;
  logoBlockHeight: number;
  bannerHeight: number;
  bannerBand: number;
  searchHeight: number;
  titlesPadTop: number;
  titlesHeight: number;
  /** How far the search area and the titles slide up as the list scrolls down. */
  hideHeight: number;
  /** Below the top inset. */
  fullHeight: number;
  progressViewOffset: number;
  /** From the top inset down to the top of the lists. */
  processingBottom: number;
  section: {
    /** Top padding of every list under the header. */
    paddingTop: number;
    /** Where the results panel rests below the top inset. */
    searchTop: number;
    /** Space after the end of a list, so that its last rows scroll clear of header and tab bar. */
    offset: number;
    searchOffset: number;
  };
};

type Surroundings = {
  bannerHeight: number;
  isTablet: boolean;
  insets: Pick<SafeAreaInsets, 'top' | 'bottom'>;
  tabBar: Pick<TabBarInsets, 'tabBarHeight' | 'tabBarOffsetWithoutBannerHeight'>;
};

export function getHeaderListLayout(
  { isBoxersScreen = false, hideSearchBar = false }: Omit<HeaderListParams, 'key'>,
  { bannerHeight, isTablet, insets, tabBar }: Surroundings,
): HeaderListLayout {
  const bannerBand = Math.max(0, bannerHeight);
  const searchHeight = hideSearchBar ? 0 : SEARCH_HEIGHT;
  const titlesPadTop = hideSearchBar && bannerBand > 0 ? GAP : 0;
  const titlesHeight = titlesPadTop + TITLES_HEIGHT + (isBoxersScreen ? PILLS_HEIGHT : GAP);
  const hideHeight = searchHeight + titlesHeight;
  const fullHeight = LOGO_BLOCK_HEIGHT + hideHeight + bannerBand;
  const paddingTop = fullHeight + insets.top + GAP;

  return {
    logoHeight: LOGO_BLOCK_HEIGHT - GAP_BELOW_LOGO,
    gapBelowLogo: GAP_BELOW_LOGO,
    logoBlockHeight: LOGO_BLOCK_HEIGHT,
    bannerHeight,
    bannerBand,
    searchHeight,
    titlesPadTop,
    titlesHeight,
    hideHeight,
    fullHeight,
    progressViewOffset: paddingTop,
    processingBottom: paddingTop - insets.top,
    section: {
      paddingTop,
      searchTop: searchHeight,
      offset: paddingTop + LIST_END_GAP + (isTablet ? tabBar.tabBarOffsetWithoutBannerHeight : 0),
      searchOffset: isTablet ? tabBar.tabBarHeight + LIST_END_GAP + insets.bottom : 0,
    },
  };
}
