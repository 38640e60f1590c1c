/*
 * Draws the app's mark from two vector paths, filled with the primary and secondary colours of the
 * theme's `logo` pair, so it changes with the theme. Size and other SVG properties come from the
 * caller and are spread last, so they win over the default `viewBox`.
 */
import Svg, { Path, type SvgProps } from 'react-native-svg';

import { createThemeStyles, useThemeStyles } from './styles';

/**
 * Both paths are in units of the 1024 by 1024 `viewBox`; they keep their place to each other only
 * if they are scaled together.
 */
const GLOVE =
  'M430.4,67.4c77.9,7.6 186.2,26.7 256.1,45.1c106.1,28 175.7,92.5 203.1,180.4c3.8,14.2 -1.6,21.2 -16.3,21.2c-87.6,0 -406.6,0 -406.6,0c-76.2,0 -138,61.8 -138,138c0,76.2 61.8,138 138,138c0,0 287.9,0 370.7,0c14.7,0 18.7,6.5 12,19.6c-24,43.1 -55.5,72.9 -92.6,94c-18.9,10.8 -29.9,22 -36.4,36.4c-4.1,14 -13.4,19.8 -27.9,17.2c-78.9,-13.9 -350.5,-61.8 -429.4,-75.7c-14.4,-2.5 -21.4,-11.1 -20.8,-25.7c-2.2,-21.8 -13.7,-43.3 -34.2,-65.2c-66.7,-70.7 -94.9,-152.8 -78.2,-247.3l15.3,-86.7c24,-135.9 129.5,-204.6 285.2,-189.3z';
/**
 * Two closed shapes in one path, each ended by its own `z`, so a single fill colours both.
 */
const THUMB_AND_CUFF =
  'M466.7,364.1l356,12c42,0 76,34 76,76c0,42 -34,76 -76,76l-356,12c-48.6,0 -88,-39.4 -88,-88c0,-48.6 39.4,-88 88,-88zM253.5,736.8c78.9,13.9 350.5,61.8 429.4,75.7c14.4,2.5 20.4,11 17.8,25.5c-3.7,20.9 -8.7,49.2 -8.7,49.2c-9,51.2 -48.4,78.8 -99.6,69.8l-303.3,-53.5c-51.2,-9 -78.8,-48.4 -69.8,-99.6c0,0 5,-28.4 8.7,-49.2c2.5,-14.4 11,-20.4 25.5,-17.8z';

const themeStyles = createThemeStyles(({ logo }) => logo);

/** The app's mark, a glove that makes a C. */
export function Logo(props: SvgProps) {
  const { primary, secondary } = useThemeStyles(themeStyles);
  return (
    <Svg viewBox="0 0 1024 1024" {...props}>
      <Path d={GLOVE} fill={primary} />
      <Path d={THUMB_AND_CUFF} fill={secondary} />
    </Svg>
  );
}

export const svgs = { Logo };
