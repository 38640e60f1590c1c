import { onConnectionChange } from '../browser';
import { createListeners } from '../inner/listeners';
import { settings } from '../settings';
import { createDrawing, type Drawing } from './drawing.web';
import type { MapShape, MapTown } from './mapShape';
import { project, type Camera, type Spot } from './projection';

/** From here on the countries give way to the towns' own ground. */
export const TOWN_ZOOM = 8;
/** Parts of the world's side within which a town is near. */
const NEAR = 0.004;

/** After a failure nothing is asked for during so many milliseconds, however often a map is drawn. */
const PAUSE = 5000;
/** The end of a long outage may be noticed late, by this part of its length. */
const LATE = 1 / 12;

type Town = MapTown & { at: Spot; drawing?: Drawing; isAsked: boolean };

let world: Drawing | undefined;
let isWorldAsked = false;
let towns: Town[] = [];
let pause: ReturnType<typeof setTimeout> | undefined;
/** All pauses since the last answer. */
let rested = 0;

const arrivals = createListeners<void>();
export const onMapData = arrivals.add;

async function ask<T>(path: string): Promise<T> {
  const response = await fetch(`${settings.servicesUrl}/map${path}`);
  if (!response.ok) throw new Error(`The map answered ${response.status}`);
  const answer = (await response.json()) as T;
  rested = 0;
  return answer;
}

/** Then each map draws itself again, and asks for what it still lacks. */
function askAgain(): void {
  clearTimeout(pause);
  pause = undefined;
  arrivals.emit();
}

function rest(): void {
  if (pause) return;
  const length = Math.max(PAUSE, LATE * rested);
  rested += length;
  pause = setTimeout(askAgain, length);
}

async function loadWorld(): Promise<void> {
  isWorldAsked = true;
  try {
    const answer = await ask<{ towns: MapTown[]; shapes: MapShape[] }>('');
    towns = answer.towns.map((town) => ({ ...town, at: project(town), isAsked: false }));
    const names = towns.map(({ name, longitude, latitude }): MapShape => ({
      kind: 'administrative.locality',
      form: 'point',
      rank: 4,
      name,
      points: [[longitude, latitude]],
    }));
    world = createDrawing([...names, ...answer.shapes], { x: 0.5, y: 0.5 });
    arrivals.emit();
  } catch {
    isWorldAsked = false;
    rest();
  }
}

async function loadTown(town: Town): Promise<void> {
  town.isAsked = true;
  try {
    const { shapes } = await ask<{ shapes: MapShape[] }>(`/${town.id}`);
    town.drawing = createDrawing(shapes, town.at);
    arrivals.emit();
  } catch {
    town.isAsked = false;
    rest();
  }
}

/** What there is to draw around the camera; the rest is asked for, and `onMapData` tells when it has come. */
export function drawingsAt({ x, y, zoom }: Camera): { world: Drawing | undefined; towns: Drawing[] } {
  if (!isWorldAsked && !pause) void loadWorld();
  if (zoom < TOWN_ZOOM) return { world, towns: [] };
  const near = towns.filter(({ at }) => Math.hypot(at.x - x, at.y - y) < NEAR);
  for (const town of near) if (!town.isAsked && !pause) void loadTown(town);
  return { world, towns: near.flatMap(({ drawing }) => drawing ?? []) };
}

onConnectionChange((isOnline) => isOnline && askAgain());
