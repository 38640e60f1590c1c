/*
 * Draws the small picture for a type of place as a single filled path. The glyph function makes
 * one component per picture, and PlaceGlyph picks among them.
 */
import Svg, { Path } from 'react-native-svg';
import type { PlaceType } from '@/services/records';

type GlyphProps = { size: number; color: string };

/**
 * Call it at module level only: a component made anew during a render would be a different type to
 * React and be mounted again. The even-odd fill leaves inner outlines open, such as the handle of
 * the mug.
 */
const glyph = (viewBox: string, path: string) =>
  function Glyph({ size, color }: GlyphProps) {
    return (
      <Svg width={size} height={size} viewBox={viewBox}>
        <Path d={path} fill={color} fillRule="evenodd" />
      </Svg>
    );
  };

const MugGlyph = glyph(
  '0 0 24 25',
  'M3 7.2A3.6 3.6 0 0 1 5.6 3.3 4.2 4.2 0 0 1 12.6 2.6 3.4 3.4 0 0 1 17.4 5.9L17.4 8.2H19.2A3.8 3.8 0 0 1 23 12V16.4A3.8 3.8 0 0 1 19.2 20.2H17.4V21.2A2.6 2.6 0 0 1 14.8 23.8H5.6A2.6 2.6 0 0 1 3 21.2ZM17.4 10.6V17.8H19.2A1.4 1.4 0 0 0 20.6 16.4V12A1.4 1.4 0 0 0 19.2 10.6ZM6 11.2V19.6H7.5V11.2ZM9.45 11.2V19.6H10.95V11.2ZM12.9 11.2V19.6H14.4V11.2Z',
);

const GloveGlyph = glyph(
  '0 0 22 25',
  'M8.6 1H11.6A7.6 7.6 0 0 1 19.2 8.4A3.4 3.4 0 0 1 21 11.4V12.6A4.8 4.8 0 0 1 17.6 17.2V17.6H4.6V16.4A7 7 0 0 1 1 10.2V8.6A7.6 7.6 0 0 1 8.6 1ZM13 9.2A1 1 0 0 0 13 11.2H15.2A3.2 3.2 0 0 0 17.2 10.4A1 1 0 0 0 15.9 8.9A1.2 1.2 0 0 1 15.2 9.2ZM4.6 18.9H17.6V22A2 2 0 0 1 15.6 24H6.6A2 2 0 0 1 4.6 22ZM9.4 19.8L10.4 21.4 9.4 23H10.6L11.1 22.2 11.6 23H12.8L11.8 21.4 12.8 19.8H11.6L11.1 20.6 10.6 19.8Z',
);

const StoreGlyph = glyph(
  '0 0 24 24',
  'M4.5 20V12.4H19.5V20ZM8.7 13.9V19.1H15.3V13.9ZM3.2 10.6H5.4L12 5.2 18.6 10.6H20.8V12.4H3.2Z',
);

/** Tells the type of a place. */
export function PlaceGlyph({ type, ...props }: GlyphProps & { type: PlaceType }) {
  // Whatever is neither a gym nor a store gets the mug.
  if (type === 'boxing_gym') return <GloveGlyph {...props} />;
  return type === 'boxing_store' ? <StoreGlyph {...props} /> : <MugGlyph {...props} />;
}
