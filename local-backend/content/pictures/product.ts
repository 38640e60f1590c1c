/*
 * Draws one shop product on a lit wall as SVG. productPicture looks the slug up twice, in PRODUCTS
 * for its position and in SHAPES for its painter; the position selects the palette, and the
 * painter returns markup centred on 0/0. The wrapper group sets fill to none and rounds the line
 * ends, so a shape that needs a filled area must name its own fill, and a bare stroke stays an
 * outline. Later markup covers earlier markup, which makes the order inside a painter matter.
 */
import { PRODUCTS } from '../catalog.ts';
import { gloveOf } from './boxer.ts';
import { lettering } from './lettering.ts';
import { both, darker, glow, gradient, lighter, mix, PALETTES, svg, type Palette } from './svg.ts';

/**
 * The height limit of width / 3 allows a scale of width / 18, so a text wider than 18 glyph units
 * is bound by its width. CORVANE is 39.7 units: at width 220 the scale is about 5.5 and the
 * letters are about 33 high. y is their top, and the text is centred on x 0.
 */
const word = (text: string, y: number, width: number, color: string) =>
  lettering(text, { x: 0, y, width, height: width / 3, color, weight: 1.3 });

function glove(palette: Palette): string {
  const shape = gloveOf({ gloves: palette.back, trim: '#ffffff' });
  // Shift, turn and negative x scale make the second copy the mirror image of the first about x 0,
  // so change both transforms together.
  return `<g transform="translate(-168 36) rotate(7) scale(1.8)">${shape}</g><g transform="translate(168 36) rotate(-7) scale(-1.8 1.8)">${shape}</g>`;
}

/** All shapes stand about 0/0, within 330 to each side. */
const SHAPES: Record<string, (palette: Palette) => string> = {
  'sparring-gloves': glove,
  'corvane-hoodie': ({ back, deep, accent }) =>
    `<path d="M-110-210C-200-190-250-150-270-60L-310 190L-220 214L-190 90V280H190V90L220 214L310 190L270-60C250-150 200-190 110-210Z" fill="${back}"/><path d="M-120-214C-130-330 130-330 120-214C70-130-70-130-120-214Z" fill="${darker(back, 0.2)}"/><path d="M-78-214C-78-282 78-282 78-214C44-170-44-170-78-214Z" fill="${deep}"/><path d="M-130 130H130L100 236H-100Z" fill="${darker(back, 0.15)}"/><path d="M-34-168V-60M34-168V-70" stroke="#ffffff" stroke-width="9"/>${word('CORVANE', 10, 220, accent)}`,
  'hand-wraps': ({ back, accent }) => {
    // One rolled band: the tail is painted first and the disc over its left end, then rings at
    // radius 106, 72 and 38, evenly 34 apart. The rings have no fill of their own and rely on the
    // wrapper group; with a fill, each would hide what lies under it.
    const roll = (x: number, y: number, color: string) =>
      `<g transform="translate(${x} ${y})"><path d="M0 104H300V138C200 150 100 130 0 138Z" fill="${darker(color, 0.12)}"/><circle r="138" fill="${color}"/><circle r="106" stroke="${darker(color, 0.25)}" stroke-width="9"/><circle r="72" stroke="${darker(color, 0.25)}" stroke-width="9"/><circle r="38" stroke="${darker(color, 0.25)}" stroke-width="9"/><circle r="12" fill="${darker(color, 0.4)}"/></g>`;
    // The accent roll comes second because it lies in front: its disc covers x -98 to 178 and
    // hides part of the first roll's tail.
    return roll(-150, -70, back) + roll(40, 110, accent);
  },
  'ringside-mug': ({ back, accent }) =>
    `<path d="M160-90C310-110 310 130 150 130" stroke="${back}" stroke-width="44"/><path d="M-190-170H190L172 220C168 256 140 270 110 270H-110C-140 270-168 256-172 220Z" fill="${back}"/><ellipse cy="-170" rx="190" ry="38" fill="${darker(back, 0.3)}"/><ellipse cy="-164" rx="160" ry="27" fill="#4a2a17"/>${word('ROUND 12', 20, 260, '#ffffff')}<path d="M-60-230C-90-270-30-290-60-330M30-230C0-270 60-290 30-330" stroke="${accent}" stroke-width="14" opacity=".8"/>`,
  'heavy-bag': ({ back, deep }) =>
    `<path d="M-90-190L0-330L90-190M0-430V-330" stroke="#64748b" stroke-width="14"/><rect x="-130" y="-200" width="260" height="520" rx="70" fill="${back}"/><path d="M30-200H60C100-200 130-170 130-130V250C130 290 100 320 60 320H30Z" fill="${deep}" opacity=".35"/><rect x="-130" y="-40" width="260" height="120" fill="#ffffff"/>${word('CORVANE', -8, 200, darker(back, 0.3))}`,
  'corner-tee': ({ back, deep }) =>
    `<path d="M-100-240L-300-150L-250 10L-180-20V270H180V-20L250 10L300-150L100-240C70-180-70-180-100-240Z" fill="#fbfaf7"/><path d="M-100-240C-70-180 70-180 100-240" stroke="${back}" stroke-width="18"/><path d="M120 262H180V-20L150-40Z" fill="${deep}" opacity=".08"/>${word('CORNER', -70, 250, back)}<path d="M-120 40H120" stroke="${deep}" stroke-width="10"/>`,
  'speed-rope': ({ back, deep, accent }) =>
    `<path d="M-150-120C-330 60-240 300 0 280C240 300 330 60 150-120" stroke="${deep}" stroke-width="13"/><path d="M-100-160C-230 40-150 220 0 210C150 220 230 40 100-160" stroke="${deep}" stroke-width="13" opacity=".45"/>${both(`<g transform="translate(138 -160) rotate(24)"><rect x="-30" y="-150" width="60" height="220" rx="28" fill="${back}"/><path d="M-30-90H30M-30-50H30M-30-10H30" stroke="${accent}" stroke-width="9"/></g>`)}`,
  'fight-night-poster': ({ back, deep, accent }) =>
    `<g transform="rotate(-4)"><rect x="-215" y="-310" width="430" height="610" fill="#ffffff"/><rect x="-192" y="-287" width="384" height="564" fill="${back}"/><path d="M40-287H192V277H-80Z" fill="${deep}"/><circle cy="-60" r="128" fill="${accent}"/><g transform="translate(4 -56) scale(1.25)">${gloveOf({ gloves: '#d62839', trim: '#ffffff' })}</g>${word('FIGHT', 100, 230, '#ffffff')}${word('NIGHT', 186, 230, accent)}</g>`,
  // The face opening is not a hole but a dark shape painted over the shell, so the order of these
  // two paths matters. The side strap is written for positive x only and goes through both().
  headguard: ({ back, deep, accent }) =>
    `<path d="M-210-30C-220-210-120-300 0-300C120-300 220-210 210-30C206 110 170 230 80 270H-80C-170 230-206 110-210-30Z" fill="${back}"/><path d="M-120-60C-90-130 90-130 120-60C140 10 96 40 90 100C84 170 40 200 0 200C-40 200-84 170-90 100C-96 40-140 10-120-60Z" fill="${darker(deep, 0.3)}"/><path d="M-200-110C-110-190 110-190 200-110" stroke="${accent}" stroke-width="20"/>${both(`<path d="M122-50C200-40 200 90 96 100" stroke="${lighter(back, 0.25)}" stroke-width="26"/>`)}${word('CORVANE', -250, 130, '#ffffff')}`,
  'satin-trunks': ({ back, deep, accent }) =>
    `<path d="M-220-130H220L290 250L40 270L0 60L-40 270L-290 250Z" fill="${back}"/>${both(`<path d="M180-130H220L290 250L226 256Z" fill="${accent}"/><path d="M40 270L0 60L60 150Z" fill="${deep}" opacity=".25"/>`)}<rect x="-226" y="-210" width="452" height="96" rx="12" fill="#ffffff"/>${word('CORVANE', -188, 300, deep)}`,
  'bell-keyring': ({ back, deep, accent }) =>
    `<circle cy="-240" r="74" stroke="#94a3b8" stroke-width="20"/><path d="M0-166V-110" stroke="#94a3b8" stroke-width="22"/><path d="M0-120C150-120 150 20 164 110C172 150 200 160 210 190H-210C-200 160-172 150-164 110C-150 20-150-120 0-120Z" fill="${mix(accent, '#d4a017', 0.6)}"/><path d="M60-104C140-70 146 30 160 110C168 150 196 160 206 190H110C120 60 120-30 60-104Z" fill="${deep}" opacity=".2"/><circle cy="216" r="40" fill="${darker(back, 0.2)}"/><rect x="-214" y="176" width="428" height="30" rx="15" fill="${mix(accent, '#8a6410', 0.6)}"/>`,
  'gym-cap': ({ back, deep, accent }) =>
    `<g transform="translate(-30 90) scale(1.15)"><path d="M-210 70C-230-130-110-220 20-220C160-220 230-110 220 70Z" fill="${back}"/><path d="M20-220C-40-130-60-30-56 70M20-220C110-130 130-30 130 70" stroke="${deep}" stroke-width="7" opacity=".4"/><path d="M-216 60C-110 20 110 20 224 60C330 90 340 150 300 158C140 110-60 100-216 126Z" fill="${darker(back, 0.28)}"/><circle cx="20" cy="-222" r="17" fill="${accent}"/>${lettering('C', { x: 36, y: -110, width: 90, height: 110, color: '#ffffff', weight: 1.5 })}</g>`,
  mouthguard: ({ back, accent, deep }) =>
    `<path d="M-220-120C-230 130-130 230 0 230C130 230 230 130 220-120C216-170 120-170 116-120C112 40 70 110 0 110C-70 110-112 40-116-120C-120-170-216-170-220-120Z" fill="${back}"/><path d="M-168-110C-170 90-90 170 0 170C90 170 170 90 168-110" stroke="${accent}" stroke-width="22"/><path d="M-168-110C-170 90-90 170 0 170" stroke="${deep}" stroke-width="6" opacity=".35"/>`,
  'scorecard-notebook': ({ back, deep, accent }) =>
    `<g transform="rotate(5)"><rect x="-200" y="-290" width="420" height="570" rx="20" fill="${darker(back, 0.25)}"/><rect x="-210" y="-300" width="420" height="570" rx="20" fill="${back}"/><rect x="-130" y="-210" width="290" height="300" rx="8" fill="#ffffff"/><path d="M-130-150H160M-130-90H160M-130-30H160M-130 30H160M-30-210V90M64-210V90" stroke="${deep}" stroke-width="5" opacity=".6"/>${word('10 - 9', 140, 200, accent)}${Array.from({ length: 9 }, (_, index) => `<circle cx="-182" cy="${-250 + index * 58}" r="12" fill="#ffffff"/>`).join('')}</g>`,
  'ring-boots': ({ back, deep, accent }) => {
    // Kept as one string so that both copies below stay identical. The white sole starts at y 244,
    // where the upper ends.
    const boot = `<path d="M-90-280H70L80 60C120 110 220 120 250 170C262 200 258 230 250 244H-90C-104 80-100-100-90-280Z" fill="${back}"/><path d="M-94 244H252V276H-94Z" fill="#ffffff"/><path d="M10-240L76-220M12-180L78-160M14-120L80-100M16-60L82-40M24 0L90 20" stroke="${accent}" stroke-width="12"/><path d="M-90-280H70V-240H-92Z" fill="${deep}"/>`;
    // The far boot comes first, smaller at .92 and partly see-through at .75, so that the near one
    // covers it.
    return `<g transform="translate(-130 -30) scale(.92)" opacity=".75">${boot}</g><g transform="translate(10 20)">${boot}</g>`;
  },
  'gym-towel': ({ back, deep, accent }) =>
    `<rect x="-250" y="-70" width="500" height="370" rx="40" fill="${darker('#f8fafc', 0.12)}"/><rect x="-250" y="-150" width="500" height="370" rx="40" fill="#ffffff"/><path d="M-250-60H250V-20H-250ZM-250 0H250V18H-250Z" fill="${back}"/>${word('CORVANE', 54, 250, deep)}<path d="M-248 236C-100 250 100 250 248 236" stroke="${accent}" stroke-width="12"/>`,
};

export function productPicture(slug: string, isThumb: boolean): string | undefined {
  const index = PRODUCTS.findIndex((product) => product.slug === slug);
  const draw = SHAPES[slug];
  // A slug needs both a product and a shape; undefined goes back through draw in index.ts and ends
  // as a 404.
  if (index < 0 || !draw) return undefined;
  // Position 0 gets palette 1, position 1 gets 8 and position 2 gets 15, each modulo the number of
  // palettes. Reordering PRODUCTS therefore recolors the pictures.
  const palette = PALETTES[(index * 7 + 1) % PALETTES.length]!;
  // The wall reaches 600 each way, beyond both crops below. The light spot and the floor shadow
  // come after it and before the product, which would otherwise lie under them.
  const content = `<defs>${gradient('wall', lighter(palette.back, 0.86), lighter(palette.back, 0.62))}${glow('spot', '#ffffff', 0.9)}${glow('shadow', palette.deep, 0.35)}</defs>
<rect x="-600" y="-600" width="1200" height="1200" fill="url(#wall)"/><circle cy="-40" r="460" fill="url(#spot)"/><ellipse cy="318" rx="330" ry="46" fill="url(#shadow)"/>
<g fill="none" stroke-linecap="round" stroke-linejoin="round">${draw(palette)}</g>`;
  // The thumbnail window is wider but lower than the full one: 533 to each side and 400 up and
  // down, against 450 all round. Its shape matches 480 by 360, about 4 to 3.
  return isThumb ? svg('-533 -400 1066 800', 480, 360, content) : svg('-450 -450 900 900', 900, 900, content);
}
