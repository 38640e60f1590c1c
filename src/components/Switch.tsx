/*
 * Draws an on/off switch whose value belongs to its owner, with a knob that moves ahead of the
 * owner's answer. A press slides the knob to the other side at once and asks the owner; an answer
 * of true or false then decides where it goes, and no answer leaves it there. The layout effect
 * follows `checked` and records it, so a refusal that comes late returns the knob to the value
 * that holds by then.
 */
import { useLayoutEffect, useRef } from 'react';
import { StyleSheet, TouchableOpacity, View } from 'react-native';
import type { TouchableOpacityProps } from 'react-native';
import Animated, {
  Easing,
  interpolate,
  interpolateColor,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated';

import { logError } from '@/core/crashLog';
import { pressedBySpace } from '@/platform/spaceKey';
import { useTheme } from '@/theme/context';

const PENDING = { duration: 300, easing: Easing.inOut(Easing.quad) };

type Answer = boolean | void;

type Props = Omit<TouchableOpacityProps, 'onPress' | 'children'> & {
  checked: boolean;
  /** Asked to change; it may answer, at once or later, with the value that now holds. */
  onChange?: (next: boolean) => Answer | Promise<Answer>;
};

export function Switch({ checked, onChange, style, ...props }: Props) {
  const { theme } = useTheme();
  const position = useSharedValue(checked ? 1 : 0);
  const opacity = useSharedValue(1);
  // A ref changes at once, so a second press is turned away even before the next render.
  const isBusy = useRef(false);
  // The `checked` of the last commit. `press` closes over the value of its own render, which may
  // be old by the time a promise settles.
  const truth = useRef(checked);

  const moveTo = (on: boolean) => position.set(withTiming(on ? 1 : 0, { duration: 100 }));

  useLayoutEffect(() => {
    truth.current = checked;
    position.set(withTiming(checked ? 1 : 0, { duration: 100 }));
  }, [position, checked]);

  const press = async () => {
    if (isBusy.current) return;
    isBusy.current = true;
    moveTo(!checked);
    try {
      const answer = onChange?.(!checked);
      if (typeof answer === 'boolean') moveTo(answer);
      if (typeof answer === 'object') {
        opacity.set(withTiming(0.65, PENDING));
        // A refused change leaves what holds.
        const settled = await answer.catch(() => truth.current);
        // A promise of nothing leaves the knob where the press sent it.
        if (typeof settled === 'boolean') moveTo(settled);
        opacity.set(withTiming(1, PENDING));
      }
    } catch (error) {
      // Reached when the handler throws instead of returning a promise; a rejected promise has
      // already become `truth.current` above and isn't logged here.
      moveTo(truth.current);
      logError(error);
    }
    isBusy.current = false;
  };

  const { primary } = theme;
  const fill = useAnimatedStyle(() => ({
    opacity: opacity.get(),
    backgroundColor: interpolateColor(position.get(), [0, 1], ['#0000', primary]),
  }));
  // The track is 50 wide and the knob 24, so 2 and 24 leave a gap of 2 at either end; halfway the
  // knob stands at 13.
  const knob = useAnimatedStyle(() => ({ transform: [{ translateX: interpolate(position.get(), [0, 1], [2, 24]) }] }));

  return (
    <TouchableOpacity
      role="switch"
      aria-checked={checked}
      activeOpacity={0.85}
      {...props}
      {...pressedBySpace}
      style={style}
      onPress={press}
    >
      <View style={[styles.track, { backgroundColor: theme.background3 }]}>
        <Animated.View style={[styles.fill, fill]}>
          <Animated.View style={[styles.knob, { backgroundColor: theme.switch.color }, knob]} />
        </Animated.View>
      </View>
    </TouchableOpacity>
  );
}

const styles = StyleSheet.create({
  track: { width: 50, height: 28, borderRadius: 14, overflow: 'hidden' },
  fill: { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0 },
  knob: {
    position: 'absolute',
    top: 2,
    left: 0,
    width: 24,
    height: 24,
    borderRadius: 12,
    // Tells it from a track that is nearly as light.
    boxShadow: '0 1px 3px rgba(0, 0, 0, 0.25)',
  },
});
