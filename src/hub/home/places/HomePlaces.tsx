/*
 * Prepares the places for Home and holds the chosen type. The data runs one way: the location
 * orders the places, the ordered list gives the counts, and the type filters it for `BarsBlock`.
 * Taps come back through the handlers here, which log them and then navigate.
 */
import { useMemo, useState } from 'react';
import { Section } from '@/components/Section';
import { analytics } from '@/core/analytics';
import { useAppNavigation } from '@/core/shared/navigation';
import { useTranslate } from '@/core/shared/text';
import { collectUpcomingNetworkIds, countPlacesByType, placeMatchesFilter } from '@/services/api';
import type { BarsData, FightEvent, PlaceTypeFilter } from '@/services/records';
import { testBox } from '@/theme';
import { BarsBlock } from './BarsBlock';
import { orderPlaces } from './homePlaces';
import { useHomeLocation } from './useHomeLocation';

/** Where to watch, train and shop nearby; nothing without places. */
export function HomePlaces({ places, upcoming }: { places: readonly BarsData[]; upcoming: FightEvent[] }) {
  const t = useTranslate();
  const navigation = useAppNavigation();
  const { location, share } = useHomeLocation();
  const [placeType, setPlaceType] = useState<PlaceTypeFilter>('all');
  const ordered = useMemo(() => orderPlaces(places, location), [places, location]);
  // Counted before the filter, so the tabs keep their numbers whichever type is chosen. Places
  // without usable coordinates are already gone.
  const counts = useMemo(() => countPlacesByType(ordered), [ordered]);
  const shown = useMemo(() => ordered.filter((place) => placeMatchesFilter(place, placeType)), [ordered, placeType]);
  // Wraps the bare ids in the shape that the markers take, and keeps the array the same until the
  // events change.
  const networks = useMemo(() => [...collectUpcomingNetworkIds(upcoming)].map((id) => ({ id })), [upcoming]);
  // Asks for `ordered`, not `shown`: a type without places must leave the tabs on screen, or there
  // would be no way back to another type.
  if (ordered.length === 0) return null;

  // Both ways to the map log a tap; the section's link logs a second event as well. The chosen
  // type goes along to the full map.
  const openMap = (action: 'map' | 'see_all') => {
    analytics.log('home_bars_tap', { action });
    if (action === 'see_all') analytics.log('home_see_all_tap', { section: 'map' });
    navigation.navigate('MapBars', { title: true, placeType });
  };
  const openPlace = (bar: BarsData) => {
    const { name } = bar.attributes;
    // A place without a name is logged without that field rather than with an empty one.
    analytics.log('home_bars_tap', name ? { action: 'bar', name } : { action: 'bar' });
    navigation.navigate('MapBar', { bar });
  };
  return (
    <Section
      {...testBox('home_places')}
      title={t('home.bars')}
      actionLabel={t('home.viewFullMap')}
      onSeeAll={() => openMap('see_all')}
    >
      <BarsBlock
        bars={shown}
        highlightNetworks={networks}
        location={location}
        placeType={placeType}
        placeTypeCounts={counts}
        onOpen={() => openMap('map')}
        onOpenBar={openPlace}
        onPlaceTypeChange={setPlaceType}
        onShareLocation={() => void share()}
      />
    </Section>
  );
}
