import { GLOVE, THUMB_AND_CUFF } from './logo.mjs';

export const svg = (width, height, content) =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${content}</svg>`;

/** The logo, or a glove in other colours. */
export const glove = ({ size, x, y, glove: back = '#225DC2', thumb = '#E04A36' }) =>
  `<g transform="translate(${x} ${y}) scale(${size / 1024})"><path d="${GLOVE}" fill="${back}"/><path d="${THUMB_AND_CUFF}" fill="${thumb}"/></g>`;

export const gradient = (id, from, to, angle = 90) =>
  `<linearGradient id="${id}" gradientTransform="rotate(${angle})"><stop stop-color="${from}"/><stop offset="1" stop-color="${to}"/></linearGradient>`;
