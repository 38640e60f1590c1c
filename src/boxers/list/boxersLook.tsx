/*
 * Describes how boxers are drawn, keyed and opened, as rows or as a grid, for the lists built on
 * SearchableLists. getListRanking turns the list type and pill into a ranking, and
 * createBoxersLook builds that ranking into both item renderers. Each call returns a new object,
 * so callers memoize it or keep it in a constant.
 */
import { StyleSheet } from 'react-native';
import { SplitEvent, SplitWithTitle } from '@/components/dividers';
import type { ListLook } from '@/components/SearchableLists';
import type { BoxersData } from '@/services/records';
import { useTheme } from '@/theme';
import { BoxerItem } from '../items/BoxerItem';
import { BoxerItemBlock } from '../items/BoxerItemBlock';
import { BOXERS_BLOCK_MAX_WIDTH, BOXERS_BLOCKS_GAP } from '../items/layout';
import type { BoxersType } from '../state';

/** The ranking in which a list shows its boxers: "p4p" by their place in the list, or a division; none without places. */
export function getListRanking(type: BoxersType, alias: string): string | undefined {
  if (type !== 'p4p') return undefined;
  // These two pills name no division, so the places count through the list itself. "Flyweight" is
  // returned as it is.
  return alias === 'fan_score' || alias === 'all' ? 'p4p' : alias;
}

/** How a list of boxers looks. */
export const createBoxersLook = (ranking?: string): ListLook<BoxersData> => ({
  keyExtractor: ({ attributes }) => String(attributes.id),
  open: (boxer, { navigate }) => navigate('BoxerProfile', boxer),
  tapName: 'boxer_tap',
  rows: {
    renderItem: ({ item, position }, onPress) => (
      <BoxerItem boxer={item} ranking={ranking} listPosition={position + 1} onPress={onPress} />
    ),
    renderSectionHeader: ({ section }) => <Letter title={section.title} />,
  },
  grid: {
    // As many as fill the window with blocks that aren't too wide.
    getNumColumns: (width) => Math.ceil((width - BOXERS_BLOCKS_GAP) / (BOXERS_BLOCK_MAX_WIDTH + BOXERS_BLOCKS_GAP)),
    // The row spends the same gaps that getNumColumns reckons with: one between blocks and one at
    // each edge. A width of 1024 gives 1008 / 316 = 3.19, rounded up to 4 columns of at most (1024
    // - 5 * 16) / 4 = 236.
    getRowStyle: () => styles.row,
    renderItem: ({ item, position }, onPress) => (
      <BoxerItemBlock boxer={item} ranking={ranking} listPosition={position + 1} onPress={onPress} />
    ),
    renderSectionHeader: ({ section }) => (
      <SplitEvent width="96%" position="right">
        <SplitWithTitle title={section.title ?? undefined} style={styles.gridTitle} />
      </SplitEvent>
    ),
  },
});

/**
 * A component of its own, since it calls the theme hook.
 */
function Letter({ title }: { title?: string | null }) {
  const { background2 } = useTheme().theme;
  return <SplitWithTitle title={title ?? undefined} style={[styles.title, { backgroundColor: background2 }]} />;
}

const styles = StyleSheet.create({
  title: { alignSelf: 'flex-start', marginHorizontal: 16, marginVertical: 8 },
  row: { gap: BOXERS_BLOCKS_GAP, marginBottom: BOXERS_BLOCKS_GAP, paddingHorizontal: BOXERS_BLOCKS_GAP },
  gridTitle: { marginLeft: 8 },
});
