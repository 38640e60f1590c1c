import { onboarding } from './onboarding.mjs';
import { glove as logo, gradient, svg } from './shapes.mjs';

/** A boxer behind his guard, in a square of 512. */
const boxer = ({ skin, shade, shirt, glove, thumb }) => {
  const hand = logo({ size: 256, x: -128, y: -128, glove, thumb });
  return `
    <path d="M22 530C28 424 92 372 196 350H316C420 372 484 424 490 530Z" fill="${shirt}"/>
    <path d="M206 262H306V352C306 384 206 384 206 352Z" fill="${shade}"/>
    <path d="M256 78C318 78 350 120 350 178V204C350 270 308 318 256 318S162 270 162 204V178C162 120 194 78 256 78Z" fill="${skin}"/>
    <path d="M256 66C326 66 362 112 356 186C340 176 336 150 326 138C290 150 216 150 186 138C176 150 172 176 156 186C150 112 186 66 256 66Z" fill="${shade}"/>
    <g transform="translate(150 344) rotate(-8) scale(.86)">${hand}</g>
    <g transform="translate(362 344) scale(-.86 .86) rotate(-8)">${hand}</g>`;
};

const boxerPicture = svg(
  512,
  512,
  `<defs>${gradient('back', '#DCE2EC', '#B3BDCE')}</defs><rect width="512" height="512" fill="url(#back)"/>
  ${boxer({ skin: '#93A0B8', shade: '#6F7D97', shirt: '#7F8CA6', glove: '#F6F8FB', thumb: '#DDE3ED' })}`,
);

const strovik = svg(
  512,
  512,
  `<defs>${gradient('back', '#2C3042', '#12141D')}<clipPath id="dial"><circle cx="256" cy="256" r="176"/></clipPath></defs>
  <rect width="512" height="512" rx="116" fill="url(#back)"/>
  <circle cx="256" cy="256" r="206" fill="none" stroke="#454A5E" stroke-width="20"/>
  <circle cx="256" cy="256" r="206" fill="none" stroke="#FFB021" stroke-width="20" stroke-linecap="round" pathLength="100" stroke-dasharray="72 100" transform="rotate(-90 256 256)"/>
  <circle cx="256" cy="256" r="176" fill="#FFB021"/>
  <g clip-path="url(#dial)"><g transform="translate(66 84) scale(.742)">${boxer({ skin: '#3A3F55', shade: '#1D2030', shirt: '#2A2E40', glove: '#FFFFFF', thumb: '#FFE1A6' })}</g></g>`,
);

const ROUNDS = [
  [10, 9],
  [9, 10],
  [10, 9],
  [10, 8],
  [10, 9],
  [9, 10],
  [10, 9],
  [10, 9],
  [9, 10],
  [10, 9],
];
const totals = [0, 1].map((side) => ROUNDS.reduce((sum, round) => sum + round[side], 0));

const text = (x, y, size, weight, fill, content) =>
  `<text x="${x}" y="${y}" font-size="${size}" font-weight="${weight}" fill="${fill}" text-anchor="middle">${content}</text>`;

const corner = (x, id, colours) =>
  `<clipPath id="${id}"><circle cx="${x}" cy="66" r="30"/></clipPath><g clip-path="url(#${id})"><rect x="${x - 30}" y="36" width="60" height="60" fill="${colours.back}"/><g transform="translate(${x - 31} 40) scale(.121)">${boxer(colours)}</g></g>`;

const score = (x, y, points, isBest) => `
  <rect x="${x - 22}" y="${y - 13}" width="44" height="26" rx="8" fill="${isBest ? '#EEF7F0' : '#F6F7F9'}"/>
  ${text(x, y + 5, 14, isBest ? 700 : 500, isBest ? '#0C8D49' : '#667999', points)}`;

const scorecard = svg(
  190,
  420,
  `<style>text{font-family:Figtree,Inter,sans-serif}</style>
  <rect width="190" height="420" rx="16" fill="#FFFFFF"/><rect x=".5" y=".5" width="189" height="419" rx="15.5" fill="none" stroke="#E7E9EF"/>
  <rect x="75" y="14" width="40" height="5" rx="2.5" fill="#E7E9EF"/>
  ${corner(48, 'blue', { back: '#D6E4FC', skin: '#7FA3E4', shade: '#3F6FC9', shirt: '#5585DA', glove: '#225DC2', thumb: '#8FB2EE' })}
  ${corner(142, 'red', { back: '#FBDCD8', skin: '#EE9D92', shade: '#C9503F', shirt: '#DD7466', glove: '#E04A36', thumb: '#F6B7AE' })}
  ${text(48, 122, 21, 800, '#0EA857', totals[0])}${text(142, 122, 21, 800, '#DF4F3C', totals[1])}${text(95, 72, 11, 600, '#9AA6BC', 'VS')}
  <rect x="16" y="134" width="158" height="1" fill="#E7E9EF"/>
  ${ROUNDS.map(([blue, red], index) => {
    const y = 153 + index * 27;
    return text(95, y + 4, 11, 600, '#9AA6BC', index + 1) + score(48, y, blue, blue > red) + score(142, y, red, red > blue);
  }).join('')}`,
);

const night = gradient('night', '#2A63D8', '#0C3C9E', 65);
const white = { glove: '#FFFFFF', thumb: '#FF7A66' };

/** Every file with its drawing and the size to render it at. */
export const pictures = {
  ...onboarding,
  'logo.png': [512, svg(512, 512, `<rect width="512" height="512" rx="112" fill="#FFFFFF"/>${logo({ size: 416, x: 48, y: 48 })}`)],
  'BoxerImg.png': [256, boxerPicture],
  'Strovik.png': [256, strovik],
  'Scorecard.png': [570, scorecard],
  'icon.png': [1024, svg(1024, 1024, `<defs>${night}</defs><rect width="1024" height="1024" fill="url(#night)"/>${logo({ size: 720, x: 152, y: 152, ...white })}`)],
  'adaptive-icon.png': [1024, svg(1024, 1024, logo({ size: 560, x: 232, y: 232, ...white }))],
  'monochrome-icon.png': [1024, svg(1024, 1024, logo({ size: 560, x: 232, y: 232, glove: '#FFFFFF', thumb: '#FFFFFF' }))],
  'notification-icon.png': [96, svg(96, 96, logo({ size: 90, x: 3, y: 3, glove: '#FFFFFF', thumb: '#FFFFFF' }))],
  'splash-icon.png': [1024, svg(1024, 1024, logo({ size: 440, x: 292, y: 292 }))],
  'favicon.png': [96, svg(512, 512, logo({ size: 512, x: 0, y: 0 }))],
};
