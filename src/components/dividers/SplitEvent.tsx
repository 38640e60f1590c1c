/*
 * Lays out a row in which a line takes the width left over by one optional element. `position`
 * puts that element before or after the line; without one the line has the whole row.
 */
import type { ReactElement } from 'react';
import { StyleSheet, View, type DimensionValue, type ViewProps } from 'react-native';
import { useTheme } from '@/theme/context';
import { THEME_RADIUS, THEME_SPACE } from '@/theme/palette';
import { testBox } from '@/theme/testID';

type SplitEventProps = Omit<ViewProps, 'children'> & {
  children?: ReactElement;
  /**
   * The row is centred and so not stretched by its parent: without a width from here or from
   * `style`, the line has nothing to fill.
   */
  width?: DimensionValue;
  position?: 'left' | 'right';
};

/** A line with something beside it. */
export function SplitEvent({ children, width, position = 'left', style, ...props }: SplitEventProps) {
  const { id, split } = useTheme().theme;
  // Set on the line alone, so that the element beside it keeps its full strength.
  const opacity = id === 'light' || id === 'dark' ? 0.3 : 0.55;
  return (
    <View {...testBox('splitter')} {...props} style={[styles.row, { width }, style]}>
      {position === 'left' && children}
      <View style={[styles.line, { backgroundColor: split.event.line, opacity }]} />
      {position === 'right' && children}
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    alignItems: 'center',
    alignSelf: 'center',
    flexDirection: 'row',
    marginHorizontal: THEME_SPACE.sm,
    marginVertical: THEME_SPACE.md,
  },
  line: { borderRadius: THEME_RADIUS.xs, flex: 1, height: 1 },
});
