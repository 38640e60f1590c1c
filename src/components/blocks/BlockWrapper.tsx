import type { ReactNode } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import type { StyleProp, ViewProps, ViewStyle } from 'react-native';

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
  const card = <Card style={[cardStyle, test && { backgroundColor: background }]}>{children}</Card>;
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
export function BlockWrapperTablet({ numColumns = 1, ...props }: BlockWrapperProps & { numColumns?: number }) {
  const width = getBlockWidth(useWindowDimensions().width, numColumns);
  return <BlockWrapper {...props} cardStyle={styles.fill} style={[styles.tablet, { width }]} />;
}

const styles = StyleSheet.create({
  tablet: {
    alignSelf: 'center',
    marginHorizontal: BLOCK_MARGIN_HORIZONTAL,
    marginVertical: BLOCK_MARGIN_VERTICAL,
  },
  fill: { flex: 1, width: '100%', height: '100%', marginVertical: 0 },
});
