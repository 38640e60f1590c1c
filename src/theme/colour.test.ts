/*
 * Checks the colour arithmetic with worked values, for hex and `rgba` notation alike.
 */
import { contrast, opacify, transparentize } from './colour';

// A negative amount takes away from the opacity: 1 - 0.85 leaves 0.15. '#0000' has an alpha of 0,
// and multiplying keeps it at 0.
it.each([
  ['#FFFFFF', 0.2, 'rgba(255, 255, 255, 0.2)'],
  ['#2B2D3B', -0.85, 'rgba(43, 45, 59, 0.15)'],
  ['#0000', 0.5, 'rgba(0, 0, 0, 0)'],
  ['rgba(10, 20, 30, 0.5)', 0.5, 'rgba(10, 20, 30, 0.25)'],
])('gives %s an opacity of %s', (colour, amount, expected) => {
  expect(opacify(colour, amount)).toBe(expected);
});

it('makes a colour more transparent', () => {
  expect(transparentize('#FFFFFF', 0.55)).toBe('rgba(255, 255, 255, 0.45)');
});

// Fully transparent black on white is seen as white, hence 1.
it('measures the contrast of the colour that is seen', () => {
  expect(contrast('#000000', '#FFFFFF')).toBeCloseTo(21);
  expect(contrast('rgba(0, 0, 0, 0)', '#FFFFFF')).toBeCloseTo(1);
});
