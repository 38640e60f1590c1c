import { useRef, useState, type ComponentProps, type ReactNode } from 'react';
import {
  Animated,
  Easing,
  Pressable,
  StyleSheet,
  type PressableProps,
  type StyleProp,
  type ViewStyle,
} from 'react-native';
import { logError } from '@/core/crashLog';
import { runtime } from '@/platform/os';
import { useTheme } from '@/theme/context';
import { THEME_RADIUS } from '@/theme/palette';
import type { ColorPair } from '@/theme/types';

const PRESSED = 1;
const BUSY = 0.8;

export type BoxStyle = ComponentProps<typeof Animated.View>['style'];
type AnimatedColor = Animated.AnimatedInterpolation<string>;

export type ButtonRenderState = {
  /** 0 at rest, 1 while pressed, 0.8 while the action runs. */
  animPress: Animated.Value;
  /** From the first press on: what only a press shows needn't be drawn before. */
  wasPressed: boolean;
  /** Of the background: at rest and pressed. */
  colorsDefault: ColorPair;
  /** The colour between the two of a pair; without one, it contrasts with the background. */
  crtColor: (progress: Animated.Value, colors?: ColorPair) => AnimatedColor;
};

export type ButtonProps = Omit<
  PressableProps,
  'children' | 'disabled' | 'onPress' | 'onPressIn' | 'onPressOut' | 'style'
> & {
  /** While the promise it returns is pending, further presses are ignored. */
  onPress?: () => unknown;
  alt?: boolean;
  /** False: only the content is drawn. */
  back?: boolean;
  backgroundColors?: ColorPair;
  heightButton?: number;
  widthButton?: number;
  flex?: number;
  containerStyle?: StyleProp<ViewStyle>;
  /** May be animated. */
  style?: BoxStyle;
  disabled?: boolean;
  useNativeDriver?: boolean;
  children: (state: ButtonRenderState) => ReactNode;
};

export const reversed = ([first, second]: ColorPair): ColorPair => [second, first];

const isPromise = (value: unknown): value is PromiseLike<unknown> =>
  typeof (value as PromiseLike<unknown> | undefined)?.then === 'function';

/** Runs one action at a time, and shows that it runs. */
function usePress(onPress: ButtonProps['onPress'], useNativeDriver: boolean) {
  const [animPress] = useState(() => new Animated.Value(0));
  const [wasPressed, setWasPressed] = useState(false);
  const isLocked = useRef(false);

  const animate = (toValue: number, duration = 500) =>
    Animated.timing(animPress, {
      toValue,
      duration,
      easing: Easing.inOut(Easing.ease),
      useNativeDriver: useNativeDriver && runtime === 'native',
    }).start();

  const press = async () => {
    if (isLocked.current) return;
    isLocked.current = true;
    try {
      const result = onPress?.();
      if (isPromise(result)) {
        animate(BUSY);
        await result.then(undefined, logError);
        animate(0);
      }
    } catch (error) {
      logError(error);
    }
    isLocked.current = false;
  };

  return {
    animPress,
    wasPressed,
    handlers: {
      onPressIn: () => {
        setWasPressed(true);
        if (!isLocked.current) animate(PRESSED, 0);
      },
      onPressOut: () => {
        if (!isLocked.current) animate(0);
      },
      onPress: () => void press(),
    },
  };
}

/** The base of every button: its colours move between the two of a pair as it is pressed. */
export function Button({
  onPress,
  alt = false,
  back = true,
  backgroundColors,
  heightButton,
  widthButton,
  flex,
  containerStyle,
  style,
  disabled = false,
  useNativeDriver = true,
  children,
  ...props
}: ButtonProps) {
  const { theme } = useTheme();
  const { animPress, wasPressed, handlers } = usePress(onPress, useNativeDriver);

  const pair = theme.button.background;
  const colorsDefault = backgroundColors ?? (alt ? pair : reversed(pair));
  const crtColor: ButtonRenderState['crtColor'] = (progress, colors = reversed(colorsDefault)) =>
    progress.interpolate({ inputRange: [0, 1], outputRange: [...colors] });

  return (
    <Pressable
      accessibilityRole="button"
      {...props}
      {...handlers}
      disabled={disabled}
      style={[
        disabled && styles.disabled,
        styles.container,
        { height: heightButton, width: widthButton, flex },
        containerStyle,
      ]}
    >
      <Animated.View style={[styles.box, back && { backgroundColor: crtColor(animPress, colorsDefault) }, style]}>
        {children({ animPress, wasPressed, colorsDefault, crtColor })}
      </Animated.View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  disabled: { opacity: 0.5 },
  container: { position: 'relative', borderRadius: THEME_RADIUS.md, overflow: 'hidden' },
  box: { flex: 1, height: '100%', width: '100%' },
});
