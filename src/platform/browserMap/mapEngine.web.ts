import type { MapHandle, MapProps, Region } from '../types/map';
import type { MapColours } from './mapColours';
import { drawingsAt, onMapData } from './mapData.web';
import { createMarkers } from './markers.web';
import { paintMap } from './paintMap.web';
import { cameraOf, drag, flight, hold, project, regionOf, unproject, type Camera, type Spot } from './projection';

/** What the camera does by itself: where it is after so many milliseconds, and whether it has arrived. */
type Motion = (elapsed: number) => { camera: Camera; isOver: boolean };

/** Pixels a millisecond below which a map that is let go stays where it is. */
const SLOWEST_GLIDE = 0.15;
const GLIDE = 300;

/** What the map's component was given last. */
type Given = { props: MapProps; colours: MapColours };
type MapParts = { root: HTMLElement; canvas: HTMLCanvasElement };

/** The camera, and a new picture whenever something has changed. */
export function createMapEngine(initial: Given) {
  let given = initial;
  let parts: MapParts | undefined;
  let size = { width: 0, height: 0 };
  let camera: Camera | undefined;
  let motion: { at: Motion; start?: number } | undefined;
  let isGesture = false;
  let hasMoved = false;
  let isSettling = false;
  let frame = 0;
  let here: Spot | undefined;

  const redraw = () => {
    if (parts) frame ||= requestAnimationFrame(paint);
  };
  const markers = createMarkers(redraw);

  function advance(now: number): void {
    if (!motion) return;
    // The frame that starts a motion already shows some of it.
    motion.start ??= now - 16;
    const step = motion.at(now - motion.start);
    camera = hold(step.camera, size);
    hasMoved = true;
    if (!step.isOver) return;
    motion = undefined;
    isSettling = true;
  }

  function paint(now: number): void {
    frame = 0;
    if (!parts || !size.width) return;
    camera ??= cameraOf(given.props.initialRegion, size);
    advance(now);
    const context = parts.canvas.getContext('2d', { alpha: false });
    const ratio = globalThis.devicePixelRatio;
    if (context) {
      paintMap(context, { camera, ...size, ratio, colours: given.colours, here, ...drawingsAt(camera) });
      context.setTransform(ratio, 0, 0, ratio, 0, 0);
      markers.paint(context, camera, size);
    }
    if (hasMoved || isSettling) tell(regionOf(camera, size));
    if (motion) redraw();
  }

  function tell(region: Region): void {
    // For browser tests, which can't see into a canvas.
    if (parts) parts.root.dataset.region = JSON.stringify(region);
    if (hasMoved) given.props.onRegionChange?.(region);
    if (isSettling) given.props.onRegionChangeComplete?.(region, { isGesture });
    hasMoved = false;
    isSettling = false;
  }

  function start(at: Motion, byGesture: boolean): void {
    motion = { at };
    isGesture = byGesture;
    isSettling = false;
    redraw();
  }

  const flyTo = (target: Camera, duration: number, byGesture: boolean) => {
    const from = camera;
    if (!from) return;
    const to = hold(target, size);
    // What is drawn there is asked for on the way.
    drawingsAt(to);
    start((elapsed) => {
      const time = duration > 0 ? elapsed / duration : 1;
      return { camera: flight(from, to, time), isOver: time >= 1 };
    }, byGesture);
  };

  const handle: MapHandle = {
    animateCamera({ center, zoom }, { duration }) {
      if (camera) flyTo({ ...camera, ...(center && project(center)), zoom: zoom ?? camera.zoom }, duration, false);
    },
    getCamera: async () => {
      const { initialRegion } = given.props;
      return camera ? { center: unproject(camera), zoom: camera.zoom } : { center: initialRegion };
    },
  };

  return {
    markers,
    handle,
    redraw,
    props: () => given.props,
    update(next: Given): void {
      if (next.colours !== given.colours) redraw();
      given = next;
    },
    flyTo,
    size: () => size,
    camera: () => camera,
    /** Shows where the user is. */
    setHere(position: Spot): void {
      here = position;
      redraw();
    },
    /** A finger stops the map; true when there was something to stop. */
    stop(): boolean {
      const wasMoving = motion !== undefined;
      motion = undefined;
      return wasMoving;
    },
    /** A finger or the wheel moves the map. */
    pull(next: Camera): void {
      motion = undefined;
      camera = hold(next, size);
      isGesture = true;
      hasMoved = true;
      redraw();
    },
    /** The map is let go at so many pixels a millisecond. */
    release(speed: Spot = { x: 0, y: 0 }): void {
      const from = camera;
      if (!from || Math.hypot(speed.x, speed.y) < SLOWEST_GLIDE) {
        isSettling = true;
        return redraw();
      }
      start((elapsed) => {
        const way = GLIDE * (1 - Math.exp(-elapsed / GLIDE));
        return { camera: drag(from, { x: speed.x * way, y: speed.y * way }), isOver: elapsed > 5 * GLIDE };
      }, true);
    },
    mount(drawn: MapParts): () => void {
      const { root, canvas } = drawn;
      parts = drawn;
      const fit = () => {
        const { clientWidth: width, clientHeight: height } = root;
        if (!width || !height || (width === size.width && height === size.height)) return;
        size = { width, height };
        canvas.width = width * globalThis.devicePixelRatio;
        canvas.height = height * globalThis.devicePixelRatio;
        isSettling ||= camera === undefined;
        // A canvas is empty after that, and must not be seen so.
        cancelAnimationFrame(frame);
        paint(performance.now());
      };
      fit();
      const observer = new ResizeObserver(fit);
      observer.observe(root);
      const data = onMapData(redraw);
      return () => {
        observer.disconnect();
        data.remove();
        cancelAnimationFrame(frame);
        frame = 0;
        parts = undefined;
      };
    },
  };
}

export type MapEngine = ReturnType<typeof createMapEngine>;
