import type { Ref } from 'react';
import MapView, { Marker as MapMarker, type MapStyleElement } from 'react-native-maps';
import type { MapProps, MarkerProps } from './types/map';

export type * from './types/map';

export const SystemMap = ({ ref, customMapStyle, ...props }: MapProps) => (
  <MapView {...props} ref={ref as Ref<MapView>} customMapStyle={customMapStyle as MapStyleElement[]} />
);

export const Marker = (props: MarkerProps) => <MapMarker {...props} />;
