import type { ComponentProps } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { useTheme } from '@/theme/context';
import { THEME_RADIUS, THEME_SPACE } from '@/theme/palette';

const MAX_WIDTH = 768;

type CardOptions = {
  /** The first card of a screen. */
  cardTop?: boolean;
  /** The last card of a screen. */
  cardBottom?: boolean;
  visible?: boolean;
  /**
   * One of several that look like a single card. Directly in a scrolling page each of them holds its place there, while
   * others grow. What stands above the first leaves the room between: a browser lets go of what changes its margins.
   */
  part?: 'first' | 'middle' | 'last';
};

/** As wide as the cards, for what lines up with them. */
export const useCardWidth = (): number => Math.min(useWindowDimensions().width, MAX_WIDTH) - 2 * THEME_SPACE.xl;

function useCardStyle({ cardTop, cardBottom, part }: CardOptions) {
  const width = useCardWidth();
  return [
    styles.card,
    cardTop && styles.top,
    cardBottom && styles.bottom,
    part && styles.part,
    (part === 'middle' || part === 'last') && styles.goesOn,
    (part === 'first' || part === 'middle') && styles.isGoingOn,
    { width, backgroundColor: useTheme().theme.card },
  ];
}

/** The panel that screens stack their sections in; all of them line up. */
export function Card({
  cardTop,
  cardBottom,
  part,
  visible = true,
  style,
  ...props
}: ComponentProps<typeof View> & CardOptions) {
  const cardStyle = useCardStyle({ cardTop, cardBottom, part });
  return visible ? <View {...props} style={[cardStyle, style]} /> : null;
}

/** A `Card` whose style may be animated. */
export function CardAnimated({
  cardTop,
  cardBottom,
  visible = true,
  style,
  ...props
}: ComponentProps<typeof Animated.View> & Omit<CardOptions, 'part'>) {
  const cardStyle = useCardStyle({ cardTop, cardBottom });
  return visible ? <Animated.View {...props} style={[cardStyle, style]} /> : null;
}

const styles = StyleSheet.create({
  card: {
    alignSelf: 'center',
    borderRadius: THEME_RADIUS.xl,
    marginVertical: THEME_SPACE.md,
    maxWidth: MAX_WIDTH,
    overflow: 'hidden',
    padding: THEME_SPACE.xl,
  },
  top: { marginTop: THEME_SPACE.xl },
  bottom: { marginBottom: THEME_SPACE.xl },
  part: { marginTop: 0 },
  goesOn: { borderTopLeftRadius: 0, borderTopRightRadius: 0 },
  isGoingOn: { marginBottom: 0, paddingBottom: 0, borderBottomLeftRadius: 0, borderBottomRightRadius: 0 },
});
