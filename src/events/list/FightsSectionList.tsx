/*
 * Renders date sections of fights as one column of cards and hands all remaining props on to
 * HeaderSectionList. The card for an item follows from the list's style and the id of its section.
 */
import { useCallback } from 'react';
import { StyleSheet } from 'react-native';
import { SplitWithTitle } from '@/components/dividers';
import { HeaderSectionList } from '@/components/HeaderList';
import type { SectionHeaderInfo, SectionItemInfo } from '@/components/SectionList';
import type { FightEvent } from '@/services/records';
import { FIGHT_ITEM_MARGIN_HORIZONTAL, FIGHT_SECTION_GAP, FIGHT_STACK_GAP } from '../layout';
import { LiveEventCard } from '../LiveEventCard';
import { PastEventCard } from '../cards/PastEventCard';
import { RegularEventCard } from '../cards/RegularEventCard';
import type { FightsSectionData } from './dateBuckets';
import type { FightsListProps } from './FightsSection';

type FightsSectionListProps = FightsListProps & { cardStyle: 'home' | 'past' };

/**
 * The same event gets another key once its updated_at changes, so a row can't be looked up by its
 * id alone.
 */
export const keyOfEvent = ({ id, updated_at }: FightEvent): string => `${id}_${updated_at}`;

/** The cards of a phone. */
export function FightsSectionList({ cardStyle, onPressItem, ...props }: FightsSectionListProps) {
  const renderItem = useCallback(
    ({ item, section }: SectionItemInfo<FightEvent, FightsSectionData>) => {
      // The style is asked before the section: with 'past', even an item of the section 'live'
      // gets a PastEventCard.
      const EventCard = cardStyle === 'past' ? PastEventCard : section.id === 'live' ? LiveEventCard : RegularEventCard;
      return <EventCard fight={item} onPress={onPressItem} style={styles.card} />;
    },
    [cardStyle, onPressItem],
  );
  return (
    <HeaderSectionList {...props} keyExtractor={keyOfEvent} renderItem={renderItem} renderSectionHeader={renderTitle} />
  );
}

/**
 * Stands outside the component, so the list gets the same function at each render. The first title
 * has no gap above it; the later ones are set apart.
 */
const renderTitle = ({ section, isFirst }: SectionHeaderInfo<FightsSectionData>) => (
  <SplitWithTitle variant="plain" title={section.title} style={[styles.title, !isFirst && styles.apart]} />
);

const styles = StyleSheet.create({
  card: { marginHorizontal: FIGHT_ITEM_MARGIN_HORIZONTAL, marginBottom: FIGHT_STACK_GAP },
  title: { marginBottom: FIGHT_STACK_GAP, marginLeft: FIGHT_ITEM_MARGIN_HORIZONTAL },
  apart: { marginTop: FIGHT_SECTION_GAP },
});
