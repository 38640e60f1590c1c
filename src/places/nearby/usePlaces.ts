/*
 * Finds the places near the user that suit an event. An effect checks the permission silently and
 * starts a lookup when it is granted; `locationNotAvailable` starts the same lookup after the user
 * has been led to switch the location on. Both end in `lookUp`, where a counter lets only the
 * newest one write state.
 */
import { useSetAtom } from 'jotai';
import { useCallback, useEffect, useRef, useState } from 'react';
import { useLatest } from '@/core/hooks';
import { lastLocationState } from '@/core/shared/appAtoms';
import { times } from '@/core/times';
import { DistanceToMile, locationPermissions } from '@/core/utils';
import type { EventPageSlots, NearbyBars } from '@/events/eventPageSlots';
import { geolocation, type Position } from '@/platform/geolocation';
import { barLinkedToFight, barMatchesFightNetworks } from '@/services/api';
import { useBarsValue, useGetBars } from '@/services/lists';
import type { BarsData } from '@/services/records';
import { BAR_LOCAL_MILES } from '../map/constants';

type AskedEvent = Omit<EventPageSlots['nearbyBars'], 'children'>;

const PATIENCE = 15 * times.second;
const NOT_AVAILABLE = 'Location not available';

async function getLocation(): Promise<Position | undefined> {
  if (!(await locationPermissions.request())) return undefined;
  // A failure or fifteen seconds without a position gives undefined, just as a refusal does, so
  // the caller has one case to handle.
  return geolocation.getCurrentPosition({ enableHighAccuracy: true, timeout: PATIENCE }).catch(() => undefined);
}

/** Whether a place is near and probably shows the event. */
const isSuitable = (place: BarsData, { id, networks }: Omit<AskedEvent, 'findPlaces'>, position: Position) =>
  DistanceToMile(place.attributes.address.coordinates, position) <= BAR_LOCAL_MILES &&
  (place.attributes.is_featured === 1 ||
    barLinkedToFight(place, id) ||
    barMatchesFightNetworks(place, Array.isArray(networks) ? networks : undefined));

/** The places around the user that suit an event. It asks for the location only when it is told to. */
export function usePlaces({ networks, id, findPlaces = true }: AskedEvent): NearbyBars {
  const bars = useBarsValue();
  const setLastLocation = useSetAtom(lastLocationState);
  const [placesNear50, setPlaces] = useState<number[]>();
  const [locationAccess, setAccess] = useState<NearbyBars['locationAccess']>(true);
  const newest = useRef(0);
  // An event needs an id or at least one network: id 0 with an empty list is not looked up.
  const isWanted = findPlaces && Boolean(id || (Array.isArray(networks) && networks.length));
  const isActive = bars.length > 0 && isWanted;
  useGetBars(bars.length === 0 || isActive);
  // By the time a position is there, the places may be others.
  const latest = useLatest({ bars, id, networks, isWanted });

  const lookUp = useCallback(async () => {
    if (!latest.isWanted) return;
    // If lookup 2 starts while lookup 1 waits, `newest` is 2 and lookup 1 drops its answer,
    // whichever comes first.
    const turn = (newest.current += 1);
    const position = await getLocation();
    // A newer lookup knows better.
    if (turn !== newest.current) return;
    // Without a position the places found earlier stay as they are.
    setAccess(position ? true : NOT_AVAILABLE);
    if (!position) return;
    setLastLocation(position);
    // Once they come, they are looked through.
    if (latest.bars.length === 0) return;
    setPlaces(
      latest.bars.filter((place) => isSuitable(place, latest, position)).map(({ attributes }) => attributes.id),
    );
  }, [latest, setLastLocation]);

  // `bars` and `networks` are compared by identity: a new array at each render would start a
  // lookup each time.
  useEffect(() => {
    let isCurrent = true;
    void locationPermissions.check().then((isGranted) => {
      if (!isCurrent) return;
      if (!isGranted) setAccess(false);
      else if (isActive) void lookUp();
    });
    // This stops only a pending check; a lookup already under way is ruled by `newest`.
    return () => {
      isCurrent = false;
    };
  }, [bars, id, networks, isActive, lookUp]);

  const locationNotAvailable = async () => {
    try {
      await locationPermissions.enabler();
    } catch {
      return;
    }
    // A changed permission doesn't run the effect again, so the lookup is started here.
    await lookUp();
  };

  return { placesNear50, locationAccess, locationNotAvailable };
}
