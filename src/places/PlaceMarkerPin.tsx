import { StyleSheet, View } from 'react-native';
import { barShowsEvent, markerPlaceType } from '@/services/api';
import type { BarsData, Network, PlaceTypeFilter } from '@/services/records';
import { PlaceGlyph } from './markers/glyphs';
import { placeMarkerColor } from './placeMarkerColor';

type PlaceMarkerPinProps = {
  bar: BarsData;
  active?: boolean;
  filter?: PlaceTypeFilter;
  /** A bar with one of them shows the event. */
  networks?: readonly Pick<Network, 'id'>[];
  /** For lists: smaller and without a tip. */
  variant?: 'pin' | 'badge';
};

const SIZES = {
  pin: { circle: 32, active: 40, mug: 0.4, glyph: 0.56 },
  badge: { circle: 22, active: 22, mug: 0.46, glyph: 0.62 },
};

/** What a place is, and whether a bar shows the event, as a pin whose tip stands on the place. */
export function PlaceMarkerPin({
  bar,
  active = false,
  filter = 'all',
  networks,
  variant = 'pin',
}: PlaceMarkerPinProps) {
  const type = markerPlaceType(bar, filter);
  const isBar = type === 'boxing_bar';
  const color = placeMarkerColor(type, isBar && barShowsEvent(bar, networks));
  const isPin = variant === 'pin';
  const sizes = SIZES[variant];
  const circle = active ? sizes.active : sizes.circle;
  const glyph = Math.round(circle * (isBar ? sizes.mug : sizes.glyph));
  // The handle draws the mug to the left.
  const shift = isBar ? Math.max(1, Math.round(glyph * 0.14)) : 0;
  return (
    <View aria-hidden collapsable={false} style={[styles.column, { width: isPin ? 48 : circle }]}>
      <View
        style={[
          styles.circle,
          { width: circle, height: circle, backgroundColor: color, borderWidth: isPin && active ? 3 : 2 },
        ]}
      >
        <View style={{ marginLeft: 2 * shift }}>
          <PlaceGlyph type={type} size={glyph} color="#fff" />
        </View>
      </View>
      {isPin ? <View style={[styles.tip, { borderTopColor: color }]} /> : null}
    </View>
  );
}

const styles = StyleSheet.create({
  column: { alignItems: 'center' },
  circle: { alignItems: 'center', justifyContent: 'center', borderColor: '#fff', borderRadius: 20 },
  tip: {
    width: 0,
    height: 0,
    marginTop: -1,
    borderTopWidth: 8,
    borderLeftWidth: 6,
    borderRightWidth: 6,
    borderLeftColor: 'transparent',
    borderRightColor: 'transparent',
  },
});
