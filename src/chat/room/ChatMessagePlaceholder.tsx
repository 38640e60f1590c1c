import { View } from 'react-native';
import { Circle, Rect } from 'react-native-svg';
import { SkeletonBase } from '@/components/skeletons';
import { testBox } from '@/theme';

/** Stands in for a message while its author is on the way. */
export const ChatMessagePlaceholder = () => (
  <View {...testBox('comments_placeholder')} style={{ height: 66 }}>
    <SkeletonBase height={66}>
      <Circle cx={14} cy={22} r={14} />
      <Rect x={36} y={10} width={110} height={12} rx={6} />
      <Rect x={36} y={32} width={190} height={14} rx={7} />
    </SkeletonBase>
  </View>
);
