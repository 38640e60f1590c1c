import { contrast } from './colour';
import type { Theme } from './types';

const LEGIBLE = 3;

/** The accent for texts and small marks. In the colour themes it is nearly the screen's own shade, so the text colour takes its place. */
export const getAccentText = ({ primary, background, color }: Theme): string =>
  contrast(primary, background) < LEGIBLE ? color : primary;
