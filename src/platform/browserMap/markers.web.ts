import type { ReactNode } from 'react';
import { createListeners } from '../inner/listeners';
import { pictureOf, type MarkerPicture } from './markerPicture.web';
import { worldSide, type Camera, type Size, type Spot } from './projection';

type MarkerRecord = {
  spot: Spot;
  /** The point of the picture that stands on the spot, from 0 to 1. */
  anchor: Spot;
  zIndex: number;
  content: ReactNode;
};
type Pin = MarkerRecord & { id: string; picture?: MarkerPicture; isStale: boolean };
type Box = { left: number; top: number; width: number; height: number };

/** So many contents are drawn at once, for a thousand would hold up a finger. */
const BATCH = 16;

/** The markers of a map. What they show is drawn out of sight once, and then as a picture. */
export function createMarkers(redraw: () => void) {
  const pins = new Map<string, Pin>();
  const batches = createListeners<void>();
  let batch: readonly Pin[] = [];
  let sorted: Pin[] | undefined;

  /** From the back to the front: those further south stand before the others. */
  const inOrder = () => (sorted ??= [...pins.values()].sort((a, b) => a.zIndex - b.zIndex || a.spot.y - b.spot.y));

  function boxOf({ spot, anchor, picture }: Pin, camera: Camera, { width, height }: Size): Box | undefined {
    if (!picture) return undefined;
    const side = worldSide(camera.zoom);
    return {
      left: width / 2 + (spot.x - camera.x) * side - anchor.x * picture.width,
      top: height / 2 + (spot.y - camera.y) * side - anchor.y * picture.height,
      width: picture.width,
      height: picture.height,
    };
  }

  function drawNext(): void {
    if (batch.length > 0) return;
    batch = [...pins.values()].filter(({ isStale }) => isStale).slice(0, BATCH);
    if (batch.length > 0) batches.emit();
  }

  return {
    put(id: string, record: MarkerRecord): void {
      const before = pins.get(id);
      const isStale = !before || before.isStale || before.content !== record.content;
      pins.set(id, { ...record, id, picture: before?.picture, isStale });
      sorted = undefined;
      redraw();
    },
    remove(id: string): void {
      pins.delete(id);
      sorted = undefined;
      redraw();
    },
    /** The pins whose contents are to be drawn out of sight now. */
    batch: () => batch,
    onBatch: (listener: () => void) => batches.add(listener).remove,
    /** Takes the pictures of the batch. */
    async picture(contents: readonly HTMLElement[]): Promise<void> {
      const drawn = batch;
      const pictures = await Promise.all(contents.map(pictureOf));
      for (const [index, { id, content }] of drawn.entries()) {
        const pin = pins.get(id);
        if (!pin) continue;
        pin.picture = pictures[index];
        pin.isStale = pin.content !== content;
      }
      batch = [];
      redraw();
    },
    paint(context: CanvasRenderingContext2D, camera: Camera, size: Size): void {
      drawNext();
      for (const pin of inOrder()) {
        const box = boxOf(pin, camera, size);
        const isSeen =
          box && box.left < size.width && box.top < size.height && box.left > -box.width && box.top > -box.height;
        if (isSeen) context.drawImage(pin.picture!.canvas, box.left, box.top, box.width, box.height);
      }
    },
    /** The marker under a point of the window. */
    at(point: Spot, camera: Camera, size: Size): string | undefined {
      const hit = inOrder().findLast((pin) => {
        const box = boxOf(pin, camera, size);
        if (!box) return false;
        const [x, y] = [point.x - box.left, point.y - box.top];
        return x >= 0 && y >= 0 && x <= box.width && y <= box.height;
      });
      return hit?.id;
    },
  };
}

export type Markers = ReturnType<typeof createMarkers>;
