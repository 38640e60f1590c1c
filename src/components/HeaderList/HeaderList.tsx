import { useAtomValue } from 'jotai';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { AdPlacementKey } from '@/core/shared/adContext';
import { safeAreaState } from '@/core/shared/layout';
import { useHeaderListAnimationContext } from './context';
import { HeaderBanner } from './HeaderBanner';
import { HeaderSearch } from './HeaderSearch';
import { HeaderTitles } from './HeaderTitles';
import { LogoWithName } from './LogoWithName';
import { headerListSearchActiveSelector, headerListState } from './state';
import { useHeaderBackground } from './useHeaderBackground';

export type HeaderListProps = {
  logoTitle: string;
  titles: readonly string[];
  /** Index of the selected title. */
  checked: number;
  onChange: (index: number) => void;
  searchPlaceholder: string;
  /** Without it there is no filter button. */
  onOpenFilters?: () => void;
  /** Takes back the filter that the tab has in use. */
  onResetFilters?: () => void;
  /** The placement of the header's ad. */
  unitId: AdPlacementKey;
  /** The titles area holds the division pills too, and the search bar has no filter button. */
  isBoxersScreen?: boolean;
  /** The list type that the division pills are given. */
  type?: string | null;
};

/** The collapsing header that a tab draws over its lists, inside a `HeaderListProvider`. */
export const HeaderList = memo(function HeaderList({
  logoTitle,
  titles,
  checked,
  onChange,
  searchPlaceholder,
  onOpenFilters,
  onResetFilters,
  unitId,
  isBoxersScreen = false,
  type = null,
}: HeaderListProps) {
  const { id, listStateParams } = useHeaderListAnimationContext();
  const { searchHeight, logoBlockHeight, bannerBand } = useAtomValue(headerListState(listStateParams));
  const { top } = useAtomValue(safeAreaState);
  const isSearching = useAtomValue(headerListSearchActiveSelector(id));
  const filled = { backgroundColor: useHeaderBackground() };
  const pointerEvents = isSearching ? 'none' : 'auto';

  return (
    <>
      <View style={[styles.layer, styles.statusBar, filled, { height: top }]} />
      <View style={[styles.layer, styles.searchBackdrop, filled, { top, height: Math.max(searchHeight, top) }]} />
      <LogoWithName logoTitle={logoTitle} pointerEvents={pointerEvents} style={filled} />
      {searchHeight > 0 ? (
        <HeaderSearch
          searchPlaceholder={searchPlaceholder}
          onOpenFilters={onOpenFilters}
          onResetFilters={onResetFilters}
          isBoxersScreen={isBoxersScreen}
        />
      ) : null}
      <HeaderTitles
        titles={titles}
        checked={checked}
        onChange={onChange}
        isBoxersScreen={isBoxersScreen}
        type={type}
        pointerEvents={pointerEvents}
      />
      <HeaderBanner unitId={unitId} pointerEvents={pointerEvents} style={filled} />
      <View style={[styles.layer, filled, { height: top + logoBlockHeight + bannerBand, pointerEvents }]} />
    </>
  );
});

const styles = StyleSheet.create({
  layer: { position: 'absolute', top: 0, left: 0, width: '100%', zIndex: 0 },
  statusBar: { zIndex: 120 },
  searchBackdrop: { zIndex: 1 },
});
