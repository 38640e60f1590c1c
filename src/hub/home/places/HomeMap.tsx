/*
 * Draws a small map with a pin for each place, which acts as one big button. Its gestures are off
 * and it takes no touches, so a press anywhere reaches the frame around it and calls `onOpen`.
 * Each pin works out its own look from the chosen type and the networks.
 */
import { Pressable, StyleSheet } from 'react-native';
import { useTranslate } from '@/core/shared/text';
import { mapThemes } from '@/places/mapThemes';
import { placeMarkerColor } from '@/places/placeMarkerColor';
import { PlaceMarkerPin } from '@/places/PlaceMarkerPin';
import { useMarkerSnapshot } from '@/places/useMarkerSnapshot';
import { Marker, SystemMap, type Region } from '@/platform/SystemMap';
import { barShowsEvent, markerPlaceType } from '@/services/api';
import type { BarsData, Network, PlaceTypeFilter } from '@/services/records';
import { testID, useTheme } from '@/theme';

/**
 * Fractions of the pin's own size: the middle of its bottom edge stands on the coordinate.
 */
const TIP = { x: 0.5, y: 1 };

export type MarkerLook = { placeType: PlaceTypeFilter; networks: readonly Pick<Network, 'id'>[] };

function HomeMapMarker({ bar, placeType, networks }: MarkerLook & { bar: BarsData }) {
  const { uuid, address } = bar.attributes;
  const type = markerPlaceType(bar, placeType);
  // Only a place drawn as a boxing bar can be marked as showing an event; under another type the
  // same place is not.
  const isShowing = type === 'boxing_bar' && barShowsEvent(bar, networks);
  // The string names what the pin's look depends on, and the marker follows its view only while
  // the hook reports a change. Something new that alters the look belongs in this string, or the
  // marker may keep its old picture.
  const isChanging = useMarkerSnapshot([uuid, type, isShowing, placeMarkerColor(type, isShowing)].join(':'));
  return (
    <Marker identifier={uuid} coordinate={address.coordinates} anchor={TIP} tracksViewChanges={isChanging}>
      <PlaceMarkerPin bar={bar} filter={placeType} networks={networks} />
    </Marker>
  );
}

type HomeMapProps = MarkerLook & { places: readonly BarsData[]; region: Region; onOpen: () => void };

/** A still map that opens the real one. */
export function HomeMap({ places, region, placeType, networks, onOpen }: HomeMapProps) {
  const t = useTranslate();
  const { dark, radius } = useTheme().theme;
  // The map's key rounds the middle to two decimals, so a tiny shift such as 40.251 to 40.254
  // keeps the map, while a larger one or another type builds it anew with the new region.
  return (
    <Pressable
      {...testID('home_map', t('home.viewFullMap'))}
      role="button"
      onPress={onOpen}
      style={({ pressed }) => [styles.frame, { borderRadius: radius.lg }, pressed && styles.pressed]}
    >
      <SystemMap
        // It reads its region only once.
        key={[placeType, region.latitude.toFixed(2), region.longitude.toFixed(2)].join(':')}
        provider="google"
        customMapStyle={dark ? mapThemes.Dark : mapThemes.Light}
        initialRegion={region}
        pitchEnabled={false}
        rotateEnabled={false}
        scrollEnabled={false}
        zoomEnabled={false}
        zoomTapEnabled={false}
        showsUserLocation={false}
        toolbarEnabled={false}
        style={styles.map}
      >
        {places.map((bar) => (
          <HomeMapMarker key={bar.attributes.id} bar={bar} placeType={placeType} networks={networks} />
        ))}
      </SystemMap>
    </Pressable>
  );
}

/**
 * The hidden overflow cuts the map to the frame's round corners.
 */
const styles = StyleSheet.create({
  frame: { aspectRatio: 16 / 9, overflow: 'hidden', width: '100%' },
  pressed: { opacity: 0.9 },
  map: { height: '100%', pointerEvents: 'none', width: '100%' },
});
