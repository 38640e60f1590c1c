/*
 * Draws the map with a marker for each place, and lays the type tabs and the location button over
 * it. Choosing a tab only sets the shared filter: MapProvider then filters its places again and
 * stores them in the atom that is read here. The map handle, the first region and the counts come
 * from the context.
 */
import { useAtom, useAtomValue } from 'jotai';
import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { SystemMap } from '@/platform/SystemMap';
import { createThemeStyles, Styles, useTheme, useThemeStyles } from '@/theme';
import { mapThemes } from '../mapThemes';
import { PlaceTypeTabs } from '../PlaceTypeTabs';
import { barPlacesAtom, placeTypeFilterAtom } from '../state';
import { useMapContext } from './MapContext';
import { MarkerMap } from './MarkerMap';
import { MyLocationButton } from './MyLocationButton';
import { useMapEvents } from './useMapEvents';

const LOCATION_INTERVAL = 5000;

/** The map with all places that pass the filter, and the filter. */
export function MapRender() {
  const { mapRef, initialRegion, placeTypeCounts } = useMapContext();
  const places = useAtomValue(barPlacesAtom);
  const [filter, setFilter] = useAtom(placeTypeFilterAtom);
  const { dark } = useTheme().theme;
  const styles = useThemeStyles(themeStyles);
  const events = useMapEvents();
  // The same elements are reused while the list is unchanged, so React can skip the markers when
  // only the filter, theme or context has changed.
  const markers = useMemo(() => places.map((place) => <MarkerMap key={place.attributes.id} bar={place} />), [places]);
  return (
    <View style={Styles.flex}>
      <SystemMap
        {...events}
        ref={mapRef}
        testID="map_bars"
        provider="google"
        customMapStyle={dark ? mapThemes.Dark : mapThemes.Light}
        initialRegion={initialRegion}
        showsScale
        showsUserLocation
        userLocationPriority="low"
        userLocationUpdateInterval={LOCATION_INTERVAL}
        showsMyLocationButton={false}
        toolbarEnabled={false}
        moveOnMarkerPress={false}
        style={Styles.flex}
      >
        {markers}
      </SystemMap>
      <View style={styles.tabs}>
        <PlaceTypeTabs counts={placeTypeCounts} value={filter} onChange={setFilter} style={styles.strip} />
      </View>
      <MyLocationButton />
    </View>
  );
}

/**
 * The tabs box lies over the map, and box-none lets touches beside the strip through to it.
 * Aligning to flex-start keeps the strip as narrow as its content, up to the full width of the
 * box.
 */
const themeStyles = createThemeStyles(({ background2 }) =>
  StyleSheet.create({
    tabs: { position: 'absolute', top: 8, left: 8, right: 52, alignItems: 'flex-start', pointerEvents: 'box-none' },
    strip: {
      maxWidth: '100%',
      paddingHorizontal: 4,
      borderRadius: 18,
      backgroundColor: background2,
      boxShadow: '0 1px 4px rgba(0, 0, 0, 0.25)',
      overflow: 'hidden',
    },
  }),
);
