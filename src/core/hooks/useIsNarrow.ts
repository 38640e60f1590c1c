import { useWindowDimensions } from 'react-native';

const NARROW = 375;
/** One step above the normal text size everything still fits. */
const LARGE_TEXT = 1.2;

/** Whether the phone's owner set the text so large that many a line no longer fits. */
export const useIsTextLarge = (): boolean => useWindowDimensions().fontScale >= LARGE_TEXT;

/** How many lines a text may take that has `lines` at the normal text size. */
export const useLines = (lines: number): number => (useWindowDimensions().fontScale > 1 ? lines + 2 : lines);

/** Whether this is a phone on which long words have no room beside others: a small one, or one with large text. */
export function useIsNarrow(): boolean {
  const { width, fontScale } = useWindowDimensions();
  return width / (useIsTextLarge() ? fontScale : 1) < NARROW;
}
