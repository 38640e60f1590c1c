/*
 * Registers the routes of the places screens and types the parameters that each takes. The screens
 * sit behind dynamic imports, so their modules load when lazyScreen asks for them, while
 * NearbyBars is imported at once for the event page.
 */
import type { Feature } from '@/components/screens/feature';
import { lazyScreen } from '@/components/screens/lazyScreen';
import { isLinkText } from '@/core/utils';
import type { Region } from '@/platform/SystemMap';
import type { BarsData, FightEvent, Network, PlaceTypeFilter } from '@/services/records';
import { NearbyBars } from './nearby/NearbyBars';

type PlacesScreens = {
  Map:
    | {
        location?: Partial<Region>;
        barPlaces?: BarsData[];
        fight?: FightEvent;
        highlightNetworks?: Pick<Network, 'id'>[];
        loading?: boolean;
        placeType?: PlaceTypeFilter;
      }
    | undefined;
  /**
   * Takes the whole record and not an id, so whoever opens this screen must already have the
   * place.
   */
  MapBar: { bar: BarsData; fight?: FightEvent };
  MapBars:
    | {
        /** Shows a title bar. */
        title?: boolean;
        /**
         * May be partial: MapProvider takes the missing fields from INITIAL_REGION.
         */
        location?: Partial<Region>;
        /** The event that the user came from. */
        fight?: FightEvent;
        barsBottomInset?: boolean;
        /** Ids of the only places to show. */
        eventPlaces?: number[];
        /**
         * Handed to useSyncPlaceTypeFilter when the screen renders, as the filter is shared state
         * and not a prop of the map.
         */
        placeType?: PlaceTypeFilter;
      }
    | undefined;
  QR: undefined;
};

export const places: Feature<PlacesScreens> = {
  routes: {
    Map: {
      path: 'map',
      isWebPage: false,
      linkParams: { placeType: isLinkText },
      screen: lazyScreen(async () => (await import('./map/MapScreen')).MapScreen),
    },
    MapBar: {
      screen: lazyScreen(async () => (await import('./bar/MapBar')).MapBar),
      options: { animation: 'slide_from_bottom' },
    },
    MapBars: { screen: lazyScreen(async () => (await import('./locator/MapBars')).MapBars) },
    QR: { path: 'qr', isWebPage: false, screen: lazyScreen(async () => (await import('./qr/QR')).QR) },
  },
  tabs: {},
  eventPage: { nearbyBars: NearbyBars },
};
