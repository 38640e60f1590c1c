import Svg, { Circle, Rect } from 'react-native-svg';
import { testBox, useTheme } from '@/theme';

/** In the place of a comment whose author is on the way. */
export function CommentPlaceholder() {
  const { placeholder } = useTheme().theme;
  return (
    <Svg {...testBox('comments_placeholder')} width="100%" height={90} fill={placeholder}>
      <Circle cx={20} cy={24} r={12} />
      <Rect x={40} y={15} width={80} height={18} rx={4} />
      <Rect x={8} y={45} width={150} height={35} rx={8} />
    </Svg>
  );
}
