/*
 * Shows event sections as a phone list or, on a wide tablet, as a grid, for both types and for
 * searches in them. The behaviour common to both layouts, such as refresh, paging, taps and
 * footer, is gathered into one props object, and only then is the layout chosen. Header sizes and
 * the type on show come from shared atoms, so it must stand inside the header's provider.
 */
import { useQueryClient } from '@tanstack/react-query';
import { useAtomValue } from 'jotai';
import { memo, useCallback, useMemo } from 'react';
import { useWindowDimensions } from 'react-native';
import { useSharedValue } from 'react-native-reanimated';
import { SectionFooter } from '@/components/blocks';
import { headerListState, type HeaderSectionListProps } from '@/components/HeaderList';
import { useProcessingRefreshControl } from '@/components/processing';
import { analytics } from '@/core/analytics';
import { useLatest, useSectionViewableLastItem } from '@/core/hooks';
import { isTabletState } from '@/core/shared/layout';
import { useAppNavigation } from '@/core/shared/navigation';
import { getSectionColumns } from '@/core/utils';
import { fightsTypeState, type FightsType } from '../state';
import type { FightEvent } from '@/services/records';
import { testID } from '@/theme';
import { FeaturedEventsRail } from '../FeaturedEventsRail';
import { FIGHT_BLOCK_MAX_WIDTH, FIGHTS_BLOCKS_GAP } from '../layout';
import type { FightsSectionData } from './dateBuckets';
import { useFightsHeaderAnimation } from './FightsHeader';
import { FightsSectionBlocks } from './FightsSectionBlocks';
import { FightsSectionList } from './FightsSectionList';
import { classicEventsQueryKey } from './useClassicEvents';

/** One of the two lists, or the results of a search in it. */
export type FightsListType = FightsType | `${FightsType}_search`;

/** What the phone list and the tablet grid have in common. */
export type FightsListProps = Omit<
  HeaderSectionListProps<FightEvent, FightsSectionData>,
  'renderItem' | 'renderSectionHeader' | 'keyExtractor' | 'numColumns' | 'rowStyle'
> & { onPressItem: (event: FightEvent) => void };

type FightsSectionProps = {
  type: FightsListType;
  sections: FightsSectionData[];
  hasNextSection: boolean;
  errorMessage?: string;
  onRefresh: () => unknown;
  onEndReached: () => unknown;
  /** Below the header unless given. */
  paddingTop?: number;
  progressViewOffset?: number;
  /** Another object takes the list there. */
  place?: { y: number };
};

export function useFightsColumns() {
  // A column may take up to 480 + 16 = 496, one block with its gap.
  const { width } = useWindowDimensions();
  return {
    numColumns: getSectionColumns({ windowWidth: width, maxWidthItem: FIGHT_BLOCK_MAX_WIDTH + FIGHTS_BLOCKS_GAP }),
  };
}

export const FightsSection = memo(function FightsSection({
  type,
  sections,
  hasNextSection,
  errorMessage,
  onRefresh,
  onEndReached,
  paddingTop,
  progressViewOffset,
  place,
}: FightsSectionProps) {
  const isTablet = useAtomValue(isTabletState);
  const shownType = useAtomValue(fightsTypeState);
  const { numColumns } = useFightsColumns();
  const layout = useAtomValue(headerListState(useFightsHeaderAnimation().listStateParams));
  const { navigate } = useAppNavigation();
  const queries = useQueryClient();
  // The tap handler reads the sections through this holder, so they needn't be among its
  // dependencies.
  const latest = useLatest({ sections });
  // A tablet too narrow for two columns gets the phone list.
  const isGrid = isTablet && numColumns > 1;
  const reading = useSharedValue<string | undefined>(undefined);
  // Holds for "past_search" as well, so found past events get the same cards as the past list.
  const isPast = type.startsWith('past');

  const refresh = useCallback(() => {
    // Only the past list itself shows the rail, so a search in it, "past_search", leaves the
    // classics alone.
    if (type === 'past') void queries.refetchQueries({ queryKey: classicEventsQueryKey(type) });
    void onRefresh();
  }, [type, queries, onRefresh]);
  // The caller's offset wins even when it is 0, since only a missing one falls back to the
  // header's layout.
  const { refreshControl } = useProcessingRefreshControl({
    onRefresh: refresh,
    progressViewOffset: progressViewOffset ?? layout.progressViewOffset,
  });
  const { lastElementVisible, onViewableItemsChanged } = useSectionViewableLastItem({ sections });

  const onPressItem = useCallback(
    (event: FightEvent) => {
      if (!isGrid) {
        // Sections without the event give -1, so the maximum is its index in the section that has
        // it. Third in the second section gives [-1, 2] and logs 3; an event found in none logs 0.
        // The order counts within a section, not over the whole list.
        const indexes = latest.sections.map(({ data }) => data.findIndex(({ id }) => id === event.id));
        analytics.log('fight_tap', { order: Math.max(...indexes) + 1 });
      }
      // The whole event travels as params, so the page has more than an id to start from.
      navigate('Fight', event);
    },
    [isGrid, latest, navigate],
  );

  // Results of a search get no rail, since their type isn't exactly "past".
  const header = useMemo(() => (type === 'past' ? <FeaturedEventsRail type="past" /> : undefined), [type]);
  const list: FightsListProps = {
    ...testID(`fights_list_${type}`),
    type,
    sections,
    paddingTop,
    place,
    reading,
    refreshControl,
    onPressItem,
    onViewableItemsChanged,
    onEndReached: () => void onEndReached(),
    onEndReachedThreshold: 1,
    // Each drag is logged, but a new request is made only if the last one failed and the end of
    // the list is in view.
    onScrollBeginDrag: () => {
      analytics.log('browse_fights_scroll');
      // Who pulls on at the end of a list that failed wants another try.
      if (errorMessage && lastElementVisible) void onEndReached();
    },
    returnsToTop: shownType === type,
    ListHeaderComponent: header,
    ListFooterComponent: (
      <SectionFooter
        footerOffset={type.endsWith('search') ? layout.section.searchOffset : layout.section.offset}
        errorMessage={errorMessage}
        hasNextSection={hasNextSection}
        lastElementVisible={lastElementVisible}
        sectionsLength={sections.length}
      />
    ),
  };
  // The key makes a new number of columns mount a fresh grid instead of changing the old one. The
  // cards of the phone list differ between past and upcoming.
  return isGrid ? (
    <FightsSectionBlocks key={numColumns} {...list} numColumns={numColumns} />
  ) : (
    <FightsSectionList {...list} cardStyle={isPast ? 'past' : 'home'} />
  );
});
