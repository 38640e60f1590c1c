/*
 * Sets up the two boxers lists for SearchableLists, which gets the routes, titles, filter handlers
 * and the atom that holds the chosen type. Each route draws the same Boxers component with a fixed
 * type. The pill and the search live in shared atoms, which this component only writes.
 */
import { useSetAtom } from 'jotai';
import { headerListSearchSelector } from '@/components/HeaderList';
import { SearchableLists } from '@/components/SearchableLists';
import { analytics } from '@/core/analytics';
import { useAppNavigation } from '@/core/shared/navigation';
import { useTranslate } from '@/core/shared/text';
import { activeDivisionAliasState, boxersTypeState, type BoxersType } from '../state';
import { Boxers } from './Boxers';

/**
 * Made once at module level: a component created during a render would be a new type each time,
 * and React would mount its list anew.
 */
const P4PBoxers = () => <Boxers type="p4p" />;
const AllBoxers = () => <Boxers type="all" />;

// Only everybody can be searched.
const LISTS = [
  { type: 'p4p', title: 'boxers.titles.topTen', route: 'P4PBoxers', screen: P4PBoxers, hideSearchBar: true },
  { type: 'all', title: 'boxers.titles.all', route: 'AllBoxers', screen: AllBoxers },
] as const;

/** The boxers tab: the rankings, and everybody. */
export function BoxersNavigator() {
  // Set back to "all" on a change of list, or "Flyweight" would go on to filter the other one.
  const setAlias = useSetAtom(activeDivisionAliasState);
  const setSearch = useSetAtom(headerListSearchSelector('boxers'));
  const { navigate } = useAppNavigation();
  const t = useTranslate();

  const onOpenFilters = (type: BoxersType) => {
    analytics.log('boxers_filter_open', { type });
    navigate('BoxersFilters');
  };
  return (
    <SearchableLists
      id="boxers"
      lists={LISTS}
      typeState={boxersTypeState}
      logoTitle={t('boxers.title')}
      searchPlaceholder={t('boxers.search.placeholder')}
      unitId="boxers"
      isBoxersScreen
      onChange={() => setAlias('all')}
      filters={{ onOpen: onOpenFilters, onReset: () => setSearch({ filter: false }) }}
    />
  );
}
