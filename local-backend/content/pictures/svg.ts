/** Small helpers that all drawings share. Colours are "#rrggbb". */

export function mix(from: string, to: string, share: number): string {
  const channel = (color: string, at: number) => parseInt(color.slice(at, at + 2), 16);
  return `#${[1, 3, 5]
    .map((at) => Math.round(channel(from, at) + (channel(to, at) - channel(from, at)) * share))
    .map((value) => value.toString(16).padStart(2, '0'))
    .join('')}`;
}

export const darker = (color: string, share: number) => mix(color, '#0b0d18', share);
export const lighter = (color: string, share: number) => mix(color, '#ffffff', share);

export const svg = (viewBox: string, width: number, height: number, content: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="${viewBox}" width="${width}" height="${height}" preserveAspectRatio="xMidYMid slice">${content}</svg>`;

/** A drawing as its own address, so that it shows wherever the data are read. */
export const addressOf = (drawing: string) => `data:image/svg+xml;base64,${Buffer.from(drawing).toString('base64')}`;

export const gradient = (id: string, from: string, to: string, direction = 'x1="0" y1="0" x2="0" y2="1"') =>
  `<linearGradient id="${id}" ${direction}><stop offset="0" stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient>`;

export const glow = (id: string, color: string, opacity: number) =>
  `<radialGradient id="${id}"><stop offset="0" stop-color="${color}" stop-opacity="${opacity}"/><stop offset="1" stop-color="${color}" stop-opacity="0"/></radialGradient>`;

/** Both the drawing and its mirror image about x = 0. */
export const both = (content: string) => `${content}<g transform="scale(-1 1)">${content}</g>`;

/** Where two corners meet on a poster, the colours should too: strong, and never muddy. */
export const PALETTES = [
  { back: '#e4572e', deep: '#7c1d2b', accent: '#ffd166' },
  { back: '#2176ae', deep: '#12264f', accent: '#ffb56b' },
  { back: '#1b998b', deep: '#0d3b4a', accent: '#f6e27f' },
  { back: '#8e5ea2', deep: '#33204f', accent: '#ffcf99' },
  { back: '#e0a100', deep: '#7a3b00', accent: '#fff1c9' },
  { back: '#c9304a', deep: '#4a1037', accent: '#ffd9a0' },
  { back: '#3a6ea5', deep: '#162447', accent: '#ff9f6e' },
  { back: '#4f8a4b', deep: '#173626', accent: '#ffe08a' },
  { back: '#5b6bd5', deep: '#221f56', accent: '#ffc2d1' },
  { back: '#d9763d', deep: '#5a2119', accent: '#ffe9b8' },
] as const;
export type Palette = (typeof PALETTES)[number];
