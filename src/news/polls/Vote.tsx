/*
 * Draws one option of a poll as a pressable radio row with a title, a percentage and a bar. The
 * choice itself lives with the parent: a press only asks through `onChecked`, and the row changes
 * when `checked` comes back. The checkbox inside is hidden from screen readers and the tab order,
 * since the row already speaks as the radio.
 */
import { useLayoutEffect } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { CheckBox } from '@/components/CheckBox';
import { pressedBySpace } from '@/platform/spaceKey';
import { createThemeStyles, testBox, testID, useTheme, useThemeStyles } from '@/theme';
import { H4 } from '@/theme/texts';

type VoteProps = {
  title: string;
  /** Its share of the votes, from 0 to 100. */
  count: number;
  /**
   * Also disables the box and takes away its change handler, so a choice can't be cleared through
   * it.
   */
  checked: boolean;
  /** Answers whether the vote was taken. */
  onChecked: () => Promise<boolean>;
  /**
   * When false, the percentage is missing from the spoken label too, and the bar stays at zero.
   */
  visibleResult?: boolean;
  /** The box to vote with is shown. */
  userVote: boolean;
};

/** One option of a poll. */
export function Vote({ title, count, checked, onChecked, visibleResult = true, userVote }: VoteProps) {
  const { color, primary, voted } = useTheme().theme;
  const styles = useThemeStyles(themeStyles);
  // The box also tells when it is cleared, after a vote that failed or gave way to an earlier one.
  const check = async (isChecked: boolean) => {
    // Throwing tells the box that the vote wasn't taken, whether the answer was false or the call
    // failed. Clearing passes straight through without a vote.
    if (isChecked && !(await onChecked())) throw new Error('There was no vote.');
  };

  // Only the text is rounded, the bar gets the exact share. Three options with one vote each read
  // 33% and add up to 99.
  const percent = `${Math.round(count)}%`;
  return (
    <Pressable
      {...testID('vote', visibleResult ? `${title}, ${percent}` : title)}
      role="radio"
      aria-checked={checked}
      {...pressedBySpace}
      onPress={() => void onChecked().catch(() => {})}
      style={styles.option}
    >
      <View style={styles.row}>
        {userVote ? (
          <View importantForAccessibility="no-hide-descendants" aria-hidden>
            <CheckBox
              {...testBox('vote_checkbox')}
              tabIndex={-1}
              checked={checked}
              disabled={checked}
              onChange={checked ? undefined : check}
              colors={checked ? voted.vote.checked : ['transparent', voted.vote.checked[1]]}
              style={{ borderColor: primary }}
            />
          </View>
        ) : null}
        <H4 {...testID('vote_title', title)} style={styles.title}>
          {title}
        </H4>
        {visibleResult ? (
          <H4 {...testID('vote_percent', percent)} style={{ color }}>
            {percent}
          </H4>
        ) : null}
      </View>
      <Bar percent={visibleResult ? count : 0} />
    </Pressable>
  );
}

/**
 * Gets 0 while results are hidden, so the bar grows from empty to its share once they are shown.
 */
function Bar({ percent }: { percent: number }) {
  const styles = useThemeStyles(themeStyles);
  // Starts at the given share, so a bar that appears with results already visible doesn't grow in.
  const width = useSharedValue(percent);
  // The shared value carries the animation, so its steps need no React renders.
  useLayoutEffect(() => width.set(withTiming(percent)), [width, percent]);
  const filled = useAnimatedStyle(() => ({ width: `${width.get()}%` }));
  return (
    <View {...testBox('vote_percent_line')} style={styles.track}>
      <Animated.View style={[styles.fill, filled]} />
    </View>
  );
}

/**
 * The fill takes the theme's primary colour when the vote colours bring none of their own.
 */
const themeStyles = createThemeStyles(({ primary, radius, space, voted: { vote } }) =>
  StyleSheet.create({
    option: { gap: space.md, paddingVertical: space.sm },
    row: { flexDirection: 'row', alignItems: 'center', gap: space.md, minHeight: 28 },
    title: { flex: 1 },
    track: { height: 6, borderRadius: radius.sm, overflow: 'hidden', backgroundColor: vote.count.background },
    fill: { height: '100%', borderRadius: radius.sm, backgroundColor: vote.progressFill ?? primary },
  }),
);
