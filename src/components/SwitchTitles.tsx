/*
 * Draws a row of equally wide titles over an indicator that slides to the selected one, while the
 * owner holds `checked`. A press goes to `useSwitchMovement`, which animates a shared offset and
 * asks the owner either at the start or on arrival. Movements are numbered, so the end of one that
 * was replaced is ignored. A change of `checked` moves the indicator only if it isn't already
 * bound for that title, so an accepted press isn't animated twice.
 */
import { useCallback, useEffect, useRef } from 'react';
import type { ReactNode } from 'react';
import { StyleSheet, TouchableOpacity, View } from 'react-native';
import type { StyleProp, ViewProps, ViewStyle } from 'react-native';
import Animated, { Easing, interpolate, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

import { logError } from '@/core/crashLog';
import { useLatest } from '@/core/hooks/useLatest';
import { useTheme } from '@/theme/context';
import { testBox, testID } from '@/theme/testID';
import { H5 } from '@/theme/texts/texts';

/** Between the indicator and the outer edge of the track. */
const MARGIN = 2;

type SwitchTitle = string | { title: string; icon?: ReactNode };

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

export function SwitchTitles({
  titles,
  checked,
  onChange,
  onPress,
  action = 'after',
  duration = 300,
  style,
  ...props
}: SwitchTitlesProps) {
  const { theme } = useTheme();
  const colors = theme.switch.titles;
  const count = titles.length;
  const { offset, press } = useSwitchMovement({ titles, checked, onChange, onPress, action, duration });

  // The offset is an index that passes through fractions: 1.5 of 3 titles puts the segment at 50%.
  // The shift gives the first title its gap at the left and shrinks to 0 by the second; the clamp
  // holds it there, since the indicator's own right margin makes the gap at the last title.
  const place = useAnimatedStyle(() => ({
    left: `${(offset.get() / count) * 100}%`,
    transform: [{ translateX: interpolate(offset.get(), [0, 1], [MARGIN, 0], 'clamp') }],
  }));

  return (
    <View
      role="switch"
      {...testBox('switch_titles')}
      {...props}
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
        // The title is also the key, so no two may be equal.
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

/** The answer of a handler; one that fails gives none, which is its maker's business. */
async function ask<Value>(handler: () => Value | Promise<Value>): Promise<Value | undefined> {
  // There are two ways to fail: a handler that throws ends in the outer catch and is logged, while
  // a rejected promise becomes undefined without a log from here.
  try {
    const answer = handler();
    return await Promise.resolve(answer).catch(() => undefined);
  } catch (error) {
    logError(error);
    return undefined;
  }
}

type Movement = Pick<SwitchTitlesProps, 'titles' | 'checked' | 'onChange' | 'onPress' | 'action' | 'duration'>;

function useSwitchMovement(props: Movement) {
  // With three titles this is 2, so a `checked` of -1 starts at 0 and one of 7 starts at 2.
  const last = props.titles.length - 1;
  const offset = useSharedValue(Math.min(Math.max(props.checked, 0), last));
  const latest = useLatest(props);
  // Shared by the callbacks without a render: `movement` numbers the latest animation, `target` is
  // where the indicator rests or is going, `isMoving` lasts until that animation reports its end,
  // and `isHandling` turns presses away while the owner is being asked.
  const state = useRef({
    isHandling: false,
    movement: 0,
    isMoving: false,
    target: Math.min(Math.max(props.checked, 0), last),
    arrived: undefined as (() => void) | undefined,
  });

  const end = useCallback((movement: number, finished: boolean) => {
    const now = state.current;
    // An interrupted movement has nothing more to say about the one that took its place.
    if (movement !== now.movement) return;
    // The state is at rest before `arrived` runs, and the callback is taken out, so it can't be
    // called a second time.
    const { arrived } = now;
    now.isMoving = false;
    now.arrived = undefined;
    if (finished) arrived?.();
  }, []);

  const move = useCallback(
    (index: number, arrived?: () => void) => {
      const { titles, duration } = latest;
      const now = state.current;
      const movement = now.movement + 1;
      const target = Math.min(Math.max(index, 0), titles.length - 1);
      // Stored before the animation starts. Setting the offset cuts off the one under way, whose
      // callback then finds a newer number here and is dropped.
      Object.assign(now, { movement, target, arrived, isMoving: true });
      // The callback of `withTiming` runs on the UI thread, while the ref lives on the RN thread,
      // so `end` is scheduled back there.
      offset.set(
        withTiming(target, { duration, easing: Easing.inOut(Easing.quad) }, (finished) =>
          scheduleOnRN(end, movement, finished === true),
        ),
      );
    },
    [offset, end, latest],
  );

  const change = async (index: number) => {
    // Someone may press B and return to the selected A before the indicator arrives; then nothing
    // has changed and the owner isn't asked.
    if (index === latest.checked) return;
    state.current.isHandling = true;
    const answer = await ask(() => latest.onChange?.(index));
    // For a press on 2 that is answered with 1, the target is still 2, so the indicator goes back
    // to 1. An answer of 2, or none, starts no movement.
    if (typeof answer === 'number' && answer !== state.current.target) move(answer);
    state.current.isHandling = false;
  };

  const press = async (index: number) => {
    const now = state.current;
    if (now.isHandling) return;
    const { checked, onPress, action } = latest;
    if (index === checked && !now.isMoving) {
      now.isHandling = true;
      // They differ when the owner let an earlier press pass without an answer and kept `checked`
      // as it was; this press brings the indicator home.
      if (now.target !== index) move(index);
      await ask(() => onPress?.(index));
      now.isHandling = false;
    } else if (action === 'before') {
      move(index);
      await change(index);
    } else {
      // The question waits for arrival. A press made before then replaces this movement and its
      // question with it.
      move(index, () => void change(index));
    }
  };

  const { checked } = props;
  useEffect(() => {
    if (state.current.target !== Math.min(Math.max(checked, 0), last)) move(checked);
  }, [checked, last, move]);

  return { offset, press };
}

/**
 * The segment takes 30 of the track's 34, which leaves 2 above and below it, the same as MARGIN.
 */
const styles = StyleSheet.create({
  track: { height: 34, flexDirection: 'row', alignItems: 'center' },
  segment: { position: 'absolute', height: '88.23529411764706%' },
  indicator: { flex: 1, marginRight: MARGIN },
  title: { flex: 1, alignSelf: 'stretch' },
  content: {
    height: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    marginHorizontal: MARGIN,
  },
  text: { fontWeight: '500', textAlign: 'center' },
});
