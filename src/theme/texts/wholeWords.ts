import { useWindowDimensions } from 'react-native';

import { useTextsThemeStyles } from '../styles';

/** Widths of letters in font sizes, for the bold display face; the first that fits counts. */
const WIDTHS: ReadonlyArray<readonly [RegExp, number]> = [
  [/[ijlIJ.,:;'’!|()-]/u, 0.25],
  [/[ftr]/u, 0.34],
  [/[mwMWЖШЩЮЫжшщюыф]/u, 0.69],
  [/\p{Lu}/u, 0.54],
  [/./su, 0.46],
];

const widthOf = (word: string): number =>
  Array.from(word).reduce((sum, letter) => sum + WIDTHS.find(([letters]) => letters.test(letter))![1], 0);

/** Languages without the display face are set in the system's. */
const SYSTEM_FACE = 1.45;

type Options = {
  preset: 'h2' | 'h3' | 'h4';
  /** The room for a line. */
  width: number;
  /** Lines that mustn't wrap instead of words. */
  lines?: boolean;
};

/**
 * One font size for texts that stand beside each other, at which no word has to break. The phones' own shrinking minds
 * only the number of lines. The phone enlarges it to the text size that its owner chose.
 */
export function useWholeWordSize(texts: readonly string[], { preset, width, lines }: Options): number {
  const { fontSize, fontFamily } = useTextsThemeStyles()[preset];
  const { fontScale } = useWindowDimensions();
  const parts = texts.flatMap((text) => text.split(lines ? '\n' : /[\s-]+/u));
  const widest = Math.max(...parts.map(widthOf)) * (fontFamily ? 1 : SYSTEM_FACE);
  return Math.max((fontSize * 0.6) / fontScale, Math.min(fontSize, width / widest / fontScale));
}
