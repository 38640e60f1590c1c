import type { ReactNode } from 'react';
import { Pressable, StyleSheet, useWindowDimensions, View, type ViewProps } from 'react-native';
import { createThemeStyles, useThemeStyles } from '@/theme/styles';
import { testID } from '@/theme/testID';
import { SmallText } from '@/theme/texts/texts';
import { useCardWidth } from './Card';
import { SplitWithTitle } from './dividers/SplitWithTitle';
import { homeActionColor } from './homeActionColor';

/** Below every section of the Home tab. */
export const HOME_SECTION_GAP = 36;
/** Between a section's title and its content. */
export const HOME_TITLE_GAP = 10;

/** From the window's edge to where cards begin: rails start there too, and run on to the edge. */
export const useSectionInset = (): number => (useWindowDimensions().width - useCardWidth()) / 2;

type SectionProps = ViewProps & {
  title: string;
  /** Before the title. */
  leading?: ReactNode;
  actionLabel?: string;
  onSeeAll?: () => void;
  children: ReactNode;
};

/** A section of the Home tab: its title, the way to more of it, and its content. */
export function Section({ title, leading, actionLabel, onSeeAll, children, ...props }: SectionProps) {
  const styles = useThemeStyles(themeStyles);
  return (
    <View {...props} style={styles.section}>
      <View style={[styles.head, { paddingHorizontal: useSectionInset() }]}>
        {leading}
        <SplitWithTitle variant="plain" numberOfLines={1} title={title} style={styles.title} />
        {actionLabel && onSeeAll ? (
          <Pressable
            {...testID('section_more', actionLabel)}
            role="link"
            hitSlop={8}
            onPress={onSeeAll}
            style={styles.action}
          >
            <SmallText numberOfLines={1} style={styles.link}>
              {actionLabel}
            </SmallText>
          </Pressable>
        ) : null}
      </View>
      {children}
    </View>
  );
}

const themeStyles = createThemeStyles(({ id, color, primary, space }) =>
  StyleSheet.create({
    section: { gap: HOME_TITLE_GAP, marginBottom: HOME_SECTION_GAP },
    head: { alignItems: 'center', flexDirection: 'row', gap: space.md, minHeight: 26 },
    title: { flexShrink: 1, maxWidth: '72%' },
    action: { flexShrink: 0, marginLeft: 'auto' },
    link: { color: homeActionColor(id, primary, color) },
  }),
);
