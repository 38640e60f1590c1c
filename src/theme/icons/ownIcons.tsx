/*
 * Builds icons from path data of its own, with the same `IconProps` as the line icons. `chevron`
 * and `solidIcon` each return a component, made once at load. Chevrons take their weight from
 * `lineWeight`, to match the line icons beside them.
 */
import Svg, { Circle, Path } from 'react-native-svg';

import { lineWeight } from './lineIcon';
import type { IconComponent, IconProps } from './types';

/** A narrow chevron that fills its box, unlike one on the square grid. */
function chevron(path: string, boxWidth: number, boxHeight: number): IconComponent {
  return function Chevron({ width = boxWidth, height = boxHeight, color, style }: IconProps) {
    // SVG fits the box by the smaller ratio, so dividing by it turns a weight in points into box
    // units. `ChevronRight` at its own 7 by 12 has scale 1 and a weight of 0.95 + 12 * 0.042 =
    // 1.454. The cap of 2.2 keeps half a stroke, 1.1, inside the nearest edge, 1.3 away.
    const scale = Math.min(width / boxWidth, height / boxHeight);
    return (
      <Svg width={width} height={height} viewBox={`0 0 ${boxWidth} ${boxHeight}`} fill="none" style={style}>
        <Path
          d={path}
          stroke={color}
          strokeWidth={Math.min(lineWeight(height) / scale, 2.2)}
          strokeLinecap="round"
          strokeLinejoin="round"
        />
      </Svg>
    );
  };
}

export const Back = chevron('M7.6 1.4 1.4 8l6.2 6.6', 9, 16);
export const ChevronRight = chevron('M1.3 1.4 5.7 6l-4.4 4.6', 7, 12);

export function Dot({ width = 8, height = 8, color, style }: IconProps) {
  return (
    <Svg width={width} height={height} viewBox="0 0 8 8" style={style}>
      <Circle cx={4} cy={4} r={4} fill={color} />
    </Svg>
  );
}

/** A shape on the icon grid in one colour, its details left open. */
function solidIcon(outline: string, details = ''): IconComponent {
  // The outline is drawn twice. The stroke widens the shape by one unit all round and rounds its
  // corners; the fill follows the even-odd rule, so details lying inside the outline become holes.
  // Only the outline is stroked, or the holes would shrink.
  return function SolidIcon({ width = 24, height = 24, color, style }: IconProps) {
    return (
      <Svg width={width} height={height} viewBox="0 0 24 24" style={style}>
        <Path d={outline} fill="none" stroke={color} strokeWidth={2} strokeLinejoin="round" />
        <Path d={outline + details} fill={color} fillRule="evenodd" />
      </Svg>
    );
  };
}

export const GloveOn = solidIcon(
  'M5 7a2 2 0 0 0-2 2v2.5a5.5 5.5 0 0 0 4.1 5.32c.501.132.9.554.9 1.072V20a2 2 0 0 0 2 2h7a2 2 0 0 0 2-2v-2a1 1 0 0 1 .293-.707C20.293 16.293 21 14 21 12V7a5 5 0 0 0-5-5h-4a5 5 0 0 0-5 5z',
  'M12 16a1 1 0 0 0 0 2h3a1 1 0 0 0 0-2zM7 6a1 1 0 0 0-1 1v4a1 1 0 0 0 2 0V7a1 1 0 0 0-1-1z',
);

/**
 * The circle consists of two half arcs, since a single arc can't end where it starts.
 */
export const PlayNew = solidIcon(
  'M12 2a10 10 0 1 0 0 20a10 10 0 1 0 0-20z',
  'M9.6 8.3v7.4a.9.9 0 0 0 1.36.77l6.2-3.7a.9.9 0 0 0 0-1.54l-6.2-3.7a.9.9 0 0 0-1.36.77z',
);
