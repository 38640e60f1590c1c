/** More signs than a line holds on any device. */
const LONGEST_LINE = 500;

/**
 * What so many lines can show of a text, with one more that tells of the rest. Fans may write ten thousand signs, and
 * laying them out would take its time although nobody sees them.
 */
export const firstLines = (text: string, count: number): string =>
  text
    .slice(0, (count + 1) * LONGEST_LINE)
    .split('\n', count + 1)
    .join('\n');
