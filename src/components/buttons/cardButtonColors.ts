import { contrast } from '@/theme/colour';
import type { ColorPair } from '@/theme/types';

const VISIBLE = 1.5;

type Colours = { background: ColorPair; icon: ColorPair };

/** Of a small button on a card. The gold theme's grey would vanish on its own ground. */
export function cardButtonColors({ background, icon }: Colours, color: string) {
  const isVisible = contrast(icon[0], background[0]) >= VISIBLE;
  return { backgroundColors: background, iconColors: isVisible ? icon : ([color, color] as const) };
}
