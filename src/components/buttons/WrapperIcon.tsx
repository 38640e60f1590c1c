import { Animated, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { os } from '@/platform/os';
import { MaskedWrapper, MaskedWrapperWithRerender } from '@/theme/MaskedWrapper';
import { useTextsThemeStyles } from '@/theme/styles';
import type { IconComponent } from '@/theme/icons/types';
import type { BoxStyle } from './Button';

const UNKNOWN_TINT = '#0F55CC';

export type WrapperIconProps = {
  Icon: IconComponent;
  /** Both default to the size of a third-level heading. */
  heightIcon?: number;
  widthIcon?: number;
  /** Its background colour is the colour of the icon. */
  style?: BoxStyle;
  styleWrapper?: StyleProp<ViewStyle>;
  styleIcon?: StyleProp<ViewStyle>;
  /** The icon may draw itself at a size of its own. */
  rerenderSize?: boolean;
  /** The colour that the icon moves to while its button is pressed. */
  pressed?: { color: string; progress: Animated.Value };
};

/** A colour, or the present one of an animated colour. */
function resolveTint(color: unknown): string | undefined {
  if (typeof color === 'string') return color;
  try {
    const current = (color as { __getValue?: () => unknown } | undefined)?.__getValue?.();
    return typeof current === 'string' ? current : undefined;
  } catch {
    return undefined;
  }
}

export function WrapperIcon({
  Icon,
  heightIcon,
  widthIcon,
  style,
  styleWrapper,
  styleIcon,
  rerenderSize = false,
  pressed,
}: WrapperIconProps) {
  const { fontSize } = useTextsThemeStyles().h3;
  const size = { height: heightIcon || fontSize, width: widthIcon || fontSize };
  const { backgroundColor, opacity } = StyleSheet.flatten(style as StyleProp<ViewStyle>) ?? {};
  const tint = resolveTint(backgroundColor);

  if (os === 'ios' && !tint) {
    const Masked = rerenderSize ? MaskedWrapperWithRerender : MaskedWrapper;
    return (
      <Masked
        heightBeforeLayout={size.height}
        widthBeforeLayout={size.width}
        style={styleWrapper}
        maskElement={
          <View style={[styles.center, size]}>
            <Icon {...size} color="#000" style={styleIcon} />
          </View>
        }
      >
        <Animated.View style={[styles.fill, style]} />
      </Masked>
    );
  }

  return (
    <Animated.View style={[styles.center, styleWrapper, size, { opacity }]}>
      <Icon {...size} color={tint ?? UNKNOWN_TINT} style={styleIcon} />
      {pressed && pressed.color !== tint && (
        // The same shape on top blends exactly as the colour between the two would.
        <Animated.View style={[StyleSheet.absoluteFill, styles.center, { opacity: pressed.progress }]}>
          <Icon {...size} color={pressed.color} style={styleIcon} />
        </Animated.View>
      )}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  center: { alignItems: 'center', justifyContent: 'center' },
  fill: { flex: 1, height: '100%', width: '100%' },
});
