/*
 * Shows the place map as a screen. It loads places and upcoming events, picks the places that the
 * route asks for, and hands both to MapProvider, which shares them with the map and the impression
 * tracker inside it. The location prompt runs beside this and holds nothing up.
 */
import { useIsFocused } from '@react-navigation/native';
import { useEffect, useMemo, useState } from 'react';
import { ButtonBackRound } from '@/components/buttons';
import { Title } from '@/components/titles';
import { useBackHandlerClose } from '@/core/hooks';
import { useAppRoute } from '@/core/shared/navigation';
import { useTranslate } from '@/core/shared/text';
import { locationPermissions } from '@/core/utils';
import { Alert } from '@/platform/alert';
import { collectUpcomingNetworkIds } from '@/services/api';
import { useBarsMapValue, useBarsValue, useGetBars } from '@/services/lists';
import { testBox } from '@/theme';
import { useUpcomingEvents } from '../bar/useUpcomingEvents';
import { MapProvider } from '../map/MapProvider';
import { MapView } from '../map/MapView';
import { useSyncPlaceTypeFilter } from '../map/useSyncPlaceTypeFilter';
import { BarMarkerImpressionTracker } from './useBarMarkerImpressions';

/** The map of all places, or of those that suit an event. */
export function MapBars() {
  const t = useTranslate();
  const {
    title = false,
    location,
    fight,
    barsBottomInset,
    eventPlaces,
    placeType,
  } = useAppRoute<'MapBars'>().params ?? {};
  const isFocused = useIsFocused();
  const { data, isAwaited: isAsked } = useGetBars(isFocused);
  // This list can lag behind the answer: with 20 records received and none here yet the map still
  // waits, while an answer without records opens it.
  const all = useBarsValue();
  // The first position chooses among the places, so the map waits until they are here, or can't be had.
  const isAwaited = data ? all.length === 0 && data.data.length > 0 : isAsked;
  // Goes from false to true and never back, so a later load can't hide an open map. Setting it
  // during render makes React render again at once, and the check of isOpen keeps that from
  // repeating.
  const [isOpen, setOpen] = useState(!isAwaited);
  if (!isAwaited && !isOpen) setOpen(true);
  const byId = useBarsMapValue();
  // Ids without a known place are dropped: [3, 9] gives one place when only 3 is known. An empty
  // list counts as no choice and gives all places.
  const places = useMemo(
    () => (eventPlaces?.length ? eventPlaces.flatMap((id) => byId[id] ?? []) : all),
    [eventPlaces, byId, all],
  );
  // Not fetched when the route names an event, as the map is then about that one.
  const events = useUpcomingEvents('bars-upcoming-networks', isFocused && !fight);
  // Memoized because the provider's context value depends on it: a new array on each render would
  // render every reader of the context again.
  const networks = useMemo(() => events && [...collectUpcomingNetworkIds(events)].map((id) => ({ id })), [events]);

  useBackHandlerClose();
  useSyncPlaceTypeFilter(placeType);
  useLocationPrompt();

  return (
    <MapProvider
      barPlaces={places}
      barsBottomInset={barsBottomInset}
      fight={fight}
      highlightNetworks={networks}
      loading={!isOpen}
      location={location}
    >
      <BarMarkerImpressionTracker />
      {title ? (
        <Title {...testBox('map_bars_title')} title={t('mapBars.barLocator')} leftChildren={<ButtonBackRound />} />
      ) : null}
      <MapView isScreen={false} topInset={!title} />
    </MapProvider>
  );
}

/** Asks for the location and, on Android, for the services that find it. */
function useLocationPrompt(): void {
  const t = useTranslate();
  // An effect may return nothing but a cleanup, so the waiting is done in a function of its own.
  useEffect(() => {
    const ask = async () => {
      if (!(await locationPermissions.request())) return;
      try {
        await locationPermissions.enabler();
      } catch (error) {
        // The user has just said no.
        if ((error as { code?: unknown }).code === 'ERR00') return;
        Alert.alert(t('mapBars.alert.location.notAvailable'), t('mapBars.alert.location.notAvailable.message'));
      }
    };
    void ask();
  }, [t]);
}
