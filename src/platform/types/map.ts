import type { ReactNode, Ref } from 'react';
import type { ViewProps } from 'react-native';

export type LatLng = { latitude: number; longitude: number };
/** A visible area: its middle, and its whole height and width in degrees. */
export type Region = LatLng & { latitudeDelta: number; longitudeDelta: number };

/** A rule in the styling format of Google's maps. */
export type MapStyleRule = {
  featureType?: string;
  elementType?: string;
  stylers: readonly { color?: string; visibility?: 'off' }[];
};

export type MapHandle = {
  animateCamera(camera: { center?: LatLng; zoom?: number }, options: { duration: number }): void;
  getCamera(): Promise<{ center: LatLng; zoom?: number }>;
};

type MapEvent<T> = { nativeEvent: T };

export type MapProps = Omit<ViewProps, 'ref'> & {
  ref?: Ref<MapHandle>;
  provider: 'google';
  customMapStyle: readonly MapStyleRule[];
  /** Read once, when the map is built. */
  initialRegion: Region;
  scrollEnabled?: boolean;
  zoomEnabled?: boolean;
  zoomTapEnabled?: boolean;
  rotateEnabled?: boolean;
  pitchEnabled?: boolean;
  showsScale?: boolean;
  showsUserLocation?: boolean;
  userLocationPriority?: 'low';
  userLocationUpdateInterval?: number;
  showsMyLocationButton?: boolean;
  toolbarEnabled?: boolean;
  moveOnMarkerPress?: boolean;
  onMapLoaded?: () => void;
  onUserLocationChange?: (event: MapEvent<{ coordinate?: LatLng }>) => void;
  onMarkerPress?: (event: MapEvent<{ id: string }>) => void;
  onPress?: (event: MapEvent<{ coordinate: LatLng }>) => void;
  onRegionChange?: (region: Region) => void;
  /** A movement has ended. */
  onRegionChangeComplete?: (region: Region, details: { isGesture?: boolean }) => void;
};

export type MarkerProps = {
  identifier: string;
  coordinate: LatLng;
  /** The point of the content that stands on the coordinate, from 0 to 1. */
  anchor: { x: number; y: number };
  zIndex?: number;
  /** The map draws a still picture of the content again while this is true. */
  tracksViewChanges?: boolean;
  children: ReactNode;
};
