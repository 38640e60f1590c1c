import { createHash } from 'node:crypto';
import { mkdir, readdir, readFile, rename, rm, writeFile } from 'node:fs/promises';
import { renderAsync } from '@resvg/resvg-js';
import { DAY } from '../season.ts';

/** Those drawn last: several people at a time look at the same ones. */
const drawn = new Map<string, Promise<Buffer>>();
const MOST_DRAWN = 200;

/** Here they are kept for the next start, and for the many services of the tests. Another day shows other events. */
const FOLDER = '.cache/pictures';
const today = String(Math.floor(Date.now() / DAY));

let folder: Promise<string> | undefined;

async function openFolder(): Promise<string> {
  await mkdir(`${FOLDER}/${today}`, { recursive: true });
  const old = (await readdir(FOLDER)).filter((name) => name !== today);
  // Services of another day may be drawing there: what can't go now goes at another start.
  await Promise.allSettled(old.map((name) => rm(`${FOLDER}/${name}`, { recursive: true, force: true })));
  return `${FOLDER}/${today}`;
}

async function findOrDraw(drawing: string): Promise<Buffer> {
  const name = createHash('sha256').update(drawing).digest('hex');
  const file = `${await (folder ??= openFolder())}/${name}.png`;
  const kept = await readFile(file).catch(() => undefined);
  if (kept) return kept;
  const pixels = (await renderAsync(drawing, { font: { loadSystemFonts: false } })).asPng();
  // Others may be writing it, too: it takes its name when it is whole. What can't be kept is drawn again.
  const part = `${file}.${process.pid}`;
  await writeFile(part, pixels)
    .then(() => rename(part, file))
    .catch(() => {});
  return pixels;
}

/** In pixels, as real servers send them: drawings would cost the app a document each. */
export function toPixels(drawing: string): Promise<Buffer> {
  const known = drawn.get(drawing);
  if (known) return known;
  const pixels = findOrDraw(drawing);
  drawn.set(drawing, pixels);
  const [oldest] = drawn.keys();
  if (drawn.size > MOST_DRAWN && oldest !== undefined) drawn.delete(oldest);
  return pixels;
}
