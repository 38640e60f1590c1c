/*
 * Paints backdrops as SVG markup, to be wrapped by the caller in an svg element or a larger
 * picture. Callers reach the general scenes by name through sceneOf and the rooms of places
 * through interiors. Whatever comes later in the markup covers what came before, so the order of
 * the parts is their depth. Random numbers are taken from the one source passed in, so adding or
 * moving a draw changes the parts drawn after it. Gradients are found by id, and those ids must
 * stay unique in the finished picture, including ids such as shade and flash in poster.ts.
 */
import type { Random } from '../seed.ts';
import { lettering } from './lettering.ts';
import { both, darker, glow, gradient, lighter, mix, type Palette } from './svg.ts';

/** Places behind the people, all 1200 by 800. */
export type Scene = 'arena' | 'gym' | 'press' | 'mountains' | 'city';

const range = (count: number) => Array.from({ length: count }, (_, index) => index);

/** Two small boxers at work, their feet at x/y. */
export function sparring(x: number, y: number, size: number, colors: readonly [string, string]): string {
  // The boxer is drawn facing left. Side 1 stands 58 to the right and keeps that direction; side
  // -1 stands to the left and is mirrored by the negative x scale, so the two face each other. At
  // size 1 their front gloves sit at x + 9 and x - 9 and overlap.
  const boxer = (side: number, color: string) =>
    `<g transform="translate(${x + side * 58 * size} ${y}) scale(${side * size} ${size})" fill="${color}" stroke="${color}" stroke-linecap="round" stroke-linejoin="round"><circle cx="-6" cy="-196" r="19" stroke="none"/><path d="M8-154L2-96" stroke-width="46"/><path d="M2-92L-20-50L-16-6M6-92L30-52L42-6" stroke-width="20" fill="none"/><path d="M-2-160L-34-138L-46-168M14-158L-8-126L-32-144" stroke-width="15" fill="none"/><path d="M-20-96H26L30-62H-22Z" fill="#ffffff" stroke="#ffffff" stroke-width="6"/><g fill="#dc2626" stroke="none"><circle cx="-49" cy="-174" r="15"/><circle cx="-37" cy="-148" r="15"/></g></g>`;
  return boxer(1, colors[0]) + boxer(-1, colors[1]);
}

function arena({ back, deep, accent }: Palette, draw: Random): string {
  const night = darker(deep, 0.55);
  // Before the shared shift, a beam's left foot is at most 300 and its right foot at least 340, so
  // the edges do not cross and the beam is at least 40 wide there.
  const beams = range(5)
    .map(
      (index) =>
        `<path d="M${140 + index * 230} -20L${draw.int(-100, 300) + index * 200} 640H${draw.int(340, 420) + index * 200}Z" fill="url(#beam)"/>`,
    )
    .join('');
  const crowd = range(3)
    .map((row) => {
      // Rows run back to front, each 44 lower and covering the one behind. The number passed with
      // night rises 0, 0.28, 0.56, which sets the rows apart.
      const color = mix(mix(deep, back, 0.55 - row * 0.12), night, row * 0.28);
      return range(26)
        .map((seat) => {
          // 26 seats at 48 span 0 to 1200; each row starts 20 further right so that heads do not
          // line up.
          const x = seat * 48 + draw.int(-9, 9) + row * 20;
          const y = 396 + row * 44 + draw.int(-9, 9);
          return `<circle cx="${x}" cy="${y}" r="17" fill="${color}"/><path d="M${x - 28} ${y + 58}Q${x - 26} ${y + 17} ${x} ${y + 17}Q${x + 26} ${y + 17} ${x + 28} ${y + 58}Z" fill="${color}"/>`;
        })
        .join('');
    })
    .join('');
  const ropes = [470, 506, 542]
    .map((y, index) => `<path d="M176 ${y}H1024" stroke="${['#f8fafc', back, '#f8fafc'][index]}" stroke-width="8"/>`)
    .join('');
  // Posts are painted after the ropes and hide their ends: 176 lies inside the left post, 160 to
  // 186, and 1024 inside the right one, 1014 to 1040.
  const post = (x: number) =>
    `<rect x="${x}" y="440" width="26" height="150" rx="6" fill="${back}"/><rect x="${x}" y="440" width="26" height="14" rx="5" fill="${accent}"/>`;
  return `<defs>${gradient('sky', night, mix(deep, back, 0.35))}${gradient('mat', lighter(back, 0.78), lighter(back, 0.45))}<linearGradient id="beam" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="${accent}" stop-opacity=".42"/><stop offset="1" stop-color="${accent}" stop-opacity="0"/></linearGradient></defs>
<rect width="1200" height="800" fill="url(#sky)"/>${crowd}${beams}
<path d="M160 580H1040L1230 800H-30Z" fill="url(#mat)"/>${ropes}${post(160)}${post(1014)}`;
}

function gym({ back, deep, accent }: Palette, draw: Random): string {
  const wall = mix(deep, back, 0.45);
  // Forty bricks land on random cells of a 62 by 32 grid, and two may share a cell. The lowest
  // possible one ends at 570, above the floor at 640.
  const bricks = range(40)
    .map(
      () =>
        `<rect x="${draw.int(0, 19) * 62}" y="${draw.int(0, 17) * 32}" width="56" height="26" rx="3" fill="#ffffff" opacity="${draw.pick([0.04, 0.06, 0.09])}"/>`,
    )
    .join('');
  const panes = range(12)
    .map(
      (index) =>
        `<rect x="${100 + (index % 4) * 84}" y="${70 + Math.floor(index / 4) * 92}" width="76" height="84" fill="${lighter(accent, 0.25 + (index % 3) * 0.15)}"/>`,
    )
    .join('');
  // A bag starts at 186, so a length below 454 keeps it above the floor line at 640; 360 ends at
  // 546. The white band moves with the length.
  const bag = (x: number, color: string, length: number) =>
    `<path d="M${x - 34} 190L${x} 90L${x + 34} 190M${x} -10V90" stroke="#cbd5e1" stroke-width="5" fill="none"/><rect x="${x - 52}" y="186" width="104" height="${length}" rx="34" fill="${color}"/><rect x="${x + 10}" y="186" width="42" height="${length}" rx="21" fill="#000000" opacity=".22"/><rect x="${x - 52}" y="${186 + length * 0.42}" width="104" height="30" fill="#ffffff" opacity=".8"/>`;
  return `<defs>${gradient('wall', wall, darker(wall, 0.4))}${glow('window', accent, 0.5)}</defs>
<rect width="1200" height="800" fill="url(#wall)"/>${bricks}
<rect x="86" y="56" width="352" height="298" rx="6" fill="${darker(deep, 0.4)}"/>${panes}
<path d="M100 354L-60 800H620L436 354Z" fill="${accent}" opacity=".13"/><circle cx="270" cy="210" r="420" fill="url(#window)"/>
<path d="M0 640H1200V800H0Z" fill="${darker(deep, 0.45)}"/><path d="M0 640H1200" stroke="${accent}" stroke-width="4" opacity=".35"/>
${bag(1040, darker(back, 0.15), 360)}${bag(880, mix(back, '#1f2937', 0.55), 290)}
<path d="M500 700V770M740 700V770" stroke="${darker(accent, 0.6)}" stroke-width="16"/><rect x="470" y="676" width="300" height="26" rx="6" fill="${darker(accent, 0.35)}"/>
<path d="M520 676C512 640 530 622 556 624C582 624 590 650 582 676ZM600 676C592 640 610 622 636 624C662 624 670 650 662 676Z" fill="${lighter(back, 0.2)}"/><rect x="700" y="612" width="26" height="64" rx="8" fill="#e2e8f0"/><rect x="705" y="600" width="16" height="14" fill="${back}"/>`;
}

function press({ back, deep, accent }: Palette): string {
  const signs = range(24)
    .map((index) => {
      // Six signs a row, odd rows shifted by half a step: index 7 is column 1 of row 1, at x 348,
      // y 190. x is the middle of a sign, so one at 0 is cut by the edge.
      const x = (index % 6) * 232 + (Math.floor(index / 6) % 2 ? 116 : 0);
      return lettering(index % 2 ? 'CORVANE' : 'FIGHT NIGHT', {
        x,
        y: 60 + Math.floor(index / 6) * 130,
        width: 150,
        height: 24,
        color: index % 2 ? accent : '#ffffff',
      });
    })
    .join('');
  return `<defs>${gradient('panel', mix(deep, back, 0.25), darker(deep, 0.25))}</defs><rect width="1200" height="800" fill="url(#panel)"/><g opacity=".5">${signs}</g>`;
}

/** Stands in front of the people at a press conference. */
export function pressTable({ back, deep }: Palette): string {
  const microphone = (x: number, lean: number) =>
    `<path d="M${x} 680L${x + lean} 590" stroke="#111827" stroke-width="9"/><rect x="${x + lean - 17}" y="534" width="34" height="64" rx="17" fill="#1f2937"/><path d="M${x + lean - 17} 566H${x + lean + 17}" stroke="#9ca3af" stroke-width="4"/>`;
  // The table starts at 646 and is painted last to hide the feet of the stands, which reach down
  // to 680.
  return `${microphone(430, 26)}${microphone(600, 0)}${microphone(770, -26)}<rect y="646" width="1200" height="160" fill="${darker(deep, 0.5)}"/><rect y="646" width="1200" height="12" fill="${back}"/>`;
}

function mountains({ back, deep, accent }: Palette, draw: Random): string {
  // Even points rise by the full height, odd ones by a quarter, plus up to 40. For 520 and 210 the
  // first top lies between 310 and 270, the second between 467.5 and 427.5. The path closes along
  // the bottom edge so that it can be filled.
  const ridge = (y: number, height: number) =>
    `M0 800V${y}${range(7)
      .map((index) => `L${100 + index * 190} ${y - (index % 2 ? height * 0.25 : height) - draw.int(0, 40)}`)
      .join('')}L1200 ${y}V800Z`;
  const sun = draw.int(300, 900);
  return `<defs>${gradient('dawn', mix(back, deep, 0.35), lighter(accent, 0.3))}${glow('sun', '#fff7e0', 0.95)}</defs>
<rect width="1200" height="800" fill="url(#dawn)"/><circle cx="${sun}" cy="330" r="300" fill="url(#sun)"/><circle cx="${sun}" cy="330" r="62" fill="#fffaf0"/>
<path d="${ridge(520, 210)}" fill="${mix(back, lighter(accent, 0.3), 0.45)}"/><path d="${ridge(610, 170)}" fill="${mix(back, deep, 0.3)}"/><path d="${ridge(720, 120)}" fill="${darker(deep, 0.15)}"/>`;
}

function city({ back, deep, accent }: Palette, draw: Random): string {
  // Here top is the ground line of the row, not its roofs. The count covers the full width: a step
  // of 104 gives 12 + 1 = 13 houses, starting at x -20.
  const row = (top: number, color: string, light: string, step: number) =>
    range(Math.ceil(1200 / step) + 1)
      .map((index) => {
        const height = draw.int(140, 380);
        const x = index * step - 20;
        // At most 5 sevenths of the step keeps a window inside its house. It can end 210 below the
        // roof, more than the smallest height of 140, but the wall goes on for 200 past the ground
        // line.
        const windows = range(6)
          .map(
            () =>
              `<rect x="${x + draw.int(1, 5) * (step / 7)}" y="${top - height + draw.int(1, 7) * 28}" width="9" height="14" fill="${light}"/>`,
          )
          .join('');
        return `<rect x="${x}" y="${top - height}" width="${step - 6}" height="${height + 200}" fill="${color}"/>${windows}`;
      })
      .join('');
  return `<defs>${gradient('dusk', darker(deep, 0.2), lighter(back, 0.25))}${glow('moon', accent, 0.7)}</defs>
<rect width="1200" height="800" fill="url(#dusk)"/><circle cx="860" cy="240" r="330" fill="url(#moon)"/>
${row(620, mix(deep, back, 0.42), lighter(accent, 0.2), 104)}${row(740, darker(deep, 0.25), accent, 142)}`;
}

/**
 * The Record type makes the compiler demand a painter for each Scene. press has no Random
 * parameter, which TypeScript accepts.
 */
const SCENES: Record<Scene, (palette: Palette, draw: Random) => string> = { arena, gym, press, mountains, city };

export const sceneOf = (scene: Scene, palette: Palette, draw: Random) => SCENES[scene](palette, draw);

const SHELF = ['#d62839', '#1d4ed8', '#f4f4f5', '#d4a017', '#047857', '#111827'];

function store({ back, deep, accent }: Palette, draw: Random): string {
  // The cuff ends 42 below the glove's origin, and the shelves pass y - 42, so the glove stands
  // exactly on the board.
  const glove = (x: number, y: number, color: string) =>
    `<g transform="translate(${x} ${y})"><rect x="-24" y="18" width="48" height="24" rx="6" fill="${lighter(color, 0.55)}"/><path d="M-30 16C-38-6-34-32-16-40C4-46 26-42 33-24C38-8 34 10 29 22C16 30-18 30-30 16Z" fill="${color}"/><path d="M-32-10C-46-14-48 2-42 12C-38 22-28 22-24 14C-22 6-24-4-32-10Z" fill="${darker(color, 0.25)}"/></g>`;
  const shelves = [250, 400, 550]
    .map(
      (y) =>
        `<rect x="80" y="${y}" width="1040" height="16" rx="4" fill="${lighter(accent, 0.2)}"/>${range(9)
          .map((index) => glove(146 + index * 114, y - 42, draw.pick(SHELF)))
          .join('')}`,
    )
    .join('');
  return `<defs>${gradient('shop', mix(back, '#ffffff', 0.12), mix(back, deep, 0.65))}</defs><rect width="1200" height="800" fill="url(#shop)"/>
${lettering('BOXING STORE', { x: 600, y: 70, width: 620, height: 62, color: '#ffffff' })}${shelves}
<rect y="650" width="1200" height="150" fill="${darker(deep, 0.35)}"/><rect x="380" y="600" width="440" height="200" rx="10" fill="${mix(deep, accent, 0.35)}"/><rect x="360" y="592" width="480" height="22" rx="6" fill="${accent}"/>`;
}

function bar({ back, deep, accent }: Palette, draw: Random): string {
  const night = darker(deep, 0.35);
  // Everything scales with the width. At 420 the screen is 235.2 high and the boxers, at size
  // 0.89, are about 192 high with their feet at 0.94 of the height, so their heads stay inside.
  const screen = (x: number, y: number, width: number) => {
    const height = width * 0.56;
    return `<rect x="${x - 9}" y="${y - 9}" width="${width + 18}" height="${height + 18}" rx="9" fill="#0b0d14"/><rect x="${x}" y="${y}" width="${width}" height="${height}" fill="${lighter(back, 0.35)}"/><path d="M${x} ${y + height * 0.7}H${x + width}V${y + height}H${x}Z" fill="#f1f5f9"/><path d="M${x} ${y + height * 0.36}H${x + width}M${x} ${y + height * 0.52}H${x + width}" stroke="#ffffff" stroke-width="3"/>${sparring(x + width / 2, y + height * 0.94, width / 470, ['#8a5433', '#4b2c1a'])}`;
  };
  const bottles = range(22)
    .map((index) => {
      const color = draw.pick(['#7fb069', '#e6aa68', '#b5525c', '#6d9dc5', '#f0e7d8']);
      return `<path d="M${150 + index * 42} 520V466L${158 + index * 42} 452V430H${168 + index * 42}V452L${176 + index * 42} 466V520Z" fill="${color}" opacity=".85"/>`;
    })
    .join('');
  const lamp = (x: number) =>
    `<path d="M${x} 0V76" stroke="#0b0d14" stroke-width="5"/><path d="M${x - 42} 112Q${x} 50 ${x + 42} 112Z" fill="${back}"/><circle cx="${x}" cy="150" r="150" fill="url(#lamp)"/>`;
  // The stools at 130, 300 and 470 are measured from x 600. replace(/^/) puts the opening group
  // with that shift in front of what both() returns, and the closing tag after the expression ends
  // it, so the two belong together.
  return `<defs>${gradient('room', night, mix(deep, back, 0.3))}${glow('lamp', accent, 0.55)}</defs><rect width="1200" height="800" fill="url(#room)"/>
${screen(390, 150, 420)}${screen(110, 200, 220)}${screen(870, 200, 220)}${lamp(80)}${lamp(360)}${lamp(840)}${lamp(1120)}
<rect x="120" y="520" width="960" height="12" fill="${accent}" opacity=".8"/>${bottles}
<rect y="610" width="1200" height="190" fill="${mix('#5b3420', deep, 0.35)}"/><rect y="596" width="1200" height="26" fill="${mix('#a8693c', accent, 0.25)}"/>
${both(
  range(3)
    .map(
      (index) =>
        `<g transform="translate(${130 + index * 170} 0)"><ellipse cy="700" rx="56" ry="15" fill="${back}"/><path d="M0 706V800" stroke="#0b0d14" stroke-width="14"/></g>`,
    )
    .join(''),
).replace(/^/, '<g transform="translate(600 0)">')}</g>`;
}

/**
 * index.ts looks these keys up with the result of placeType, so a new place type needs a painter
 * here.
 */
export const interiors = { boxing_bar: bar, boxing_gym: gym, boxing_store: store };
