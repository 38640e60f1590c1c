/*
 * Draws a box whose checked state belongs to its parent. A press hands the opposite value to the
 * shared hook, which moves the animated value between 0 and 1 and reports the target through the
 * change handler. That one value drives both the disc's colour and the opacity of the check mark.
 */
import {
  Animated,
  Easing,
  Pressable,
  StyleSheet,
  type PressableProps,
  type StyleProp,
  type ViewStyle,
} from 'react-native';
import { useChecked, type CheckedAnimation } from '@/core/hooks/useChecked';
import { pressedBySpace } from '@/platform/spaceKey';
import { useTheme } from '@/theme/context';
import { icons } from '@/theme/icons';
import { testID } from '@/theme/testID';

type CheckBoxProps = Omit<PressableProps, 'onPress' | 'style' | 'children'> & {
  /** Without it a press does nothing. */
  checked?: boolean;
  defaultChecked?: boolean;
  /** Called once the box has moved; a failure moves it back. */
  onChange?: (checked: boolean) => unknown;
  /** Of a clear and of a checked box. */
  colors?: readonly [string?, string?];
  style?: StyleProp<ViewStyle>;
};

/** A round box that fills as it is checked. */
export function CheckBox({ checked, defaultChecked = false, onChange, colors = [], style, ...props }: CheckBoxProps) {
  const standard = useTheme().theme.checkBox.colors;
  // Either colour may be left out by itself; the theme fills that place.
  const [clear, full] = [colors[0] ?? standard[0], colors[1] ?? standard[1]];
  // The default only sets how the box looks while no checked value is given.
  const isChecked = checked ?? defaultChecked;
  const { animValue, changeValue } = useChecked({
    value: Number(isChecked),
    onAnimated: animate,
    // Hands back what the handler returns, so that the hook can learn of a failure.
    onChange: (target) => onChange?.(target === 1),
  });
  return (
    <Pressable
      {...testID('checkbox')}
      role="checkbox"
      aria-checked={isChecked}
      hitSlop={10}
      {...props}
      {...pressedBySpace}
      onPress={() => void (checked !== undefined && changeValue(Number(!checked)))}
      style={({ pressed }) => [styles.box, style, pressed && styles.pressed]}
    >
      <Animated.View
        style={[
          styles.disc,
          { backgroundColor: animValue.interpolate({ inputRange: [0, 1], outputRange: [clear, full] }) },
        ]}
      >
        <Animated.View style={{ opacity: animValue }}>
          <icons.Check width={14} height={10} color={isChecked ? clear : full} />
        </Animated.View>
      </Animated.View>
    </Pressable>
  );
}

/**
 * The native driver can't animate a background colour, so this runs in JavaScript.
 */
const animate: CheckedAnimation = (toValue, animValue) =>
  Animated.timing(animValue, { toValue, duration: 150, easing: Easing.inOut(Easing.quad), useNativeDriver: false });

const styles = StyleSheet.create({
  box: {
    width: 24,
    height: 24,
    borderRadius: 12,
    borderWidth: 2,
    borderColor: 'transparent',
    alignItems: 'center',
    justifyContent: 'center',
  },
  pressed: { opacity: 0.85 },
  disc: { width: 22, height: 22, borderRadius: 11, alignItems: 'center', justifyContent: 'center' },
});
