/*
 * Builds the events tab from two list screens and a shared component that supplies header, search
 * and filter buttons. Type changes go through the shared atom, and both a change of list and a
 * reset lead to the same filter reset.
 */
import { SearchableLists } from '@/components/SearchableLists';
import { analytics } from '@/core/analytics';
import { useAppNavigation } from '@/core/shared/navigation';
import { useTranslate } from '@/core/shared/text';
import { fightsTypeState, type FightsType } from '../state';
import { Fights } from './Fights';
import { useFightsFiltersCopy, useFightsFiltersSave } from './filter/hooks';

/**
 * Defined outside the render so that it keeps its identity; a component created anew on each
 * render would lose its mounted list.
 */
const UpcomingFights = () => <Fights type="upcoming" />;
const PastFights = () => <Fights type="past" />;

const LISTS = [
  { type: 'upcoming', title: 'fights.title.upcoming', route: 'UpcomingFights', screen: UpcomingFights },
  { type: 'past', title: 'fights.title.past', route: 'PastFights', screen: PastFights },
] as const;

/** The events tab. */
export function FightsNavigator() {
  const { onFightsFiltersCopy } = useFightsFiltersCopy();
  const { onFightsFiltersReset } = useFightsFiltersSave();
  const { navigate } = useAppNavigation();
  const t = useTranslate();

  // The filters are copied before the screen for editing them opens, together with the scroll
  // offset y of that list.
  const onOpenFilters = (type: FightsType, y: number) => {
    analytics.log('filter_open', { type });
    onFightsFiltersCopy(type, y);
    navigate('FightsFilter', { type });
  };
  return (
    <SearchableLists
      id="fights"
      lists={LISTS}
      typeState={fightsTypeState}
      logoTitle={t('fights.title.logo')}
      searchPlaceholder={t('fights.search.placeholder')}
      unitId="schedule"
      onChange={onFightsFiltersReset}
      filters={{ onOpen: onOpenFilters, onReset: onFightsFiltersReset }}
    />
  );
}
