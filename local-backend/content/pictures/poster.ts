/*
 * Builds the tall event poster as SVG, either a duel of two boxers or, for a fight without a pair,
 * a star above an empty ring. poster picks the layout and then the crop: both layouts paint on the
 * same 1080 by 1350 canvas, and a thumbnail is a square window cut from it. Parts are painted back
 * to front, with a dark shade under the lettering to keep it readable.
 */
import { fullName } from '../boxers.ts';
import type { Fight } from '../events.ts';
import { random } from '../seed.ts';
import { figure, lookOf } from './boxer.ts';
import { lettering } from './lettering.ts';
import { sceneOf } from './scenes.ts';
import { darker, glow, lighter, mix, PALETTES, svg } from './svg.ts';

const SHADE = `<linearGradient id="shade" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#0b0d18" stop-opacity="0"/><stop offset=".5" stop-color="#0b0d18" stop-opacity=".86"/><stop offset="1" stop-color="#0b0d18"/></linearGradient>`;

/**
 * Expects a fight with a pair, which poster checks first.
 */
function duel({ pair, id, location }: Fight, isThumb: boolean): string {
  const looks = pair!.map(lookOf);
  const left = PALETTES[id % PALETTES.length]!;
  // The offset is 3 to 6, so the two corners get different palettes as long as PALETTES has more
  // than six.
  const right = PALETTES[(id + 3 + (id % 4)) % PALETTES.length]!;
  const name = (index: number, y: number) =>
    lettering(pair![index]!.last, { x: 540, y, width: 900, height: 104, color: '#ffffff', weight: 1.5 });
  // Missing parts become empty text; if nothing is left, the bottom line shows the first boxer's
  // full name instead.
  const [venue = '', city = ''] = location.split(', ');
  const names = `<rect y="700" width="1080" height="650" fill="url(#shade)"/>
${name(0, 958)}${name(1, 1148)}
<path d="M90 1105H470M610 1105H990" stroke="${left.accent}" stroke-width="5"/>${lettering('VS', { x: 540, y: 1083, width: 80, height: 42, color: left.accent, weight: 1.5 })}
${lettering(`${venue}  ${city}`.trim() || fullName(pair![0]), { x: 540, y: 1292, width: 860, height: 24, color: lighter(right.accent, 0.3), weight: 1.1 })}`;
  return `<defs>${SHADE}${glow('flash', '#ffffff', 0.85)}</defs>
<rect width="1080" height="1350" fill="${left.back}"/><path d="M640 0H1080V1350H440Z" fill="${right.back}"/>
<path d="M0 0H300L-60 1350H-400ZM180 0H240L-120 1350H-180Z" fill="${left.deep}" opacity=".45"/><path d="M1080 0V900L840 1350H760L1000 0Z" fill="${right.deep}" opacity=".45"/>
<path d="M655 0H628L428 1350H455Z" fill="#ffffff" opacity=".9"/><circle cx="540" cy="420" r="460" fill="url(#flash)"/>
<g transform="translate(772 452) scale(-1.34 1.34)">${figure(looks[1]!, 'b')}</g><g transform="translate(316 474) scale(1.4)">${figure(looks[0]!, 'a')}</g>
${isThumb ? '' : names}`;
}

/** An evening of young boxers has no faces yet: an empty ring and a star. */
function openNight({ id, location }: Fight): string {
  const palette = PALETTES[id % PALETTES.length]!;
  // Ten points, 36 degrees apart, alternate between outer and inner reach. Index 0 points straight
  // up at 540 246, index 5 straight down at 540 562.
  const star = Array.from({ length: 10 }, (_, index) => {
    const angle = (index * Math.PI) / 5 - Math.PI / 2;
    const reach = index % 2 ? 92 : 224;
    return `${(540 + Math.cos(angle) * reach).toFixed(1)} ${(470 + Math.sin(angle) * reach).toFixed(1)}`;
  }).join('L');
  // The 1200 by 800 scene becomes 1352 high at 1.69, enough for the 1350 canvas, and the shift of
  // -473 puts its middle at x 541.
  return `<defs>${SHADE}${glow('flash', palette.accent, 0.9)}</defs>
<g transform="translate(-473 0) scale(1.69)">${sceneOf('arena', palette, random('open', id))}</g>
<circle cx="540" cy="470" r="420" fill="url(#flash)"/><path d="M${star}Z" fill="${mix(palette.accent, '#ffffff', 0.25)}" stroke="${darker(palette.deep, 0.2)}" stroke-width="16" stroke-linejoin="round"/>
<rect y="760" width="1080" height="590" fill="url(#shade)"/>
${lettering('RISING', { x: 540, y: 988, width: 800, height: 112, color: '#ffffff', weight: 1.5 })}${lettering('STARS', { x: 540, y: 1142, width: 800, height: 112, color: palette.accent, weight: 1.5 })}
${lettering(location.split(', ')[0]!, { x: 540, y: 1296, width: 820, height: 22, color: '#ffffff', weight: 1.1 })}`;
}

export function poster(fight: Fight, isThumb: boolean): string {
  const content = fight.pair ? duel(fight, isThumb) : openNight(fight);
  // The duel window ends at y 1096 and would take in the first name at 958, so duel leaves the
  // names out of thumbnails. The open night window ends at 880, above its lettering at 988.
  return isThumb
    ? svg(fight.pair ? '44 96 1000 1000' : '130 60 820 820', 480, 480, content)
    : svg('0 0 1080 1350', 1080, 1350, content);
}
