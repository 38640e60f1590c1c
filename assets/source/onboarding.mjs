import { glove, gradient, svg } from './shapes.mjs';

const WIDTH = 1080;
const HEIGHT = 780;

const beam = (x, lean) =>
  `<path d="M${x - 26} -10H${x + 26}L${x + lean + 230} 640H${x + lean - 230}Z" fill="url(#beam)"/><rect x="${x - 44}" y="-14" width="88" height="34" rx="12" fill="#0A1B45"/><rect x="${x - 30}" y="16" width="60" height="8" rx="4" fill="#FFFFFF"/>`;

/** The ropes run behind what the picture shows, down to the canvas. */
const ropes = [
  [470, '#FFFFFF'],
  [550, '#E04A36'],
  [630, '#FFFFFF'],
]
  .map(([y, colour]) => `<path d="M-10 ${y}Q540 ${y + 26} 1090 ${y}" fill="none" stroke="${colour}" stroke-width="13" opacity=".92"/>`)
  .join('');

const post = (x, colour) =>
  `<rect x="${x - 13}" y="420" width="26" height="300" fill="#0A1B45"/><rect x="${x - 34}" y="446" width="68" height="210" rx="26" fill="${colour}"/>`;

const scene = (content) =>
  svg(
    WIDTH,
    HEIGHT,
    `<defs>${gradient('night', '#12326F', '#2B6BE4')}${gradient('beam', 'rgba(255,255,255,.34)', 'rgba(255,255,255,0)')}${gradient('canvas', '#DCE7FB', '#AFC6F2')}
    <filter id="shadow" x="-30%" y="-30%" width="160%" height="160%"><feDropShadow dx="0" dy="18" stdDeviation="22" flood-color="#061535" flood-opacity=".38"/></filter></defs>
    <style>text{font-family:Figtree,"Noto Sans CJK JP","DejaVu Sans",sans-serif;font-weight:700}</style>
    <rect width="${WIDTH}" height="${HEIGHT}" fill="url(#night)"/>
    ${beam(210, 90)}${beam(540, 0)}${beam(870, -90)}
    <path d="M-10 700H1090V790H-10Z" fill="url(#canvas)"/><path d="M-10 700H1090V712H-10Z" fill="#FFFFFF" opacity=".6"/>
    ${post(64, '#8FB4F7')}${post(1016, '#E04A36')}${ropes}
    <g filter="url(#shadow)">${content}</g>`,
  );

const hand = { glove: '#FFFFFF', thumb: '#FF7A66' };

const rays = [-48, -16, 16, 48]
  .map((angle) => `<rect x="531" y="96" width="18" height="72" rx="9" fill="#FFC533" transform="rotate(${angle} 540 330)"/>`)
  .join('');

const getStarted = scene(`
  ${rays}
  ${glove({ size: 470, x: 88, y: 190, glove: '#E04A36', thumb: '#FFD2CB' })}
  <g transform="translate(1080 0) scale(-1 1)">${glove({ size: 470, x: 88, y: 190, ...hand, thumb: '#8FB4F7' })}</g>`);

const bubble = (x, y, width, height, colour, ink, word, size, isRight) => `
  <rect x="${x}" y="${y}" width="${width}" height="${height}" rx="52" fill="${colour}"/>
  <path d="M${isRight ? x + width - 110 : x + 110} ${y + height - 8}h${isRight ? 64 : -64}v62z" fill="${colour}" stroke="${colour}" stroke-width="10" stroke-linejoin="round"/>
  <text x="${x + width / 2}" y="${y + height / 2 + size * 0.35}" font-size="${size}" fill="${ink}" text-anchor="middle">${word}</text>`;

const languages = scene(`
  ${bubble(140, 110, 380, 220, '#FFFFFF', '#225DC2', 'Hello', 108, false)}
  ${bubble(590, 190, 350, 200, '#E04A36', '#FFFFFF', '¡Hola!', 92, true)}
  ${bubble(210, 420, 330, 190, '#FFC533', '#2B2D3B', 'Привет', 78, false)}
  ${bubble(610, 460, 350, 190, '#FFFFFF', '#2B2D3B', 'こんにちは', 58, true)}`);

const note = (y, colour, width) => `
  <rect x="300" y="${y}" width="480" height="124" rx="34" fill="#FFFFFF"/>
  <rect x="324" y="${y + 24}" width="76" height="76" rx="22" fill="${colour}"/>${glove({ size: 56, x: 334, y: y + 34, ...hand })}
  <rect x="426" y="${y + 34}" width="${width}" height="20" rx="10" fill="#2B2D3B"/>
  <rect x="426" y="${y + 70}" width="${width + 70}" height="16" rx="8" fill="#C6CEDC"/>`;

const BELL =
  'M540 52C548 52 555 58 556 67C592 75 616 106 616 144V178C616 200 626 214 640 226C650 235 644 250 630 250H450C436 250 430 235 440 226C454 214 464 200 464 178V144C464 106 488 75 524 67C525 58 532 52 540 52Z';

const allowNotifications = scene(`
  <path d="${BELL}" fill="#FFC533"/><path d="M508 264H572A32 32 0 0 1 508 264Z" fill="#FFC533"/>
  <circle cx="622" cy="92" r="34" fill="#E04A36"/><circle cx="622" cy="92" r="34" fill="none" stroke="#FFFFFF" stroke-width="8"/>
  ${note(312, '#225DC2', 200)}${note(456, '#E04A36', 150)}${note(600, '#0EA857', 180)}`);

const enableLocation = scene(`
  <g transform="translate(0 40)">
    <path d="M180 330L420 270L660 330L900 270V620L660 680L420 620L180 680Z" fill="#FFFFFF" stroke="#FFFFFF" stroke-width="24" stroke-linejoin="round"/>
    <path d="M180 330L420 270V620L180 680Z" fill="#EAF1FE"/><path d="M420 270L660 330V680L420 620Z" fill="#D3E2FC"/><path d="M660 330L900 270V620L660 680Z" fill="#EAF1FE"/>
    <path d="M180 560L420 470L660 570L900 440" fill="none" stroke="#FFFFFF" stroke-width="26"/><path d="M300 300V650M780 300V650" stroke="#FFFFFF" stroke-width="18"/>
    <path d="M226 420L300 402V470L226 492ZM700 470L780 440V500L700 540Z" fill="#A9DDBD"/>
    <ellipse cx="540" cy="560" rx="70" ry="20" fill="#0A1B45" opacity=".22"/>
    <path d="M540 60C652 60 734 144 734 250C734 380 602 470 540 556C478 470 346 380 346 250C346 144 428 60 540 60Z" fill="#E04A36"/>
    <circle cx="540" cy="246" r="132" fill="#FFFFFF"/>${glove({ size: 200, x: 440, y: 146 })}
  </g>`);

const folder = '../src/components/Onboarding/assets/';

export const onboarding = {
  [`${folder}GetStarted.png`]: [WIDTH, getStarted],
  [`${folder}Languages.png`]: [WIDTH, languages],
  [`${folder}AllowNotifications.png`]: [WIDTH, allowNotifications],
  [`${folder}EnableLocation.png`]: [WIDTH, enableLocation],
};
