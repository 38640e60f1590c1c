/*
 * Draws the pictures of posts and the stills of videos as SVG text. Both exported functions choose
 * a shot, which is a scene and who stands in it, and hand it to shoot, which stacks the layers.
 * They then cut the 1200 by 800 drawing to the wanted frame through the viewBox.
 */
import type { Boxer } from '../boxers.ts';
import { hash, random, type Random } from '../seed.ts';
import { figure, lookOf } from './boxer.ts';
import { pressTable, sceneOf, sparring, type Scene } from './scenes.ts';
import { PALETTES, svg, type Palette } from './svg.ts';

type People = 'none' | 'first' | 'second' | 'two';
type Shot = readonly [Scene, People];

/** In the order of the texts that they go with. */
const SHOTS: Record<string, readonly Shot[]> = {
  news: [
    ['press', 'two'],
    ['gym', 'first'],
    ['gym', 'first'],
    ['press', 'second'],
    ['arena', 'none'],
    ['arena', 'two'],
    ['gym', 'second'],
    ['mountains', 'first'],
  ],
  post: [
    ['city', 'first'],
    ['gym', 'none'],
    ['press', 'second'],
    ['arena', 'none'],
  ],
  video: [
    ['arena', 'first'],
    ['gym', 'second'],
    ['arena', 'none'],
  ],
  poll: [
    ['arena', 'two'],
    ['city', 'two'],
    ['arena', 'first'],
  ],
};
const GALLERY: readonly Shot[] = [
  ['gym', 'first'],
  ['arena', 'second'],
  ['city', 'none'],
  ['mountains', 'second'],
];

function shoot([scene, people]: Shot, boxers: readonly Boxer[], palette: Palette, draw: Random): string {
  // Past 600, the middle of the drawing, the negative x scale mirrors the figure: at 812 it is
  // flipped, at 392 it is not.
  const person = (index: number, x: number, y: number, scale: number) =>
    `<g transform="translate(${x} ${y}) scale(${x > 600 ? -scale : scale} ${scale})">${figure(lookOf(boxers[index]!), `p${index}`)}</g>`;
  const x = 600 + draw.pick([-90, -40, 50]);
  // Every entry is built before one is chosen, so even a shot without people needs two boxers in
  // the list.
  const cast = {
    none: scene === 'arena' ? sparring(600, 712, 1.25, ['#a06a41', '#4b2c1a']) : '',
    first: person(0, x, 330, 1.3),
    second: person(1, x, 330, 1.3),
    two: person(1, 812, 342, 1.12) + person(0, 392, 332, 1.18),
  }[people];
  // SVG paints in document order, so the press table has to come last to stand in front of the
  // people.
  return sceneOf(scene, palette, draw) + cast + (scene === 'press' ? pressTable(palette) : '');
}

/** The main picture of a post, or one of its gallery ("2", "3", ...). */
export function storyPicture(
  id: number,
  type: string,
  turn: number,
  boxers: readonly Boxer[],
  name: string,
  isThumb: boolean,
): string {
  const shots = SHOTS[type]!;
  const extra = Number(name) || 0;
  // A name that is no number gives 0 and means the main picture. With id 10, "2" takes gallery
  // shot 12 % 4 = 0 and "3" takes shot 1.
  const shot = extra ? GALLERY[(id + extra) % GALLERY.length]! : shots[turn % shots.length]!;
  const content = shoot(shot, boxers, PALETTES[(id * 3 + extra) % PALETTES.length]!, random('story', id, name));
  return isThumb ? svg('200 0 800 800', 480, 480, content) : svg('0 0 1200 800', 1200, 800, content);
}

/** The still of a video, known by its id alone. */
export function videoStill(video: string, boxers: readonly Boxer[]): string {
  const draw = random('still', video);
  const shots = Object.values(SHOTS).flat();
  const content = shoot(
    shots[hash(video) % shots.length]!,
    [draw.pick(boxers), draw.pick(boxers)],
    draw.pick(PALETTES),
    draw,
  );
  return svg('0 40 1200 675', 960, 540, content);
}
