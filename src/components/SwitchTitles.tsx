import { useCallback, useEffect, useRef } from 'react';
import type { ReactNode } from 'react';
import { StyleSheet, TouchableOpacity, View } from 'react-native';
import type { StyleProp, ViewProps, ViewStyle } from 'react-native';
import Animated, { Easing, interpolate, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

import { useTheme } from '@/theme/context';
import { testID } from '@/theme/testID';
import { H5 } from '@/theme/texts/texts';

/** Between the indicator and the outer edge of the track. */
const MARGIN = 2;

export type SwitchTitle = string | { title: string; icon?: ReactNode };

type Answer = number | void;

export type SwitchTitlesProps = Omit<ViewProps, 'style'> & {
  titles: readonly SwitchTitle[];
  checked: number;
  /** Asked to change; the index that it gives back is where the indicator goes. */
  onChange?: (index: number) => Answer | Promise<Answer>;
  /** The selected title was pressed again. */
  onPress?: (index: number) => unknown;
  /** Whether `onChange` is called when the movement starts or when it has finished. */
  action?: 'before' | 'after';
  duration?: number;
  style?: StyleProp<ViewStyle>;
};

export function SwitchTitles(props: SwitchTitlesProps) {
  const { titles, checked, onChange, onPress, action, duration, style, ...rest } = props;
  const { theme } = useTheme();
  const colors = theme.switch.titles;
  const count = titles.length;
  const { offset, press } = useSwitchMovement(props);

  const place = useAnimatedStyle(() => ({
    left: `${(offset.get() / count) * 100}%`,
    transform: [{ translateX: interpolate(offset.get(), [0, 1], [MARGIN, 0], 'clamp') }],
  }));

  return (
    <View
      role="switch"
      {...testID('switch_titles')}
      {...rest}
      style={[styles.track, { borderRadius: theme.radius.md, backgroundColor: colors.background }, style]}
    >
      <Animated.View style={[styles.segment, { width: `${100 / count}%` }, place]}>
        <View
          style={[
            styles.indicator,
            { borderRadius: theme.radius.md, backgroundColor: colors.switchBackground },
            colors.switchBorder ? { borderWidth: 1, borderColor: colors.switchBorder } : null,
          ]}
        />
      </Animated.View>
      {titles.map((entry, index) => {
        const { title, icon } = typeof entry === 'string' ? { title: entry } : entry;
        return (
          <TouchableOpacity
            key={title}
            role="button"
            aria-selected={index === checked}
            activeOpacity={0.9}
            {...testID(`switch_titles_${title}`, title)}
            style={styles.title}
            onPress={() => press(index)}
          >
            <View style={styles.content}>
              {icon}
              <H5 numberOfLines={1} adjustsFontSizeToFit style={[styles.text, { color: colors.switchTitle }]}>
                {title}
              </H5>
            </View>
          </TouchableOpacity>
        );
      })}
    </View>
  );
}

/** The promised value; nothing when the promise fails, which is its maker's business. */
async function settled<Value>(value: Value | Promise<Value>): Promise<Value | undefined> {
  const promise = Promise.resolve(value);
  return promise.catch(() => undefined);
}

function useSwitchMovement(props: SwitchTitlesProps) {
  const last = props.titles.length - 1;
  const offset = useSharedValue(Math.min(Math.max(props.checked, 0), last));
  const latest = useRef(props);
  const state = useRef({
    isHandling: false,
    movement: 0,
    isMoving: false,
    target: Math.min(Math.max(props.checked, 0), last),
    arrived: undefined as (() => void) | undefined,
  });

  useEffect(() => {
    latest.current = props;
  });

  const end = useCallback((movement: number, finished: boolean) => {
    const now = state.current;
    // An interrupted movement has nothing more to say about the one that took its place.
    if (movement !== now.movement) return;
    const { arrived } = now;
    now.isMoving = false;
    now.arrived = undefined;
    if (finished) arrived?.();
  }, []);

  const move = useCallback(
    (index: number, arrived?: () => void) => {
      const { titles, duration } = latest.current;
      const now = state.current;
      const movement = now.movement + 1;
      const target = Math.min(Math.max(index, 0), titles.length - 1);
      Object.assign(now, { movement, target, arrived, isMoving: true });
      offset.set(
        withTiming(
          target,
          { duration: typeof duration === 'number' ? duration : 300, easing: Easing.inOut(Easing.quad) },
          (finished) => scheduleOnRN(end, movement, finished === true),
        ),
      );
    },
    [offset, end],
  );

  const change = async (index: number) => {
    const now = state.current;
    try {
      if (index === latest.current.checked) return;
      now.isHandling = true;
      const answer = await settled(latest.current.onChange?.(index));
      if (typeof answer === 'number') move(answer);
    } finally {
      now.isHandling = false;
    }
  };

  const press = async (index: number) => {
    const now = state.current;
    if (now.isHandling) return;
    const { checked, onPress, action = 'after' } = latest.current;
    if (index === checked && !now.isMoving) {
      now.isHandling = true;
      try {
        if (now.target !== index) move(index);
        await settled(onPress?.(index));
      } finally {
        now.isHandling = false;
      }
    } else if (action === 'before') {
      move(index);
      await change(index);
    } else {
      move(index, () => void change(index));
    }
  };

  const { checked } = props;
  useEffect(() => {
    if (state.current.target !== Math.min(Math.max(checked, 0), last)) move(checked);
  }, [checked, last, move]);

  return { offset, press };
}

const styles = StyleSheet.create({
  track: { height: 34, flexDirection: 'row', alignItems: 'center' },
  segment: { position: 'absolute', height: '88.23529411764706%' },
  indicator: { flex: 1, marginRight: MARGIN },
  title: { flex: 1 },
  content: {
    height: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    marginHorizontal: MARGIN,
  },
  text: { fontSize: 13, fontWeight: '400', textAlign: 'center' },
});
