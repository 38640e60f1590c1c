/*
 * Lays event cards out in rows of several columns under section titles. Data, paging and refresh
 * come in with the props and are passed through; what is added here is how a card, a title and a
 * row look.
 */
import { useCallback, useMemo } from 'react';
import { StyleSheet } from 'react-native';
import { SplitEvent, SplitWithTitle } from '@/components/dividers';
import { HeaderSectionList } from '@/components/HeaderList';
import type { SectionHeaderInfo, SectionItemInfo } from '@/components/SectionList';
import type { FightEvent } from '@/services/records';
import { FIGHT_BLOCK_MAX_WIDTH, FIGHT_SECTION_GAP, FIGHT_STACK_GAP, FIGHTS_BLOCKS_GAP } from '../layout';
import { FightBlock } from '../cards/FightBlock';
import type { FightsSectionData } from './dateBuckets';
import type { FightsListProps } from './FightsSection';
import { keyOfEvent } from './FightsSectionList';

/** The grid of a wide tablet. */
export function FightsSectionBlocks({ onPressItem, numColumns, ...props }: FightsListProps & { numColumns: number }) {
  // Stays the same function until the tap handler changes, so a render of the grid alone doesn't
  // hand the list a new one.
  const renderItem = useCallback(
    ({ item }: SectionItemInfo<FightEvent, FightsSectionData>) => <FightBlock fight={item} onPress={onPressItem} />,
    [onPressItem],
  );
  // The blocks of a row stay together in a window that has room for more.
  const rowStyle = useMemo(() => {
    // For two columns this is 2 * 496 + 16 = 1008: two blocks of 480, the gap of 16 between them
    // and a padding of 16 on both sides.
    const maxWidth = numColumns * (FIGHT_BLOCK_MAX_WIDTH + FIGHTS_BLOCKS_GAP) + FIGHTS_BLOCKS_GAP;
    return [styles.row, { maxWidth }];
  }, [numColumns]);
  return (
    <HeaderSectionList
      {...props}
      numColumns={numColumns}
      keyExtractor={keyOfEvent}
      renderItem={renderItem}
      renderSectionHeader={renderTitle}
      rowStyle={rowStyle}
    />
  );
}

/**
 * The first title stays close to the top. For the others the wider margin stands last in the
 * array, as it must to replace the marginTop of 0.
 */
const renderTitle = ({ section, isFirst }: SectionHeaderInfo<FightsSectionData>) => (
  <SplitEvent width="96%" position="right" style={[styles.title, !isFirst && styles.apart]}>
    <SplitWithTitle variant="plain" title={section.title} style={styles.text} />
  </SplitEvent>
);

const styles = StyleSheet.create({
  row: {
    alignSelf: 'center',
    width: '100%',
    gap: FIGHTS_BLOCKS_GAP,
    paddingHorizontal: FIGHTS_BLOCKS_GAP,
    marginBottom: FIGHT_STACK_GAP,
  },
  title: { marginTop: 0, marginBottom: FIGHT_STACK_GAP, marginLeft: 8 },
  text: { marginLeft: 8 },
  apart: { marginTop: FIGHT_SECTION_GAP },
});
