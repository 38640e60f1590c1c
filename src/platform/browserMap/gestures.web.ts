import type { MapEngine } from './mapEngine.web';
import { drag, spotAt, unproject, zoomAround, type Spot } from './projection';

/** Movements shorter than this are a press. */
const SLOP = 6;
/** The last movements, of so many milliseconds, tell how fast the map is let go. */
const TRAIL = 90;
const WHEEL_PAUSE = 150;
const TAP_ZOOM = 250;

const between = (a: Spot, b: Spot): Spot => ({ x: (a.x + b.x) / 2, y: (a.y + b.y) / 2 });
const distance = (a: Spot, b: Spot) => Math.hypot(a.x - b.x, a.y - b.y);

/** Moves the map by finger, mouse and wheel, and tells what was pressed. */
export function listenToGestures(root: HTMLElement, engine: MapEngine): () => void {
  const end = new AbortController();
  const on = <Name extends keyof HTMLElementEventMap>(
    name: Name,
    listener: (event: HTMLElementEventMap[Name]) => void,
  ) => root.addEventListener(name, listener, { signal: end.signal, passive: false });

  const fingers = new Map<number, Spot>();
  let trail: (Spot & { time: number })[] = [];
  let isMoved = false;
  let hasStopped = false;
  let wheelTimer: ReturnType<typeof setTimeout> | undefined;

  const spotOf = ({ clientX, clientY }: MouseEvent): Spot => {
    const { left, top } = root.getBoundingClientRect();
    return { x: clientX - left, y: clientY - top };
  };

  on('pointerdown', (event) => {
    if (fingers.size === 0) {
      isMoved = false;
      hasStopped = engine.stop();
    }
    fingers.set(event.pointerId, spotOf(event));
    trail = [];
  });

  on('pointermove', (event) => {
    const camera = engine.camera();
    const before = fingers.get(event.pointerId);
    if (!before || !camera) return;
    const now = spotOf(event);
    const other = [...fingers].find(([id]) => id !== event.pointerId)?.[1];
    if (!isMoved && !other && distance(before, now) < SLOP) return;
    if (!isMoved) root.setPointerCapture(event.pointerId);
    isMoved = true;
    fingers.set(event.pointerId, now);
    const [from, to] = other ? [between(before, other), between(now, other)] : [before, now];
    const dragged = drag(camera, { x: to.x - from.x, y: to.y - from.y });
    const spread = other ? Math.log2(distance(now, other) / distance(before, other)) : 0;
    engine.pull(spread ? zoomAround(dragged, engine.size(), camera.zoom + spread, to) : dragged);
    trail = [...trail.filter(({ time }) => event.timeStamp - time < TRAIL), { ...to, time: event.timeStamp }];
  });

  const lift = (event: PointerEvent) => {
    if (!fingers.delete(event.pointerId)) return;
    const [first, last] = [trail[0], trail.at(-1)];
    trail = [];
    if (fingers.size > 0) return;
    if (!isMoved || !first || !last) {
      // Whoever waits for the end of a movement hears of it also when a finger ended it.
      if (isMoved || hasStopped) engine.release();
      return;
    }
    const time = Math.max(16, event.timeStamp - first.time);
    engine.release({ x: (last.x - first.x) / time, y: (last.y - first.y) / time });
  };
  on('pointerup', lift);
  on('pointercancel', lift);

  on('wheel', (event) => {
    event.preventDefault();
    const camera = engine.camera();
    if (!camera) return;
    const step = event.ctrlKey ? 0.01 : event.deltaMode ? 0.05 : 0.0025;
    engine.pull(zoomAround(camera, engine.size(), camera.zoom - event.deltaY * step, spotOf(event)));
    clearTimeout(wheelTimer);
    wheelTimer = setTimeout(() => engine.release(), WHEEL_PAUSE);
  });

  on('dblclick', (event) => {
    const camera = engine.camera();
    if (camera) engine.flyTo(zoomAround(camera, engine.size(), camera.zoom + 1, spotOf(event)), TAP_ZOOM, true);
  });

  on('click', (event) => {
    const camera = engine.camera();
    if (isMoved || !camera) return;
    const point = spotOf(event);
    const id = engine.markers.at(point, camera, engine.size());
    if (id !== undefined) return engine.props().onMarkerPress?.({ nativeEvent: { id } });
    const coordinate = unproject(spotAt(camera, engine.size(), point));
    engine.props().onPress?.({ nativeEvent: { coordinate } });
  });

  return () => {
    end.abort();
    clearTimeout(wheelTimer);
  };
}
