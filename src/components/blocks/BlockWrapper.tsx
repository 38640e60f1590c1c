import type { ReactNode } from 'react';
import { StyleSheet, TouchableOpacity, useWindowDimensions, View } from 'react-native';
import type { StyleProp, TouchableOpacityProps, ViewProps, ViewStyle } from 'react-native';

import { Card } from '@/components/Card';
import { PressableCard } from '@/components/PressableCard';
import { useTheme } from '@/theme/context';

import { BLOCK_MARGIN_HORIZONTAL, BLOCK_MARGIN_VERTICAL, BLOCK_WIDTH } from './constants';

type BlockProps = {
  children?: ReactNode;
  onPress?: () => void;
  /** A block made for trying things out, on a ground of its own. */
  test?: boolean;
  postType?: string;
  isFeatured?: number;
};

/** Posts other than news open only while they are featured. */
const isLocked = ({ postType, isFeatured }: BlockProps) => postType !== 'news' && isFeatured === 0;

type BlockWrapperProps = ViewProps & BlockProps & { cardStyle?: StyleProp<ViewStyle> };

/** The card of a block on a phone. Only its parts are there for screen readers: a `CardButton` in it opens it, too. */
export function BlockWrapper(props: BlockWrapperProps) {
  const { children, onPress, test, cardStyle, postType, isFeatured, ...rest } = props;
  const { background } = useTheme().theme.blockList.wrapper;
  const card = <Card style={test ? { backgroundColor: background } : cardStyle}>{children}</Card>;
  return onPress && !isLocked({ postType, isFeatured }) ? (
    <PressableCard {...rest} opacity={0.7} onPress={onPress}>
      {card}
    </PressableCard>
  ) : (
    <View {...rest}>{card}</View>
  );
}

/** The width of a tablet block, for as many columns side by side as the window has. */
export function getBlockWidth(windowWidth: number, numColumns: number): number {
  const width = windowWidth / numColumns - (BLOCK_MARGIN_HORIZONTAL + 16);
  return Math.min(Math.max(width, BLOCK_WIDTH), BLOCK_WIDTH * 1.5);
}

/** The card of a block on a tablet. */
export function BlockWrapperTablet(
  props: Omit<TouchableOpacityProps, keyof BlockProps> & BlockProps & { numColumns?: number },
) {
  const { children, numColumns = 1, onPress, test, postType, isFeatured, ...rest } = props;
  const { background } = useTheme().theme.blockList.wrapper;
  const width = getBlockWidth(useWindowDimensions().width, numColumns);
  return (
    <TouchableOpacity
      disabled={isLocked({ postType, isFeatured })}
      activeOpacity={0.7}
      {...rest}
      style={[styles.tablet, { width }]}
      onPress={onPress}
    >
      <Card style={[styles.fill, test && { backgroundColor: background }]}>{children}</Card>
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  tablet: {
    alignSelf: 'center',
    marginHorizontal: BLOCK_MARGIN_HORIZONTAL,
    marginVertical: BLOCK_MARGIN_VERTICAL,
  },
  fill: { flex: 1, width: '100%', height: '100%', marginVertical: 0 },
});
