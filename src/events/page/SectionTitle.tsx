/*
 * Lays out a heading row as wide as a card, with the title at the left and the children after it.
 * A caller's props may replace the role, and its style comes last, so it wins over the row's own
 * layout and width.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View, type ViewProps } from 'react-native';
import { useCardWidth } from '@/components/Card';
import { SplitWithTitle } from '@/components/dividers';
import { THEME_SPACE } from '@/theme/palette';

type SectionTitleProps = ViewProps & { title: string; numberOfLines?: number; children?: ReactNode };

/** The title of a section above its card, with something at its right. */
export function SectionTitle({ title, numberOfLines, children, style, ...props }: SectionTitleProps) {
  return (
    <View role="heading" {...props} style={[styles.row, { width: useCardWidth() }, style]}>
      <SplitWithTitle variant="plain" title={title} numberOfLines={numberOfLines} style={styles.title} />
      {children}
    </View>
  );
}

/**
 * The title may shrink, so a long one gives way to what stands at its right.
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
