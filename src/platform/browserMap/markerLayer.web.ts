import { worldSide, type Camera, type Size, type Spot } from './projection';

export type Pin = Spot & {
  element: HTMLElement;
  /** Draws its content, for which it waits until it first comes near the window. */
  show: () => void;
};

/** So many pins are drawn in one frame, for a thousand at once would hold up a finger. */
const SHOWN_AT_ONCE = 16;
/** A pin is as wide, and stands as high over its place. */
const PIN = 60;

/** Places the markers. While the map only moves, their layer moves as a whole. */
export function createMarkerLayer(onChange: () => void) {
  const pins = new Set<Pin>();
  const waiting = new Set<Pin>();
  let layer: HTMLElement | undefined;
  /** The camera for which the pins were placed. */
  let placed: Camera | undefined;

  function placeAll(camera: Camera, { width, height }: Size): void {
    placed = camera;
    const side = worldSide(camera.zoom);
    for (const pin of pins) {
      const [x, y] = [(pin.x - camera.x) * side, (pin.y - camera.y) * side];
      // Half a window more on each side, for the way until they are placed anew.
      const isNear = Math.abs(x) < width + PIN && Math.abs(y) < height + PIN;
      pin.element.style.display = isNear ? '' : 'none';
      if (!isNear) continue;
      pin.element.style.transform = `translate(${x.toFixed(1)}px, ${y.toFixed(1)}px)`;
      if (!pin.element.hasChildNodes()) waiting.add(pin);
    }
  }

  return {
    attach: (element: HTMLElement) => void (layer = element),
    add(pin: Pin): () => void {
      pins.add(pin);
      placed = undefined;
      onChange();
      return () => {
        pins.delete(pin);
        waiting.delete(pin);
      };
    },
    /** False while pins wait to be drawn. */
    place(camera: Camera, size: Size): boolean {
      if (!layer) return true;
      const moved = placed && Math.max(Math.abs(camera.x - placed.x), Math.abs(camera.y - placed.y));
      const reach = Math.min(size.width, size.height) / 2 / worldSide(camera.zoom);
      if (moved === undefined || placed?.zoom !== camera.zoom || moved > reach) placeAll(camera, size);
      const side = worldSide(camera.zoom);
      const left = size.width / 2 + (placed!.x - camera.x) * side;
      const top = size.height / 2 + (placed!.y - camera.y) * side;
      layer.style.transform = `translate(${left.toFixed(1)}px, ${top.toFixed(1)}px)`;
      for (const pin of [...waiting].slice(0, SHOWN_AT_ONCE)) {
        waiting.delete(pin);
        pin.show();
      }
      return waiting.size === 0;
    },
  };
}

export type MarkerLayer = ReturnType<typeof createMarkerLayer>;
