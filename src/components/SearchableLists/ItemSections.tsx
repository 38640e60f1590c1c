/*
 * Draws the sections of one list through `HeaderSectionList`, as rows or, on a tablet wide enough,
 * as a grid, and ends them with a footer that is told of errors and further pages. The look
 * supplies renderers, keys and what a press opens; the header's context supplies the offsets.
 * Reaching the end asks for the next page, and a drag at the end of a failed list asks again.
 */
import { useAtomValue } from 'jotai';
import { memo, useCallback, useMemo, type ReactElement } from 'react';
import { useWindowDimensions } from 'react-native';
import { useSharedValue } from 'react-native-reanimated';
import { analytics } from '@/core/analytics';
import { useLatest } from '@/core/hooks/useLatest';
import { useSectionViewableLastItem } from '@/core/hooks/useSectionViewableLastItem';
import { isTabletState } from '@/core/shared/layout';
import { useAppNavigation } from '@/core/shared/navigation';
import { SectionFooter } from '../blocks/SectionFooter';
import { headerListState, HeaderSectionList, useHeaderListAnimationContext } from '../HeaderList';
import { useProcessingRefreshControl } from '../processing/useProcessingRefreshControl';
import type { ListSection, SectionItemInfo } from '../SectionList';
import type { ListLook, ListQuestion } from './look';

type ItemSectionsProps<Item> = Omit<ListQuestion, 'isAnswered' | 'isError' | 'isLoading'> & {
  /** Names the list among those under the header. */
  type: string;
  look: ListLook<Item>;
  sections: readonly ListSection<Item>[];
  /** The results of a search, in a panel of their own. */
  isSearch?: boolean;
  /** Another object takes the list there. */
  offset?: { y: number };
  header?: ReactElement;
};

/** The sections of a searchable list, in rows or as a grid, with what there is to say at their end. */
function Sections<Item>({
  type,
  look,
  sections,
  isSearch = false,
  offset,
  header,
  errorMessage,
  hasNextPage,
  onEndReached,
  onRefresh,
}: ItemSectionsProps<Item>) {
  const { id, listStateParams } = useHeaderListAnimationContext();
  const layout = useAtomValue(headerListState(listStateParams));
  const isTablet = useAtomValue(isTabletState);
  const { width } = useWindowDimensions();
  // Off tablets, without a grid, or when `getNumColumns` gives 0, this is 1. A tablet that gets 1
  // column shows rows as well: the grid's renderers apply from 2 on.
  const numColumns = (isTablet && look.grid?.getNumColumns(width)) || 1;
  const grid = numColumns > 1 ? look.grid : undefined;
  const { renderItem, renderSectionHeader } = grid ?? look.rows;
  const rowStyle = useMemo(() => grid?.getRowStyle(numColumns), [grid, numColumns]);
  const reading = useSharedValue<string | undefined>(undefined);

  const { refreshControl } = useProcessingRefreshControl({
    onRefresh,
    progressViewOffset: isSearch ? 0 : layout.progressViewOffset,
  });
  const { lastElementVisible, onViewableItemsChanged } = useSectionViewableLastItem({ sections });

  const navigation = useAppNavigation();
  // The press handler reads these through `latest`, so a new page of sections doesn't make a new
  // `onPress`, which would change `render` and draw every row again.
  const latest = useLatest({ sections, navigation });
  const onPress = useCallback(
    (item: Item) => {
      if (!grid) {
        const isPressed = (other: Item) => look.keyExtractor(other) === look.keyExtractor(item);
        // A section without the item gives -1, so the maximum is the item's place in the section
        // that holds it. The third item of the second of two sections gives [-1, 2] and is logged
        // as order 3; an item no longer listed gives 0.
        const indexes = latest.sections.map(({ data }) => data.findIndex(isPressed));
        analytics.log(look.tapName, { order: Math.max(...indexes) + 1 });
      }
      look.open(item, latest.navigation);
    },
    [grid, latest, look],
  );
  const render = useCallback(
    (info: SectionItemInfo<Item, ListSection<Item>>) => renderItem(info, onPress),
    [renderItem, onPress],
  );

  const loadMore = () => {
    if (hasNextPage) void onEndReached();
  };
  // The column count is the key: turning a tablet from 2 columns to 3 mounts a new list instead of
  // rearranging the old one.
  return (
    <HeaderSectionList
      key={numColumns}
      recycle
      testID={`${id}_list_${type}`}
      type={type}
      sections={sections}
      numColumns={numColumns}
      keyExtractor={look.keyExtractor}
      renderItem={render}
      renderSectionHeader={renderSectionHeader}
      rowStyle={rowStyle}
      paddingTop={isSearch ? 0 : undefined}
      offset={offset}
      reading={reading}
      refreshControl={refreshControl}
      onViewableItemsChanged={onViewableItemsChanged}
      onEndReached={loadMore}
      onEndReachedThreshold={1}
      onScrollBeginDrag={() => {
        analytics.log(`browse_${id}_scroll`);
        // Who pulls on at the end of a list that failed wants another try.
        if (errorMessage && lastElementVisible) loadMore();
      }}
      ListHeaderComponent={header}
      ListFooterComponent={
        <SectionFooter
          footerOffset={isSearch ? layout.section.searchOffset : layout.section.offset}
          errorMessage={errorMessage}
          hasNextSection={hasNextPage}
          lastElementVisible={lastElementVisible}
          sectionsLength={sections.length}
        />
      }
    />
  );
}

/**
 * `memo` would lose the type parameter, hence the cast. Drawing is skipped only while the props
 * stay identical, so a fresh `sections` or `header` object defeats it.
 */
export const ItemSections = memo(Sections) as typeof Sections;
