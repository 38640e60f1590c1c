/*
 * Draws a boxer as SVG text. `lookOf` turns the uuid and nation into colours and shapes, `figure`
 * builds body, gloves and head from them, and `portrait` sets the figure before a background and
 * crops it. Body and head share one set of coordinates, with the middle of the face at 0/0 and y
 * growing downwards. SVG paints later shapes over earlier ones, so the order in which the strings
 * are joined decides what covers what.
 */
import type { Boxer } from '../boxers.ts';
import { NATIONS } from '../people.ts';
import { random } from '../seed.ts';
import { both, darker, glow, gradient, lighter, mix, PALETTES, svg, type Palette } from './svg.ts';

/**
 * From light to dark; the `tones` of each nation in people.ts are indexes into this list.
 */
const TONES = ['#f8d7c0', '#f0c3a2', '#e3ad85', '#d1966a', '#b97f52', '#a06a41', '#82522f', '#653d23', '#4b2c1a'];
/**
 * The order counts: `lookOf` cuts this list from the front, so the dark colours have to come
 * first.
 */
const HAIR = ['#17130f', '#2a1c13', '#3c2415', '#5a3519', '#8a5a2b', '#c08a45', '#8c3f1d'];
const CLOTH = [
  '#d62839',
  '#1d4ed8',
  '#111827',
  '#f4f4f5',
  '#d4a017',
  '#047857',
  '#7c3aed',
  '#ea580c',
  '#0891b2',
  '#be185d',
];

type Style = 'buzz' | 'crop' | 'curls' | 'high' | 'mohawk' | 'parted' | 'rows' | 'locs' | 'knot' | 'bald';
type Beard = 'none' | 'stubble' | 'full' | 'goatee' | 'moustache';
type Top = 'bare' | 'vest' | 'robe';

/**
 * All that the drawing functions need to know of a boxer; they draw nothing at random themselves.
 */
export type Look = {
  skin: string;
  hair: string;
  style: Style;
  beard: Beard;
  top: Top;
  gloves: string;
  trunks: string;
  trim: string;
  band: boolean;
  plaster: boolean;
  /** -1 stern to 1 smiling. */
  mood: number;
  palette: Palette;
};

/**
 * Only the uuid and the nation go in. All draws share one source, so a draw added in the middle
 * can change the features after it.
 */
export function lookOf(boxer: Boxer): Look {
  const draw = random('look', boxer.uuid);
  const [lightest, darkest] = NATIONS[boxer.nation]!.tones;
  const tone = draw.int(lightest, darkest);
  const gloves = draw.pick(CLOTH);
  // Tones 5 to 8 count as dark and get the first two hair colours, tones 2 to 4 the first four,
  // tones 0 and 1 all seven. Styles depend on it too, and those written twice in a list have more
  // chances to be picked.
  const isDark = tone > 4;
  return {
    skin: TONES[tone]!,
    hair: draw.pick(HAIR.slice(0, isDark ? 2 : tone > 1 ? 4 : 7)),
    style: draw.pick<Style>(
      isDark
        ? ['buzz', 'buzz', 'high', 'curls', 'rows', 'locs', 'bald']
        : ['buzz', 'crop', 'crop', 'parted', 'curls', 'mohawk', 'knot', 'bald'],
    ),
    beard: draw.pick<Beard>(['none', 'none', 'stubble', 'stubble', 'full', 'goatee', 'moustache']),
    top: draw.pick<Top>(['bare', 'bare', 'bare', 'vest', 'robe']),
    gloves,
    trunks: draw.pick(CLOTH.filter((color) => color !== gloves)),
    trim: draw.pick(['#ffffff', '#ffd166', '#111827']),
    band: draw.chance(0.1),
    plaster: draw.chance(0.12),
    mood: draw.next() * 2 - 0.8,
    palette: draw.pick(PALETTES),
  };
}

/**
 * The outline of the skull above the forehead, shared by the close-cut styles and as a base under
 * curls, locs and the knot.
 */
const CAP =
  'M-101-14C-108-108-62-149 0-149C62-149 108-108 101-14C97-44 90-66 74-82C40-96-40-96-74-82C-90-66-97-44-101-14Z';

function hairOf({ style, hair, skin }: Look): string {
  const shine = lighter(hair, 0.18);
  switch (style) {
    case 'bald':
      // No hair at all, only a streak of light on the scalp.
      return `<path d="M-52-104C-30-124 4-128 26-122" stroke="${lighter(skin, 0.45)}" stroke-width="9" opacity=".6"/>`;
    case 'buzz':
      // Mixing in the skin colour makes the hair look cut short.
      return `<path d="${CAP}" fill="${mix(hair, skin, 0.22)}"/>`;
    case 'crop':
      return `<path d="M-102-12C-114-116-70-164 4-164C74-164 112-112 102-12C96-40 92-58 82-74L60-98L40-78L18-100L-6-78L-30-100L-52-76L-76-84C-92-64-97-40-102-12Z" fill="${hair}"/><path d="M-60-130C-30-148 20-150 56-136" stroke="${shine}" stroke-width="8"/>`;
    case 'curls':
      // Seven circles follow the curve of the head: x * x / 105 lowers the outer ones. At x = 0
      // the centre is at -158, at x = 88 it is about -84.
      return `<path d="${CAP}" fill="${hair}"/>${[-88, -62, -32, 0, 32, 62, 88]
        .map(
          (x) =>
            `<circle cx="${x}" cy="${-158 + (x * x) / 105}" r="27" fill="${hair}"/><circle cx="${x - 5}" cy="${-164 + (x * x) / 105}" r="8" fill="${shine}" opacity=".7"/>`,
        )
        .join('')}`;
    case 'high':
      // The cap in a paler mix forms the short sides, and the block in full hair colour stands on
      // top of it.
      return `<path d="${CAP}" fill="${mix(hair, skin, 0.3)}"/><path d="M-86-74C-96-120-94-176-66-188C-24-200 24-200 66-188C94-176 96-120 86-74C50-96-50-96-86-74Z" fill="${hair}"/>`;
    case 'mohawk':
      return `<path d="${CAP}" fill="${mix(hair, skin, 0.45)}"/><path d="M-38-88C-50-150-30-190 0-192C30-190 50-150 38-88C16-98-16-98-38-88Z" fill="${hair}"/>`;
    case 'parted':
      return `<path d="M-102-12C-116-112-66-168 10-166C84-164 114-108 102-12C97-46 88-68 72-84C30-84-20-92-52-116C-60-90-94-74-102-12Z" fill="${hair}"/><path d="M-46-122C-10-98 40-94 78-102" stroke="${shine}" stroke-width="7"/>`;
    case 'rows':
      // The paths are written without a stroke, and the group in `figure` turns fill off, so they
      // would not show until `replaceAll` gives each of them a colour and width.
      return `<path d="${CAP}" fill="${hair}"/>${both('<path d="M8-146C10-124 10-106 8-94M34-142C40-122 42-106 40-92M60-130C70-112 74-98 72-84"/>').replaceAll('<path', `<path stroke="${mix(hair, skin, 0.6)}" stroke-width="5"`)}`;
    case 'locs':
      // Each lock starts further out and ends 32 lower than the one before. The first runs from
      // 10/-140 to 26/-92, the last from 52/-140 to 110/36; odd ones take the lighter colour.
      return `<path d="${CAP}" fill="${hair}"/>${both(
        [20, 46, 70, 90, 104]
          .map(
            (x, index) =>
              `<path d="M${x * 0.5}-140Q${x + 10}-${150 - index * 14} ${x + 6} ${-92 + index * 32}" stroke="${index % 2 ? shine : hair}" stroke-width="21"/>`,
          )
          .join(''),
      )}`;
    case 'knot':
      // The cap comes last to cover the foot of the knot, which reaches down to -138 while the cap
      // begins at -149.
      return `<circle cx="0" cy="-172" r="34" fill="${hair}"/><path d="M-22-152Q0-140 22-152" stroke="${shine}" stroke-width="7"/><path d="${CAP}" fill="${hair}"/>`;
  }
}

/**
 * Runs along the cheeks and chin; stubble and full beard share it and differ in colour and
 * opacity.
 */
const JAW =
  'M-98 4C-96 62-86 96-54 122C-36 138-18 144 0 144C18 144 36 138 54 122C86 96 96 62 98 4C92 32 80 46 62 52C40 44 20 54 0 54C-20 54-40 44-62 52C-80 46-92 32-98 4Z';

function beardOf({ beard, hair, skin }: Look): string {
  switch (beard) {
    case 'none':
      return '';
    case 'stubble':
      return `<path d="${JAW}" fill="${hair}" opacity=".2"/>`;
    case 'full':
      return `<path d="${JAW}" fill="${mix(hair, skin, 0.08)}"/>`;
    case 'goatee':
      return `<path d="M-40 62C-20 50 20 50 40 62C46 96 38 140 0 146C-38 140-46 96-40 62Z" fill="${mix(hair, skin, 0.1)}"/>`;
    case 'moustache':
      return `<path d="M0 54C18 48 40 56 48 74C28 70 14 68 0 68C-14 68-28 70-48 74C-40 56-18 48 0 54Z" fill="${hair}"/>`;
  }
}

function headOf(look: Look): string {
  const { skin, hair, beard, mood } = look;
  const shade = darker(skin, 0.3);
  // A smile lifts the brows a little: they stand at -33 for a mood of 1 and at -27 for -1.
  const brow = -30 - mood * 3;
  const ear = `<ellipse cx="101" cy="6" rx="17" ry="28" fill="${skin}"/><path d="M104-8C112 0 110 16 102 20" stroke="${shade}" stroke-width="5"/>`;
  const eye = `<path d="M24-2C32-13 52-14 62-3C52 7 34 8 24-2Z" fill="#fdfbf7"/><circle cx="43" cy="-4" r="8.5" fill="#23160f"/><path d="M22-3C32-15 54-16 64-3" stroke="${darker(hair, 0.3)}" stroke-width="5"/><path d="M20 ${brow + 8}C34 ${brow - 5} 56 ${brow - 5} 72 ${brow + 4}" stroke="${hair}" stroke-width="11"/>`;
  // A full beard or goatee lies behind the mouth, so the lips start from a lighter red there to
  // stand out from the hair.
  const lips = beard === 'full' || beard === 'goatee' ? mix('#c9776b', skin, 0.25) : mix('#7d2f30', skin, 0.15);
  // The beard goes under the mouth, and the hair over the face, with band and plaster on top of
  // it. Mood bends the mouth: at 1 its ends rise to 77 and 74 while its middle is pulled towards
  // 94, at -1 they sink to 87 and 86 and the middle is pulled towards 78.
  return `
<g>${both(ear)}</g>
<path d="M-98-20C-98-100-60-140 0-140C60-140 98-100 98-20C98 42 88 88 52 120C34 135 18 140 0 140C-18 140-34 135-52 120C-88 88-98 42-98-20Z" fill="${skin}"/>
<path d="M34-134C78-120 98-84 98-20C98 42 88 88 52 120C34 135 18 140 0 140C44 110 62 60 60-10C58-60 52-104 34-134Z" fill="${shade}" opacity=".28"/>
${beardOf(look)}${both(eye)}
<path d="M-3 2C-6 22-20 32-14 42C-6 50 10 50 16 41" stroke="${shade}" stroke-width="7"/>
<path d="M-30 ${82 - mood * 5}C-12 ${86 + mood * 8} 14 ${86 + mood * 8} 31 ${80 - mood * 6}" stroke="${lips}" stroke-width="8"/>
${hairOf(look)}
${look.band ? `<path d="M-103-54C-50-84 50-84 103-54L104-30C50-60-50-60-104-30Z" fill="${look.trunks}"/>` : ''}
${look.plaster ? '<g transform="translate(56 -46) rotate(18)"><rect x="-22" y="-7" width="44" height="14" rx="6" fill="#f3e3cf"/><path d="M-6-7V7M6-7V7" stroke="#d8bfa2" stroke-width="2"/></g>' : ''}`;
}

/**
 * Drawn around a 0/0 of its own, so the caller has to move it into place. The cuff turns grey when
 * the trim has the glove's colour, as '#111827' is in both lists, or the two would run together.
 */
export function gloveOf({ gloves, trim }: Pick<Look, 'gloves' | 'trim'>): string {
  const dark = darker(gloves, 0.32);
  return `
<rect x="-56" y="46" width="112" height="56" rx="15" fill="${trim === gloves ? '#d4d4d8' : trim}"/>
<rect x="-56" y="62" width="112" height="13" fill="${dark}" opacity=".55"/>
<path d="M-72 38C-90-12-82-70-40-88C2-103 58-96 76-58C90-24 82 24 68 50C40 68-42 68-72 38Z" fill="${gloves}"/>
<path d="M-72 38C-42 68 40 68 68 50C82 24 90-24 76-58C76-10 50 34-10 38C-36 40-56 42-72 38Z" fill="${dark}" opacity=".5"/>
<path d="M-76-26C-104-34-112-2-100 24C-90 46-66 50-54 34C-48 12-56-14-76-26Z" fill="${mix(gloves, dark, 0.35)}"/>
<path d="M-36-66C-10-80 24-78 44-64" stroke="#ffffff" stroke-width="11" opacity=".35"/>`;
}

/**
 * The torso is filled with the gradient named by `id` and 'skin', which `figure` has to define
 * under the same name.
 */
function bodyOf(look: Look, id: string): string {
  const { skin, top, trunks, trim } = look;
  const shade = darker(skin, 0.32);
  const cloth = darker(trunks, 0.3);
  const torso =
    'M-66 150C-78 186-150 196-212 224C-262 246-276 300-262 380L-190 430C-176 520-170 570-172 700H172C170 570 176 520 190 430L262 380C276 300 262 246 212 224C150 196 78 186 66 150Z';
  const muscles =
    both(
      '<path d="M10 408C50 436 116 428 158 380M12 470C40 478 70 478 92 468M12 524C40 532 66 532 86 524M74 208C104 214 140 216 176 232"/>',
    ) + '<path d="M0 300V580"/>';
  const band = `<rect x="-176" y="586" width="352" height="46" fill="${trim}"/><path d="M-176 609H176" stroke="${trunks}" stroke-width="12"/><path d="M-178 630H178L214 900H-214Z" fill="${trunks}"/><path d="M0 640V900" stroke="${cloth}" stroke-width="8"/>`;
  // An arm is two thick lines, not an outline. Each is drawn first in the darker `edge`, slightly
  // shifted, and then in the `sleeve` colour, which leaves a shaded rim.
  const upperArm = 'M222 290C240 350 250 420 240 498';
  const forearm = 'M238 506C206 492 160 440 122 392';
  // Only the robe covers the arms; with a vest they stay in skin colour.
  const sleeve = top === 'robe' ? mix(trunks, cloth, 0.15) : mix(skin, shade, 0.1);
  const edge = darker(sleeve, 0.26);
  const clothes =
    top === 'vest'
      ? `<path d="M-150 205C-140 320-170 360-190 430C-176 520-170 570-172 700H172C170 570 176 520 190 430C170 360 140 320 150 205L100 196C96 270 50 318 0 318C-50 318-96 270-100 196Z" fill="${trunks}"/><path d="M-100 196C-96 270-50 318 0 318C50 318 96 270 100 196" stroke="${trim}" stroke-width="11"/>`
      : top === 'robe'
        ? `<path d="M-78 172C-130 200-190 210-214 226C-268 252-282 330-262 420L-200 430L-196 700H196L200 430L262 420C282 330 268 252 214 226C190 210 130 200 78 172C70 290 40 420 0 520C-40 420-70 290-78 172Z" fill="${trunks}"/><path d="M-78 170C-70 290-40 420 0 520C40 420 70 290 78 170" stroke="${trim}" stroke-width="24"/>`
        : '';
  // A robe hangs over the waist, so the waistband and trunks are left out under it. The gloves
  // come last because they are held before the chest and hide the ends of the forearms.
  return `
<path d="${torso}" fill="url(#${id}skin)"/>
<g stroke="${shade}" stroke-width="6" opacity=".45">${muscles}</g>
${top === 'robe' ? '' : band}${clothes}
<path d="M-64 120V172C-40 206 40 206 64 172V120Z" fill="${darker(skin, 0.2)}"/>
${both(`
<path d="${upperArm}" stroke="${edge}" stroke-width="92" transform="translate(-8 5)"/><path d="${upperArm}" stroke="${sleeve}" stroke-width="92"/>
<path d="${forearm}" stroke="${edge}" stroke-width="82" transform="translate(2 -8)"/><path d="${forearm}" stroke="${sleeve}" stroke-width="82"/>
<path d="M258 330C270 380 272 430 266 480" stroke="#ffffff" stroke-width="10" opacity=".13"/>`)}
<g transform="translate(112 342) rotate(-14)">${gloveOf(look)}</g><g transform="translate(-112 342) scale(-1 1) rotate(-14)">${gloveOf(look)}</g>`;
}

/** From the hips up, the middle of the face at 0/0. The id keeps two figures on one picture apart. */
export function figure(look: Look, id: string): string {
  const { skin } = look;
  // The group turns fill off for all within it, so lines such as arms, brows and mouth stay open;
  // a shape that is to be filled must name its own colour. The head follows the body to cover the
  // top of the neck.
  return `<defs>${gradient(`${id}skin`, skin, darker(skin, 0.16), 'x1="0" y1="0" x2="1" y2="0.4"')}</defs>
<g fill="none" stroke-linecap="round" stroke-linejoin="round">${bodyOf(look, id)}${headOf(look)}</g>`;
}

export function portrait(boxer: Boxer, isThumb: boolean): string {
  const look = lookOf(boxer);
  const { back, deep, accent } = look.palette;
  // The background fills exactly the box of the large picture, so the smaller square of the thumb
  // lies wholly inside it.
  const scene = `<defs>${gradient('back', lighter(back, 0.12), deep)}${glow('light', accent, 0.75)}</defs>
<rect x="-330" y="-300" width="660" height="880" fill="url(#back)"/>
<path d="M-330 120L330-300V-170L-330 250ZM-330 400L330-20V30L-330 450Z" fill="#ffffff" opacity=".07"/>
<circle cx="0" cy="-10" r="330" fill="url(#light)"/>${figure(look, 'a')}`;
  // The thumb shows head and shoulders; its upper edge at -208 just clears the knot, which reaches
  // -206. The large one keeps the ratio of 3 to 4 in both box and size, and ends at 580, right
  // above the waistband at 586.
  return isThumb ? svg('-206 -208 412 412', 320, 320, scene) : svg('-330 -300 660 880', 900, 1200, scene);
}
