/*
 * Draws one pressable tab: optional children, an icon and a label that shrinks to stay on one
 * line. The shared value `press` runs from 1 at rest to 0 while held, and the animated style turns
 * it into a scale for the whole content. Colour and opacity come from the bar, so the item itself
 * doesn't know whether it is in front.
 */
import { useMemo, type ReactNode } from 'react';
import { Pressable, StyleSheet, View, type PressableProps, type StyleProp, type ViewStyle } from 'react-native';
import Animated, { interpolate, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { useIsNarrow } from '@/core/hooks';
import { MAX_WIDTH_TAB_ITEM, TAB_ITEM_HEIGHT } from '@/core/shared/layout';
import { os } from '@/platform/os';
import { testID } from '@/theme';
import type { IconComponent } from '@/theme/icons';
import { SmallText, useTextsThemeStyles } from '@/theme/texts';

const PRESS_MS = 100;
const ICON_HEIGHT = 24;
const isAndroid = os === 'android';

type TabItemProps = Omit<PressableProps, 'children' | 'style'> & {
  Icon: IconComponent;
  color: string;
  label: string;
  /** Drawn before the icon, inside the item. */
  children?: ReactNode;
  /**
   * Width and height of the icon, 24 if left out; the box around it keeps its own height.
   */
  sizeIcon?: number;
  /** Moves the icon sideways. */
  left?: number;
  /**
   * Fades icon and label but not the children, so a badge stays at full strength.
   */
  opacity?: number;
  /**
   * Laid over the item's base style, so it wins where both set the same thing.
   */
  style?: StyleProp<ViewStyle>;
};

export function TabItem({
  Icon,
  color,
  label,
  children,
  sizeIcon = 24,
  left = 0,
  opacity = 1,
  style,
  ...rest
}: TabItemProps) {
  const { fontFamily } = useTextsThemeStyles().h5;
  // Holds the font family itself rather than true, and is falsy when the screen isn't narrow or
  // the theme names no family.
  const isNarrow = useIsNarrow() && fontFamily;
  const press = useSharedValue(1);
  // Halfway through a press, at 0.5, the content stands at 0.925 of its size.
  const scale = useAnimatedStyle(() => ({ transform: [{ scale: interpolate(press.get(), [0, 1], [0.85, 1]) }] }));
  // The same element is handed back until one of these values changes, so React can skip the icon
  // when only the label or children differ.
  const icon = useMemo(
    () => (
      <View style={[styles.icon, { left, opacity }]}>
        <Icon width={sizeIcon} height={sizeIcon} color={color} />
      </View>
    ),
    [Icon, sizeIcon, color, left, opacity],
  );

  // The order of the props matters: a test id from the caller replaces the default, while the
  // press-in and press-out handlers come after `rest` and replace the caller's.
  return (
    <Pressable
      role="tab"
      {...testID('tab_bar_item', label)}
      {...rest}
      style={[styles.item, style]}
      onPressIn={() => press.set(withTiming(0, { duration: PRESS_MS }))}
      onPressOut={() => press.set(withTiming(1, { duration: PRESS_MS }))}
    >
      <Animated.View style={[styles.content, scale]}>
        {children}
        {icon}
        <SmallText
          numberOfLines={1}
          maxFontSizeMultiplier={1.15}
          adjustsFontSizeToFit
          style={[styles.label, isNarrow && [styles.narrow, { fontFamily }], { color, opacity }]}
        >
          {label}
        </SmallText>
      </Animated.View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  item: {
    flex: 1,
    height: TAB_ITEM_HEIGHT,
    alignSelf: 'flex-start',
    alignItems: 'center',
    justifyContent: 'center',
  },
  content: { alignItems: 'center', maxWidth: '100%' },
  // One height for icons of every size keeps the labels on one line.
  icon: { height: ICON_HEIGHT, justifyContent: 'center', marginBottom: isAndroid ? 1 : 0.5 },
  label: {
    marginTop: 2,
    textAlign: 'center',
    fontSize: isAndroid ? 11 : 10,
    lineHeight: isAndroid ? 14 : 12,
    fontWeight: isAndroid ? '600' : '500',
  },
  // In the display face six labels have room beside each other in every language.
  narrow: { fontSize: 12, fontWeight: '500' },
});

/**
 * Items share the row by `flex: 1`, and this stops them from growing too wide on a tablet.
 */
export const tabletItemStyle: ViewStyle = { maxWidth: MAX_WIDTH_TAB_ITEM };
