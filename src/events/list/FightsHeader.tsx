/*
 * Connects the two events lists to their common header. The provider follows the chosen type held
 * in an atom, and the header reads and resets scroll offsets through that provider's context, so
 * it has to be rendered inside it. Changing the tab updates offset, type, filters and route
 * together; opening the filters first copies the current state for editing.
 */
import { useAtom } from 'jotai';
import { memo, type ReactNode } from 'react';
import {
  HeaderList,
  HeaderListProvider,
  useHeaderListAnimationContext,
  type HeaderListProviderProps,
} from '@/components/HeaderList';
import { analytics } from '@/core/analytics';
import { useAppNavigation, useBottomNavigation } from '@/core/shared/navigation';
import { useTranslate } from '@/core/shared/text';
import { useFightsCheckTimerRun } from '@/services/lists';
import { fightsTypeState, type FightsType } from '../state';
import { useFightsFiltersCopy, useFightsFiltersSave } from './filter/hooks';

/**
 * The order must match the titles given to the header: indexOf turns the type into the checked
 * tab, and onChange reads index 0 as upcoming and any other as past.
 */
const TYPES: FightsType[] = ['upcoming', 'past'];

type FightsHeaderAnimationProps = { children: ReactNode; layoutParams?: HeaderListProviderProps['layoutParams'] };

/** Ties the events lists to their header, and keeps every live mark of the app on time. */
export function FightsHeaderAnimation({ children, layoutParams }: FightsHeaderAnimationProps) {
  const [type] = useAtom(fightsTypeState);
  useFightsCheckTimerRun();
  return (
    <HeaderListProvider id="fights" contentOffsetYType={type} layoutParams={layoutParams}>
      {children}
    </HeaderListProvider>
  );
}

export const useFightsHeaderAnimation = useHeaderListAnimationContext;

/**
 * It takes no props, so with memo only its own hooks make it render again, not its parent.
 */
export const FightsHeader = memo(function FightsHeader() {
  const [type, setType] = useAtom(fightsTypeState);
  const { getContentOffsetY } = useFightsHeaderAnimation();
  const { onFightsFiltersCopy } = useFightsFiltersCopy();
  const { onFightsFiltersReset } = useFightsFiltersSave();
  const app = useAppNavigation();
  const tabs = useBottomNavigation();
  const t = useTranslate();

  const onChange = (index: number) => {
    const next = index === 0 ? 'upcoming' : 'past';
    analytics.log('fights_tab_tap', { type: next });
    // The whole header shows above the other list.
    getContentOffsetY(next).set(0);
    // Type, filters and route all get the list being opened, not the one being left; using the
    // type from this render would reset the wrong filters.
    setType(next);
    onFightsFiltersReset(next);
    tabs.navigate('FightsNavigator', { screen: next === 'upcoming' ? 'UpcomingFights' : 'PastFights' });
  };

  const onOpenFilters = () => {
    analytics.log('filter_open', { type });
    // The offset is read at the moment of the tap and handed over with the type, before the filter
    // screen opens.
    onFightsFiltersCopy(type, getContentOffsetY(type).get());
    app.navigate('FightsFilter', { type });
  };

  return (
    <HeaderList
      logoTitle={t('fights.title.logo')}
      titles={[t('fights.title.upcoming'), t('fights.title.past')]}
      checked={TYPES.indexOf(type)}
      onChange={onChange}
      searchPlaceholder={t('fights.search.placeholder')}
      onOpenFilters={onOpenFilters}
      onResetFilters={() => onFightsFiltersReset(type)}
      unitId="schedule"
    />
  );
});
