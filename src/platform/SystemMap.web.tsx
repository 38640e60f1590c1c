import {
  createContext,
  use,
  useEffect,
  useImperativeHandle,
  useLayoutEffect,
  useMemo,
  useRef,
  useState,
  useSyncExternalStore,
  type CSSProperties,
} from 'react';
import { View } from 'react-native';
import { listenToGestures } from './browserMap/gestures.web';
import { readColours } from './browserMap/mapColours';
import { createMapEngine } from './browserMap/mapEngine.web';
import type { Markers } from './browserMap/markers.web';
import { project } from './browserMap/projection';
import { watchPosition } from './standIns/positionStandIn';
import type { MapProps, MarkerProps } from './types/map';

export type * from './types/map';

const MarkersContext = createContext<Markers | undefined>(undefined);

/** A map of a made-up world, drawn on a canvas. */
export function SystemMap(props: MapProps) {
  const { ref, children, customMapStyle, style, testID, onLayout } = props;
  const { scrollEnabled = true, showsUserLocation = false, userLocationUpdateInterval = 5000 } = props;
  const root = useRef<HTMLDivElement>(null);
  const canvas = useRef<HTMLCanvasElement>(null);
  const colours = useMemo(() => readColours(customMapStyle), [customMapStyle]);
  const [engine] = useState(() => createMapEngine({ props, colours }));
  useLayoutEffect(() => engine.update({ props, colours }));

  useImperativeHandle(ref, () => engine.handle, [engine]);
  useEffect(() => engine.mount({ root: root.current!, canvas: canvas.current! }), [engine]);
  useEffect(() => engine.props().onMapLoaded?.(), [engine]);
  useEffect(() => (scrollEnabled ? listenToGestures(root.current!, engine) : undefined), [engine, scrollEnabled]);
  useEffect(() => {
    if (!showsUserLocation) return undefined;
    const watch = watchPosition(userLocationUpdateInterval, (coordinate) => {
      engine.setHere(project(coordinate));
      engine.props().onUserLocationChange?.({ nativeEvent: { coordinate } });
    });
    return () => watch.remove();
  }, [engine, showsUserLocation, userLocationUpdateInterval]);

  return (
    <View testID={testID} style={style} onLayout={onLayout}>
      <div ref={root} style={scrollEnabled ? rootStyle : { ...rootStyle, touchAction: undefined }}>
        <canvas ref={canvas} style={canvasStyle} />
        <MarkersContext value={engine.markers}>{children}</MarkersContext>
        <MarkerContents markers={engine.markers} />
      </div>
    </View>
  );
}

export function Marker({ identifier, coordinate, anchor, zIndex = 0, children }: MarkerProps) {
  const { latitude, longitude } = coordinate;
  const markers = use(MarkersContext);
  useLayoutEffect(
    () => markers?.put(identifier, { spot: project({ latitude, longitude }), anchor, zIndex, content: children }),
    [markers, identifier, latitude, longitude, anchor, zIndex, children],
  );
  useLayoutEffect(() => () => markers?.remove(identifier), [markers, identifier]);
  return null;
}

/** Draws what markers show out of sight, for their pictures. */
function MarkerContents({ markers }: { markers: Markers }) {
  const root = useRef<HTMLDivElement>(null);
  const batch = useSyncExternalStore(markers.onBatch, markers.batch);
  useLayoutEffect(() => {
    if (batch.length > 0) void markers.picture([...root.current!.children] as HTMLElement[]);
  }, [markers, batch]);
  return (
    <div ref={root} aria-hidden style={contentsStyle}>
      {batch.map(({ content }, index) => (
        <div key={index} style={contentStyle}>
          {content}
        </div>
      ))}
    </div>
  );
}

const rootStyle: CSSProperties = {
  position: 'absolute',
  inset: 0,
  overflow: 'hidden',
  isolation: 'isolate',
  userSelect: 'none',
  touchAction: 'none',
};
const canvasStyle: CSSProperties = { position: 'absolute', inset: 0, width: '100%', height: '100%' };
const contentsStyle: CSSProperties = { position: 'absolute', visibility: 'hidden', pointerEvents: 'none' };
const contentStyle: CSSProperties = { position: 'absolute', width: 'max-content' };
