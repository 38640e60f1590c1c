/*
 * Draws a row of stars that can be pressed and reports the new rating to its owner. It keeps no
 * state: the owner must pass the changed `count` back for the stars to fill.
 */
import { Pressable, StyleSheet, View, type ViewProps } from 'react-native';
import { testID, useTheme } from '@/theme';
import { icons } from '@/theme/icons';

const SIZE = 32;

type StarsPickProps = ViewProps & {
  /**
   * 0 or left out means not rated, and no star is filled.
   */
  count?: number;
  maxCount?: number;
  /**
   * Called with 1 to `maxCount`, and not for a press on the current rating.
   */
  onChange: (count: number) => void;
};

/** A rating in stars: a press on one changes it, never to none. */
export function StarsPick({ count = 0, maxCount = 5, onChange, style, ...props }: StarsPickProps) {
  // The theme gives the pair in this order. With a count of 3, indexes 0 to 2 are full and 3 and 4
  // empty.
  const [empty, full] = useTheme().theme.starsPick.background;
  return (
    <View
      {...testID('stars_pick')}
      role="progressbar"
      aria-valuemin={0}
      aria-valuemax={maxCount}
      aria-valuenow={count}
      {...props}
      style={[styles.row, style]}
    >
      {Array.from({ length: maxCount }, (_, index) => (
        <Pressable
          key={index}
          accessibilityRole="button"
          accessibilityLabel={`${index + 1}/${maxCount}`}
          hitSlop={6}
          onPress={() => index + 1 !== count && onChange(index + 1)}
        >
          <icons.StarPick width={SIZE} height={SIZE} color={index < count ? full : empty} />
        </Pressable>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', gap: 12 } });
