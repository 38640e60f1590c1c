/*
 * Shows a round button over the map as soon as a user location is stored. A press first fills the
 * cards with the places near that location, then sends the camera there.
 */
import { useAtomValue } from 'jotai';
import { Pressable, StyleSheet, View } from 'react-native';
import { lastLocationState } from '@/core/shared/appAtoms';
import { useTranslate } from '@/core/shared/text';
import { testID } from '@/theme';
import { LOCATION_USER } from './constants';
import { useMapContext } from './MapContext';
import { showCardsNear } from './nearCards';

/** Brings the map back to the user, once it is known where that is. */
export function MyLocationButton() {
  const t = useTranslate();
  const { initialRegion, onPressZoomClamp } = useMapContext();
  const location = useAtomValue(lastLocationState);
  // The location is stored when the map first reports a position; until then there is nowhere to
  // go.
  if (!location) return null;
  const goThere = () => {
    // The cards are set by hand because the camera movement below is no gesture, and the map
    // events leave the cards alone after such a movement. The initial region lends only its
    // extent; the centre is the user's.
    showCardsNear(location, initialRegion);
    void onPressZoomClamp(location, LOCATION_USER);
  };
  return (
    <Pressable
      {...testID('map_my_location', t('mapBars.myLocation'))}
      role="button"
      hitSlop={6}
      onPress={goThere}
      style={({ pressed }) => [styles.disc, pressed && styles.pressed]}
    >
      <View style={styles.ring}>
        <View style={styles.dot} />
      </View>
    </Pressable>
  );
}

const BLUE = '#1A73E8';

const styles = StyleSheet.create({
  disc: {
    position: 'absolute',
    top: 8,
    right: 8,
    width: 36,
    height: 36,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 18,
    backgroundColor: '#fff',
    boxShadow: '0 1px 4px rgba(0, 0, 0, 0.25)',
  },
  pressed: { opacity: 0.8 },
  ring: {
    width: 18,
    height: 18,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderRadius: 9,
    borderColor: BLUE,
  },
  dot: { width: 6, height: 6, borderRadius: 3, backgroundColor: BLUE },
});
