import { useState, type ComponentProps } from 'react';
import { StyleSheet } from 'react-native';
import { Circle, Rect } from 'react-native-svg';
import { Card, useCardWidth } from '@/components/Card';
import { SkeletonBase } from '@/components/skeletons';
import { testBox } from '@/theme';

/**
 * Leaves 168 inside the padding; the last bar ends at 120 + 32 + 6 = 158.
 */
const HEIGHT = 200;
const PADDING = 16;

/** The outline of a poll, while it loads. */
export function VotedPlaceholder({ style, ...props }: ComponentProps<typeof Card>) {
  const cardWidth = useCardWidth();
  const [measured, setMeasured] = useState(0);
  // A measured 0 means not laid out yet. A card of 360 leaves 328 for the drawing.
  const width = (measured || cardWidth) - 2 * PADDING;
  return (
    <Card
      {...testBox('voted_placeholder')}
      {...props}
      onLayout={({ nativeEvent }) => setMeasured(nativeEvent.layout.width)}
      style={[style, styles.card]}
    >
      <SkeletonBase width={width} height={HEIGHT - 2 * PADDING}>
        <Rect width={80} height={12} rx={6} />
        <Rect y={24} width={Math.min(150, width)} height={22} rx={8} />
        {[64, 120].map((y) => [
          <Circle key={`box ${y}`} cx={12} cy={y + 12} r={12} />,
          <Rect key={`title ${y}`} x={32} y={y + 6} width={width / 2} height={12} rx={6} />,
          <Rect key={`percent ${y}`} x={width - 25} y={y + 6} width={25} height={12} rx={6} />,
          <Rect key={`track ${y}`} y={y + 32} width={width} height={6} rx={3} />,
        ])}
      </SkeletonBase>
    </Card>
  );
}

/**
 * Applied after the caller's style, so the height and padding that the drawing counts on win.
 */
const styles = StyleSheet.create({ card: { height: HEIGHT, padding: PADDING } });
