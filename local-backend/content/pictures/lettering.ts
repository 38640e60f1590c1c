/** Block letters drawn as lines in a box 4 wide and 6 high, so that pictures look the same whatever fonts are there. */
const GLYPHS: Record<string, string> = {
  A: 'M0 6V1L1 0H3L4 1V6M0 3.6H4',
  B: 'M0 0H3L4 1V2L3 3L4 4V5L3 6H0ZM0 3H3',
  C: 'M4 1.4V1L3 0H1L0 1V5L1 6H3L4 5V4.6',
  D: 'M0 0H3L4 1V5L3 6H0Z',
  E: 'M3.8 0H0V6H3.8M0 3H3.2',
  F: 'M3.8 0H0V6M0 3.1H3.2',
  G: 'M4 1.4V1L3 0H1L0 1V5L1 6H3L4 5V3.3H2.4',
  H: 'M0 0V6M4 0V6M0 3H4',
  I: 'M0 0V6',
  J: 'M3 0V5L2 6H1L0 5V4.6',
  K: 'M0 0V6M3.9 0L0.3 3.3M1.5 2.3L4 6',
  L: 'M0 0V6H3.5',
  M: 'M0 6V0L2.4 3.4L4.8 0V6',
  N: 'M0 6V0L4 6V0',
  O: 'M1 0H3L4 1V5L3 6H1L0 5V1Z',
  P: 'M0 6V0H3L4 1V2.6L3 3.6H0',
  Q: 'M1 0H3L4 1V5L3 6H1L0 5V1ZM2.4 4.2L4.3 6.4',
  R: 'M0 6V0H3L4 1V2.6L3 3.6H0M2 3.6L4 6',
  S: 'M4 1.4V1L3 0H1L0 1V2L1 3H3L4 4V5L3 6H1L0 5V4.6',
  T: 'M0 0H4M2 0V6',
  U: 'M0 0V5L1 6H3L4 5V0',
  V: 'M0 0L2 6L4 0',
  W: 'M0 0L1.2 6L2.6 1.8L4 6L5.2 0',
  X: 'M0 0L4 6M4 0L0 6',
  Y: 'M0 0L2 3.2V6M4 0L2 3.2',
  Z: 'M0 0H4L0 6H4',
  '0': 'M1 0H3L4 1V5L3 6H1L0 5V1Z',
  '1': 'M0 1L1 0V6',
  '2': 'M0 1L1 0H3L4 1V2.4L0 6H4',
  '9': 'M4 3.2H1L0 2.2V1L1 0H3L4 1V5L3 6H0.6',
  '-': 'M0 3H2',
};
/**
 * Widths of the glyphs that are not 4 wide, and of the space, which has no glyph; characters
 * missing here count as 4.
 */
const WIDTHS: Record<string, number> = {
  I: 0,
  J: 3,
  L: 3.1,
  E: 3.7,
  F: 3.3,
  T: 3.7,
  Y: 3.6,
  M: 4.8,
  W: 5.2,
  '1': 1,
  '-': 2,
  ' ': 0.6,
};
const GAP = 2;

type Box = {
  x: number;
  y: number;
  width: number;
  height: number;
  color: string;
  weight?: number;
  align?: 'start' | 'middle' | 'end';
};

/** One line of capitals, as large as the box allows; x is its start, middle or end, y its top. */
export function lettering(text: string, { x, y, width, height, color, weight = 1.35, align = 'middle' }: Box): string {
  // NFD splits é into e and a mark, which the next step strips. The letter ł has no such split, so
  // it is replaced by hand first.
  const letters = [...text.replaceAll('ł', 'l').normalize('NFD').replace(/\p{M}/gu, '').toUpperCase()];
  let end = 0;
  const paths = letters.map((letter) => {
    const path = GLYPHS[letter] ? `<path d="${GLYPHS[letter]}" transform="translate(${end.toFixed(1)})"/>` : '';
    // A character without a glyph leaves a blank but still moves the pen, by 4 + 2 units unless
    // WIDTHS lists it.
    end += (WIDTHS[letter] ?? 4) + GAP;
    return path;
  });
  // The gap after the last letter does not count. VS is 4 + 2 + 4 = 10 units wide; in a box of 80
  // by 42 the scale is min(7, 8) = 7, so the height decides.
  const scale = Math.min(height / 6, width / (end - GAP));
  // VS centred on 540 starts at 540 - 10 * 7 * 0.5 = 505. The stroke weight is in glyph units and
  // grows with the scale.
  const left = x - (end - GAP) * scale * { start: 0, middle: 0.5, end: 1 }[align];
  return `<g transform="translate(${left.toFixed(1)} ${y}) scale(${scale.toFixed(3)})" fill="none" stroke="${color}" stroke-width="${weight}" stroke-miterlimit="2">${paths.join('')}</g>`;
}
