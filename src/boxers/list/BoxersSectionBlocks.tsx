/*
 * Draws the boxers as a grid of blocks with a divider and title above each section. It only adds
 * the renderers, key and row style; sections, scrolling and refreshing arrive through the props
 * that BoxersSection builds. BoxersSection also mounts it anew when the number of columns changes.
 */
import { useCallback } from 'react';
import { StyleSheet } from 'react-native';
import { SplitEvent, SplitWithTitle } from '@/components/dividers';
import { HeaderSectionList } from '@/components/HeaderList';
import type { SectionHeaderInfo, SectionItemInfo } from '@/components/SectionList';
import type { BoxersData } from '@/services/records';
import { BoxerItemBlock } from '../items/BoxerItemBlock';
import { BOXERS_BLOCKS_GAP } from '../items/layout';
import type { BoxersListProps } from './BoxersSection';
import { keyOfBoxer } from './BoxersSectionList';
import type { BoxersListSection } from './boxersToSections';

/** The grid of a wide tablet. */
export function BoxersSectionBlocks({
  ranking,
  onPressItem,
  numColumns,
  ...props
}: BoxersListProps & { numColumns: number }) {
  // The function stays the same until the ranking or press handler changes. Position 0 becomes
  // listPosition 1, which getRankLabel writes as "#1" for "p4p".
  const renderItem = useCallback(
    ({ item, position }: SectionItemInfo<BoxersData, BoxersListSection>) => (
      <BoxerItemBlock boxer={item} ranking={ranking} listPosition={position + 1} onPress={onPressItem} />
    ),
    [ranking, onPressItem],
  );
  return (
    <HeaderSectionList
      {...props}
      numColumns={numColumns}
      keyExtractor={keyOfBoxer}
      renderItem={renderItem}
      renderSectionHeader={renderTitle}
      rowStyle={styles.row}
    />
  );
}

/**
 * It needs nothing from the component, so one function serves all renders. The null title of a
 * ranking is passed on as undefined.
 */
const renderTitle = ({ section }: SectionHeaderInfo<BoxersListSection>) => (
  <SplitEvent width="96%" position="right">
    <SplitWithTitle title={section.title ?? undefined} style={styles.title} />
  </SplitEvent>
);

const styles = StyleSheet.create({
  row: { gap: BOXERS_BLOCKS_GAP, marginBottom: BOXERS_BLOCKS_GAP, paddingHorizontal: BOXERS_BLOCKS_GAP },
  title: { marginLeft: 8 },
});
