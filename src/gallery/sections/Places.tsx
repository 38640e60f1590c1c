/*
 * Shows the place markers in three looks as rows, and then on a map that can't be scrolled or
 * zoomed. The same four sample places feed both. The chosen type is passed to the tabs and the
 * map's pins, while the rows above the map ignore it.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Card } from '@/components/Card';
import { mapThemes } from '@/places/mapThemes';
import { PlaceMarkerPin } from '@/places/PlaceMarkerPin';
import { PlaceTypeTabs } from '@/places/PlaceTypeTabs';
import { Marker, SystemMap } from '@/platform/SystemMap';
import type { PlaceTypeFilter } from '@/services/records';
import { samplePlace } from '@/testing/samplePlace';
import { useTheme } from '@/theme';
import { H3 } from '@/theme/texts';

/**
 * Offsets are in degrees from one base point: positive north goes up, and positive east goes
 * right.
 */
const inTown = (north: number, east: number) => ({
  text: 'Harlan Street',
  components: {},
  coordinates: { latitude: 30.267 + north, longitude: -97.743 + east },
});
/**
 * The first two keep samplePlace's default types, and the others name theirs. The counts given to
 * the tabs are written by hand, so a change here must be repeated there.
 */
const places = [
  samplePlace(1, 0, { address: inTown(0.02, -0.06), networks: [1] }),
  samplePlace(2, 0, { address: inTown(0, -0.02) }),
  samplePlace(3, 0, { address: inTown(0.015, 0.02), types: ['boxing_gym'] }),
  samplePlace(4, 0, { address: inTown(-0.01, 0.06), types: ['boxing_store'] }),
];
/**
 * Matches the network id on the first place; the other three set none here.
 */
const networks = [{ id: 1 }];
/**
 * The map reaches 0.04 degrees north and south of its centre and 0.09 east and west. The places
 * lie at most 0.018 and 0.06 away, so all four are in view with room for their pins.
 */
const region = { latitude: 30.275, longitude: -97.743, latitudeDelta: 0.08, longitudeDelta: 0.18 };

/** The markers of places, in lists and on a map that stands still. */
export default function Places() {
  // Picks the map's own style, as the map does not take its colours from the theme.
  const { dark } = useTheme().theme;
  const [filter, setFilter] = useState<PlaceTypeFilter>('all');
  return (
    <Card cardTop cardBottom style={styles.card}>
      <H3>Types of places</H3>
      <PlaceTypeTabs value={filter} onChange={setFilter} counts={{ boxing_bar: 2, boxing_gym: 1, boxing_store: 1 }} />
      {(['pin', 'active', 'badge'] as const).map((look) => (
        <View key={look} style={styles.row}>
          {places.map((place) => (
            <PlaceMarkerPin
              key={place.attributes.id}
              bar={place}
              active={look === 'active'}
              networks={networks}
              variant={look === 'badge' ? 'badge' : 'pin'}
            />
          ))}
        </View>
      ))}
      <SystemMap
        provider="google"
        customMapStyle={dark ? mapThemes.Dark : mapThemes.Light}
        initialRegion={region}
        scrollEnabled={false}
        zoomEnabled={false}
        style={styles.map}
      >
        {places.map((place) => (
          <Marker
            key={place.attributes.id}
            identifier={place.attributes.uuid}
            coordinate={place.attributes.address.coordinates}
            anchor={TIP}
          >
            <PlaceMarkerPin bar={place} filter={filter} networks={networks} />
          </Marker>
        ))}
      </SystemMap>
    </Card>
  );
}

/**
 * The bottom centre of the marker, so the pin's tip, not its middle, stands on the coordinate.
 * Declared after the component, but read at render, when the module has loaded.
 */
const TIP = { x: 0.5, y: 1 };

const styles = StyleSheet.create({
  card: { gap: 16 },
  row: { flexDirection: 'row', alignItems: 'flex-end', gap: 12 },
  map: { aspectRatio: 16 / 9, borderRadius: 12, overflow: 'hidden' },
});
