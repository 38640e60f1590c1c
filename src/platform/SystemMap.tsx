import { useImperativeHandle } from 'react';
import { View } from 'react-native';
import type { MapProps, MarkerProps } from './types/map';

export type * from './types/map';

/** An empty ground, for want of a map. */
export function SystemMap({ ref, initialRegion, style, onLayout, testID }: MapProps) {
  useImperativeHandle(ref, () => ({
    animateCamera() {},
    getCamera: () => Promise.resolve({ center: initialRegion }),
  }));
  return <View testID={testID} style={style} onLayout={onLayout} />;
}

export const Marker = (_props: MarkerProps) => null;
