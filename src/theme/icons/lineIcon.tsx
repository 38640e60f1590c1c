import type { LucideIcon } from 'lucide-react-native';

import type { IconComponent, IconProps } from './types';

const GRID = 24;

/** Lines keep their weight beside text of any size: about 1.5 points in small icons, 3 in large ones. */
export const lineWeight = (size: number): number => Math.min(0.95 + size * 0.042, 3.4);

type Drawing = {
  /** Units of the grid that are shown, for drawings that leave much of it empty. */
  crop?: number;
  /** The inside takes the icon's colour. */
  filled?: boolean;
  /** Weight of the lines beside the other icons'. */
  weight?: number;
};

export function lineIcon(Drawn: LucideIcon, { crop = GRID, filled = false, weight = 1 }: Drawing = {}): IconComponent {
  const edge = (GRID - crop) / 2;
  return function LineIcon({ width = GRID, height = GRID, color, fill, style }: IconProps) {
    const size = Math.min(width, height);
    return (
      <Drawn
        width={width}
        height={height}
        viewBox={`${edge} ${edge} ${crop} ${crop}`}
        strokeWidth={(lineWeight(size) * weight * crop) / size}
        color={color}
        fill={fill ?? (filled ? color : undefined) ?? 'none'}
        style={style}
      />
    );
  };
}
