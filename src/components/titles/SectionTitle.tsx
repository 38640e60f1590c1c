/*
 * Lays out a row as wide as `useCardWidth` says, with the title at the left and any children at
 * the right. The `ref` leads to the title and not to the row, while `id` and `title` both go into
 * the row's test props.
 */
import type { ComponentProps, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useCardWidth } from '@/components/Card';
import { SplitWithTitle } from '@/components/dividers/SplitWithTitle';
import { THEME_SPACE } from '@/theme/palette';
import { testBox } from '@/theme/testID';

type SectionTitleProps = {
  ref?: ComponentProps<typeof SplitWithTitle>['ref'];
  id?: string;
  title: string;
  numberOfLines?: number;
  children?: ReactNode;
};

/** The title of a section above its card, with something at its right. */
export function SectionTitle({ ref, id, title, numberOfLines, children }: SectionTitleProps) {
  return (
    <View {...testBox(id, title)} style={[styles.row, { width: useCardWidth() }]}>
      <SplitWithTitle ref={ref} variant="plain" title={title} numberOfLines={numberOfLines} style={styles.title} />
      {children}
    </View>
  );
}

/**
 * Only the title has `flexShrink`, so a long one gives way instead of pushing the children out of
 * the row.
 */
const styles = StyleSheet.create({
  row: {
    alignItems: 'center',
    alignSelf: 'center',
    flexDirection: 'row',
    gap: THEME_SPACE.lg,
    justifyContent: 'space-between',
    marginTop: THEME_SPACE.xl,
  },
  title: { flexShrink: 1 },
});
