import { useAtomValue } from 'jotai';
import { memo, useCallback } from 'react';
import { useWindowDimensions } from 'react-native';
import { useSharedValue } from 'react-native-reanimated';
import { SectionFooter } from '@/components/blocks';
import { headerListState, type HeaderSectionListProps } from '@/components/HeaderList';
import { useProcessingRefreshControl } from '@/components/processing';
import { analytics } from '@/core/analytics';
import { useLatest, useSectionViewableLastItem } from '@/core/hooks';
import { isTabletState } from '@/core/shared/layout';
import { useAppNavigation } from '@/core/shared/navigation';
import type { BoxersData } from '@/services/records';
import { testID } from '@/theme';
import { BOXERS_BLOCK_MAX_WIDTH, BOXERS_BLOCKS_GAP } from '../items/layout';
import { boxersTypeState, type BoxersType } from '../state';
import { useBoxersHeaderAnimation } from './BoxersHeader';
import { BoxersSectionBlocks } from './BoxersSectionBlocks';
import { BoxersSectionList } from './BoxersSectionList';
import type { BoxersListSection } from './boxersToSections';

/** One of the two lists, or the results of a search in it. */
export type BoxersListType = BoxersType | `${BoxersType}_search`;

/** What the phone list and the tablet grid have in common. */
export type BoxersListProps = Omit<
  HeaderSectionListProps<BoxersData, BoxersListSection>,
  'renderItem' | 'renderSectionHeader' | 'keyExtractor' | 'numColumns' | 'rowStyle'
> & {
  /** The ranking that the boxers stand in: "p4p" by their place in the list, or a division; none where they have no place. */
  ranking?: string;
  onPressItem: (boxer: BoxersData) => void;
};

type BoxersSectionProps = {
  type: BoxersListType;
  activeDivisionAlias: string;
  sections: BoxersListSection[];
  hasNextSection: boolean;
  errorMessage?: string;
  onRefresh: () => unknown;
  onEndReached: () => unknown;
  /** Below the header unless given. */
  paddingTop?: number;
  progressViewOffset?: number;
};

/** As many as fill the window with blocks that aren't too wide. */
export function useBoxersColumns() {
  const { width } = useWindowDimensions();
  return { numColumns: Math.ceil((width - BOXERS_BLOCKS_GAP) / (BOXERS_BLOCK_MAX_WIDTH + BOXERS_BLOCKS_GAP)) };
}

/** The ranking in which a list shows its boxers. */
export function getListRanking(type: BoxersListType, alias: string): string | undefined {
  if (type !== 'p4p') return undefined;
  return alias === 'fan_score' || alias === 'all' ? 'p4p' : alias;
}

export const BoxersSection = memo(function BoxersSection({
  type,
  activeDivisionAlias,
  sections,
  hasNextSection,
  errorMessage,
  onRefresh,
  onEndReached,
  paddingTop,
  progressViewOffset,
}: BoxersSectionProps) {
  const isTablet = useAtomValue(isTabletState);
  const shownType = useAtomValue(boxersTypeState);
  const { numColumns } = useBoxersColumns();
  const layout = useAtomValue(headerListState(useBoxersHeaderAnimation().listStateParams));
  const { navigate } = useAppNavigation();
  const latest = useLatest({ sections });
  const isGrid = isTablet && numColumns > 1;
  const reading = useSharedValue<string | undefined>(undefined);

  const { refreshControl } = useProcessingRefreshControl({
    onRefresh,
    progressViewOffset: progressViewOffset ?? layout.progressViewOffset,
  });
  const { lastElementVisible, onViewableItemsChanged } = useSectionViewableLastItem({ sections });

  const onPressItem = useCallback(
    (boxer: BoxersData) => {
      if (!isGrid) {
        const indexes = latest.sections.map(({ data }) => data.indexOf(boxer));
        analytics.log('boxer_tap', { order: Math.max(...indexes) + 1 });
      }
      navigate('BoxerProfile', boxer);
    },
    [isGrid, latest, navigate],
  );

  const list: BoxersListProps = {
    ...testID(`boxers_list_${type}`),
    type,
    ranking: getListRanking(type, activeDivisionAlias),
    sections,
    paddingTop,
    reading,
    refreshControl,
    onPressItem,
    onViewableItemsChanged,
    onEndReached: () => void onEndReached(),
    onEndReachedThreshold: 1,
    onScrollBeginDrag: () => {
      analytics.log('browse_boxers_scroll');
      // Who pulls on at the end of a list that failed wants another try.
      if (errorMessage && lastElementVisible) void onEndReached();
    },
    returnsToTop: shownType === type,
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
  return isGrid ? (
    <BoxersSectionBlocks key={numColumns} {...list} numColumns={numColumns} />
  ) : (
    <BoxersSectionList {...list} />
  );
});
