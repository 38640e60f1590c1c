import {
  createContext,
  use,
  useEffect,
  useImperativeHandle,
  useLayoutEffect,
  useMemo,
  useRef,
  useState,
  type CSSProperties,
} from 'react';
import { View } from 'react-native';
import { listenToGestures } from './browserMap/gestures.web';
import { readColours } from './browserMap/mapColours';
import { createMapEngine } from './browserMap/mapEngine.web';
import type { MarkerLayer } from './browserMap/markerLayer.web';
import { project } from './browserMap/projection';
import { watchPosition } from './standIns/positionStandIn';
import type { MapProps, MarkerProps } from './types/map';

export type * from './types/map';

const Markers = createContext<MarkerLayer | undefined>(undefined);

/** A map of a made-up world, drawn on a canvas. */
export function SystemMap(props: MapProps) {
  const { ref, children, customMapStyle, style, testID, onLayout } = props;
  const { scrollEnabled = true, showsUserLocation = false, userLocationUpdateInterval = 5000 } = props;
  const root = useRef<HTMLDivElement>(null);
  const canvas = useRef<HTMLCanvasElement>(null);
  const pins = useRef<HTMLDivElement>(null);
  const colours = useMemo(() => readColours(customMapStyle), [customMapStyle]);
  const [engine] = useState(() => createMapEngine({ props, colours }));
  useLayoutEffect(() => engine.update({ props, colours }));

  useImperativeHandle(ref, () => engine.handle, [engine]);
  useEffect(() => engine.mount({ root: root.current!, canvas: canvas.current!, pins: pins.current! }), [engine]);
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
        <div ref={pins} style={pinsStyle}>
          <Markers value={engine.markers}>{children}</Markers>
        </div>
      </div>
    </View>
  );
}

export function Marker({ identifier, coordinate, anchor, zIndex = 0, children }: MarkerProps) {
  const { latitude, longitude } = coordinate;
  const element = useRef<HTMLDivElement>(null);
  const markers = use(Markers);
  const [isShown, setShown] = useState(false);
  const spot = useMemo(() => project({ latitude, longitude }), [latitude, longitude]);
  useLayoutEffect(
    () => markers?.add({ ...spot, element: element.current!, show: () => setShown(true) }),
    [markers, spot],
  );
  // Those further south stand in front.
  const depth = Math.round((zIndex + spot.y) * 1e6);
  return (
    <div ref={element} data-marker={identifier} style={{ ...markerStyle, zIndex: depth }}>
      {isShown ? (
        <div style={{ transform: `translate(${-100 * anchor.x}%, ${-100 * anchor.y}%)` }}>{children}</div>
      ) : null}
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
const canvasStyle: CSSProperties = { position: 'absolute', width: '100%', height: '100%' };
const pinsStyle: CSSProperties = { position: 'absolute', left: 0, top: 0, willChange: 'transform' };
const markerStyle: CSSProperties = { position: 'absolute', left: 0, top: 0, cursor: 'pointer' };
