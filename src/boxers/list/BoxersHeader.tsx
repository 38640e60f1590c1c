/*
 * Switches between the rankings and the list of everybody, and keeps the header in step with the
 * list shown. A press on a title runs onChange, which writes the shared atoms for type, pill and
 * search and then moves the bottom navigator to the matching screen. BoxersHeader reads the scroll
 * offsets from the header's animation context, so it belongs inside BoxersHeaderAnimation.
 */
import { useAtom, useAtomValue, useSetAtom } from 'jotai';
import { memo, useMemo, type ReactNode } from 'react';
import {
  HeaderList,
  headerListSearchLayoutDisplayed,
  headerListSearchSelector,
  HeaderListProvider,
  useHeaderListAnimationContext,
} from '@/components/HeaderList';
import { analytics } from '@/core/analytics';
import { useAppNavigation, useBottomNavigation } from '@/core/shared/navigation';
import { useTranslate } from '@/core/shared/text';
import { activeDivisionAliasState, boxersTypeState, type BoxersType } from '../state';

/**
 * The order must match the titles given to HeaderList, as the pressed index is looked up here and
 * the checked one is found here.
 */
const TYPES: BoxersType[] = ['p4p', 'all'];

/** Ties the boxers lists to their header. Only everybody can be searched. */
export function BoxersHeaderAnimation({ children }: { children: ReactNode }) {
  const type = useAtomValue(boxersTypeState);
  const layoutParams = useMemo(() => ({ isBoxersScreen: true, hideSearchBar: type === 'p4p' }), [type]);
  return (
    <HeaderListProvider id="boxers" contentOffsetYType={type} layoutParams={layoutParams}>
      {children}
    </HeaderListProvider>
  );
}

export const useBoxersHeaderAnimation = useHeaderListAnimationContext;

export const BoxersHeader = memo(function BoxersHeader() {
  const [type, setType] = useAtom(boxersTypeState);
  const setAlias = useSetAtom(activeDivisionAliasState);
  const setSearch = useSetAtom(headerListSearchSelector('boxers'));
  const setSearchDisplayed = useSetAtom(headerListSearchLayoutDisplayed('boxers'));
  const { getContentOffsetY } = useBoxersHeaderAnimation();
  const app = useAppNavigation();
  const tabs = useBottomNavigation();
  const t = useTranslate();

  const onChange = (index: number) => {
    // An index outside TYPES falls back to the rankings.
    const next = TYPES[index] ?? 'p4p';
    analytics.log('boxers_tab_tap', { type: next });
    // The whole header shows above the other list.
    getContentOffsetY(next).set(0);
    // Both lists read the same pill. Without this, a division picked in the rankings would also
    // narrow the list of everybody.
    setAlias('all');
    setType(next);
    if (next === 'p4p') {
      // The rankings hide their search bar, so a text left in it could no longer be seen there.
      setSearch({ text: '', focus: false, filter: false });
      setSearchDisplayed(false);
    }
    tabs.navigate('BoxersNavigator', { screen: next === 'p4p' ? 'P4PBoxers' : 'AllBoxers' });
  };

  const onOpenFilters = () => {
    analytics.log('boxers_filter_open', { type });
    app.navigate('BoxersFilters');
  };

  return (
    <HeaderList
      logoTitle={t('boxers.title')}
      titles={[t('boxers.titles.topTen'), t('boxers.titles.all')]}
      checked={TYPES.indexOf(type)}
      onChange={onChange}
      searchPlaceholder={t('boxers.search.placeholder')}
      onOpenFilters={onOpenFilters}
      onResetFilters={() => setSearch({ filter: false })}
      unitId="boxers"
      isBoxersScreen
      type={type}
    />
  );
});
