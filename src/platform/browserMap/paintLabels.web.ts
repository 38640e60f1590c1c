import type { Drawing, Street } from './drawing.web';
import type { Painting } from './paintMap.web';
import { worldSide, type Spot } from './projection';

const SIZES: Record<string, number> = { 'administrative.locality': 17, 'poi.park': 11 };
const STREET_SIZE = 10.5;
const FACE = 'Roboto, system-ui, sans-serif';
/** Around each name. */
const GAP = 6;
/** Names may begin outside the window. */
const MARGIN = 90;

type Box = readonly [left: number, top: number, right: number, bottom: number];
type Name = Spot & { kind: string; name: string; size: number; angle?: number };

const widths = new Map<string, number>();

function widthOf(context: CanvasRenderingContext2D, text: string): number {
  const key = context.font + text;
  let width = widths.get(key);
  if (width === undefined) widths.set(key, (width = context.measureText(text).width));
  return width;
}

/** The point so far along a street. */
function pointAt({ points, ways }: Street, way: number): Spot {
  const next = Math.max(
    1,
    ways.findIndex((length) => length >= way),
  );
  const [from, to] = [points[next - 1]!, points[next]!];
  const [before, after] = [ways[next - 1]!, ways[next]!];
  const share = (way - before) / (after - before || 1);
  return { x: from.x + (to.x - from.x) * share, y: from.y + (to.y - from.y) * share };
}

/** Writes the names that have room, the most important first. */
export function createLabelPainter(context: CanvasRenderingContext2D, painting: Painting, scale: number) {
  const { camera, width, height, ratio, colours } = painting;
  const taken: Box[] = [];
  context.textAlign = 'center';
  context.textBaseline = 'middle';
  context.lineWidth = 3;

  const isSeen = ({ x, y }: Spot) => x > -MARGIN && y > -MARGIN && x < width + MARGIN && y < height + MARGIN;

  function write({ kind, name, x, y, size, angle = 0 }: Name): void {
    const fill = colours(kind, 'labels.text.fill');
    const long = widthOf(context, name);
    const halfWidth = (Math.abs(Math.cos(angle)) * long + size) / 2 + GAP;
    const halfHeight = (Math.abs(Math.sin(angle)) * long + size) / 2 + GAP;
    const box: Box = [x - halfWidth, y - halfHeight, x + halfWidth, y + halfHeight];
    const isFree = taken.every(
      ([left, top, right, bottom]) => box[0] >= right || box[2] <= left || box[1] >= bottom || box[3] <= top,
    );
    if (!fill || !isFree) return;
    taken.push(box);
    const [cosine, sine] = [ratio * Math.cos(angle), ratio * Math.sin(angle)];
    context.setTransform(cosine, sine, -sine, cosine, ratio * x, ratio * y);
    context.strokeStyle = colours(kind, 'labels.text.stroke') ?? 'transparent';
    context.fillStyle = fill;
    context.strokeText(name, 0, 0);
    context.fillText(name, 0, 0);
  }

  return {
    paint({ origin, labels, streets }: Drawing): void {
      const toWindow = ({ x, y }: Spot): Spot => ({
        x: width / 2 + (origin.x - camera.x) * worldSide(camera.zoom) + x * scale,
        y: height / 2 + (origin.y - camera.y) * worldSide(camera.zoom) + y * scale,
      });
      for (const { kind, rank, name, ...spot } of labels) {
        if (rank > camera.zoom) break;
        const at = toWindow(spot);
        if (!isSeen(at)) continue;
        const size = SIZES[kind] ?? 12;
        context.font = `${kind === 'administrative.locality' ? 600 : 500} ${size}px ${FACE}`;
        write({ kind, name, size, ...at });
      }

      context.font = `500 ${STREET_SIZE}px ${FACE}`;
      // A long street bears its name several times. The steps double with the zoom, so that names stay where they are.
      const step = 300 / 2 ** Math.floor(camera.zoom - 12);
      for (const street of streets) {
        if (street.rank > camera.zoom) break;
        const length = street.ways.at(-1)!;
        const half = widthOf(context, street.name) / 2 / scale;
        for (let way = Math.max(half, Math.min(step / 2, length / 2)); way + half < length; way += step) {
          if (!isSeen(toWindow(pointAt(street, way)))) continue;
          const [from, to] = [pointAt(street, way - half), pointAt(street, way + half)];
          // No name bends round a corner.
          if (Math.hypot(to.x - from.x, to.y - from.y) < half * 1.97) continue;
          let angle = Math.atan2(to.y - from.y, to.x - from.x);
          if (Math.abs(angle) > Math.PI / 2) angle -= Math.sign(angle) * Math.PI;
          const middle = toWindow({ x: (from.x + to.x) / 2, y: (from.y + to.y) / 2 });
          write({ kind: street.kind, name: street.name, size: STREET_SIZE, angle, ...middle });
        }
      }
    },
  };
}
