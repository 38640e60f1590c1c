import { useAtomValue } from 'jotai';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { SplitWithTitle } from '@/components/dividers';
import { SnappingRow } from '@/components/SnappingRow';
import { analytics } from '@/core/analytics';
import { isTabletState } from '@/core/shared/layout';
import { useAppNavigation } from '@/core/shared/navigation';
import { useTranslate } from '@/core/shared/text';
import type { FightsType } from './state';
import type { FightEvent } from '@/services/records';
import { useClassicEvents } from './list/useClassicEvents';
import { ClassicEventCard } from './cards/ClassicEventCard';
import { FIGHT_STACK_GAP, FIGHTS_SECTION_TITLE_INSET } from './layout';

const GAP = 12;

/** On phones one card fills the row, on tablets about two do. */
export const railCardWidth = (windowWidth: number, isTablet: boolean): number =>
  isTablet ? Math.min(400, Math.round(windowWidth * 0.48)) : windowWidth - 2 * FIGHTS_SECTION_TITLE_INSET;

/** The classics at the head of the past events; nothing when there are none. */
export function FeaturedEventsRail({ type }: { type: FightsType }) {
  const t = useTranslate();
  const navigation = useAppNavigation();
  const { events } = useClassicEvents(type);
  const width = railCardWidth(useWindowDimensions().width, useAtomValue(isTabletState));
  if (type !== 'past' || !events.length) return null;

  const open = (fight: FightEvent) => {
    analytics.log('featured_event_tap', { title: fight.title });
    navigation.navigate('Fight', fight);
  };

  return (
    <View style={styles.rail}>
      <SplitWithTitle variant="plain" title={t('fights.classic')} style={styles.title} />
      <SnappingRow interval={width + GAP} count={events.length} contentContainerStyle={styles.cards}>
        {events.map((fight) => (
          <ClassicEventCard key={`${fight.uuid}_${fight.id}`} fight={fight} onPress={open} style={{ width }} />
        ))}
      </SnappingRow>
    </View>
  );
}

const styles = StyleSheet.create({
  rail: { paddingBottom: FIGHT_STACK_GAP },
  title: { marginBottom: 10, marginLeft: FIGHTS_SECTION_TITLE_INSET },
  cards: { gap: GAP, paddingHorizontal: FIGHTS_SECTION_TITLE_INSET },
});
