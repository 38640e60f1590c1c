/*
 * Draws a title bar whose sides follow their content, while the title takes the rest. Each side
 * writes its measured width into a shared value, and one animated style gives the larger of the
 * two back to both as `minWidth`, which keeps the title in the middle. The widths live in shared
 * values and not in React state, so a new measurement causes no render.
 */
import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue } from 'react-native-reanimated';

import { ButtonBack } from '@/components/buttons/family';
import { THEME_SPACE } from '@/theme/palette';

import { SideSlot } from './SideSlot';
import type { TitleProps } from './Title';
import { TitleContainer } from './TitleContainer';
import { TitleText } from './TitleText';

/** A screen's title between two slots that are as wide as the wider one needs. */
export function TitleAutoResizing({
  title,
  children,
  leftChildren = <ButtonBack />,
  rightChildren,
  style,
  ...props
}: TitleProps) {
  // 0 means not measured yet, and until both sides have a width no minimum applies. With 48 at the
  // left and 90 at the right, both then get at least 90.
  const left = useSharedValue(0);
  const right = useSharedValue(0);
  // Without content of its own a side is as wide as the other one already.
  const width = useAnimatedStyle(() => ({
    minWidth: left.get() && right.get() ? Math.max(left.get(), right.get()) : 0,
  }));

  // `style` comes after `styles.bar`, so the caller's wins.
  return (
    <TitleContainer {...props} style={[styles.bar, style]}>
      <Animated.View style={[styles.side, width]}>
        <Animated.View
          style={[styles.content, width]}
          onLayout={({ nativeEvent }) => left.set(nativeEvent.layout.width)}
        >
          <SideSlot otherSide={rightChildren}>{leftChildren}</SideSlot>
        </Animated.View>
      </Animated.View>
      <View style={styles.title}>
        {children ?? (
          <TitleText minimumFontScale={0.45} style={styles.text}>
            {title}
          </TitleText>
        )}
      </View>
      <Animated.View style={[styles.side, width]}>
        <Animated.View
          style={[styles.content, width]}
          onLayout={({ nativeEvent }) => right.set(nativeEvent.layout.width)}
        >
          <SideSlot otherSide={leftChildren}>{rightChildren}</SideSlot>
        </Animated.View>
      </Animated.View>
    </TitleContainer>
  );
}

/**
 * The title has `flex: 1` and `minWidth: 0`, so it is the one that yields when the sides grow,
 * even below the width of its text.
 */
const styles = StyleSheet.create({
  bar: { justifyContent: 'space-between' },
  side: { alignSelf: 'stretch' },
  content: { flex: 1, justifyContent: 'center' },
  title: { flex: 1, marginHorizontal: THEME_SPACE.sm, minWidth: 0 },
  text: { textAlign: 'center' },
});
