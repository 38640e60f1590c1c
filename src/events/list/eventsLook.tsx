/*
 * Describes how the lists of events look and what a tap opens, once for upcoming and once for past
 * events. Each look has rows, which are cards below each other, and a grid, whose number of
 * columns follows from the width of the window. The past look is spread from the upcoming one and
 * changes just the card of the rows, so an edit to `upcoming` reaches both lists.
 */
import { StyleSheet } from 'react-native';
import { SplitEvent, SplitWithTitle } from '@/components/dividers';
import type { ListLook } from '@/components/SearchableLists';
import { getSectionColumns } from '@/core/utils';
import type { FightEvent } from '@/services/records';
import { FightBlock } from '../cards/FightBlock';
import { PastEventCard } from '../cards/PastEventCard';
import { RegularEventCard } from '../cards/RegularEventCard';
import {
  FIGHT_BLOCK_MAX_WIDTH,
  FIGHT_ITEM_MARGIN_HORIZONTAL,
  FIGHT_SECTION_GAP,
  FIGHT_STACK_GAP,
  FIGHTS_BLOCKS_GAP,
} from '../layout';
import { LiveEventCard } from '../LiveEventCard';
import type { FightsType } from '../state';

/**
 * `styles` is declared further down, so it may be read only inside these functions; read directly
 * in the object, it would throw while the module loads.
 */
const upcoming: ListLook<FightEvent> = {
  keyExtractor: ({ id }) => String(id),
  open: (event, { navigate }) => navigate('Fight', event),
  tapName: 'fight_tap',
  rows: {
    renderItem({ item, section }, onPress) {
      const EventCard = section.id === 'live' ? LiveEventCard : RegularEventCard;
      return <EventCard fight={item} onPress={onPress} style={styles.card} />;
    },
    renderSectionHeader: ({ section, isFirst }) => (
      <SplitWithTitle
        variant="plain"
        title={section.title ?? undefined}
        style={[styles.title, !isFirst && styles.apart]}
      />
    ),
  },
  grid: {
    // A column counts as a block plus one gap. For 3 columns getRowStyle allows 3 blocks and 4
    // gaps: two between the blocks and one as padding on either side.
    getNumColumns: (windowWidth) =>
      getSectionColumns({ windowWidth, maxWidthItem: FIGHT_BLOCK_MAX_WIDTH + FIGHTS_BLOCKS_GAP }),
    // The blocks of a row stay together in a window that has room for more.
    getRowStyle: (numColumns) => [
      styles.row,
      { maxWidth: numColumns * (FIGHT_BLOCK_MAX_WIDTH + FIGHTS_BLOCKS_GAP) + FIGHTS_BLOCKS_GAP },
    ],
    // Unlike the rows, the grid has one block for all sections, 'live' included.
    renderItem: ({ item }, onPress) => <FightBlock fight={item} onPress={onPress} />,
    renderSectionHeader: ({ section, isFirst }) => (
      <SplitEvent width="96%" position="right" style={[styles.gridTitle, !isFirst && styles.apart]}>
        <SplitWithTitle variant="plain" title={section.title ?? undefined} style={styles.gridTitleText} />
      </SplitEvent>
    ),
  },
};

/** How the lists of events look. */
export const eventsLook: Record<FightsType, ListLook<FightEvent>> = {
  upcoming,
  past: {
    ...upcoming,
    rows: {
      ...upcoming.rows,
      // The card no longer depends on the section. The spread above it keeps the section header,
      // which replacing `rows` as a whole would lose.
      renderItem: ({ item }, onPress) => <PastEventCard fight={item} onPress={onPress} style={styles.card} />,
    },
  },
};

const styles = StyleSheet.create({
  card: { marginHorizontal: FIGHT_ITEM_MARGIN_HORIZONTAL, marginBottom: FIGHT_STACK_GAP },
  title: { marginBottom: FIGHT_STACK_GAP, marginLeft: FIGHT_ITEM_MARGIN_HORIZONTAL },
  apart: { marginTop: FIGHT_SECTION_GAP },
  row: {
    alignSelf: 'center',
    width: '100%',
    gap: FIGHTS_BLOCKS_GAP,
    paddingHorizontal: FIGHTS_BLOCKS_GAP,
    marginBottom: FIGHT_STACK_GAP,
  },
  gridTitle: { marginTop: 0, marginBottom: FIGHT_STACK_GAP, marginLeft: 8 },
  gridTitleText: { marginLeft: 8 },
});
