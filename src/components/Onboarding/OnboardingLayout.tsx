/*
 * Fills the safe area with a single card in which the children scroll and the footer does not,
 * since it stands beside the scroll view rather than in it. The page's background follows the
 * theme; the other styles here are static.
 */
import type { PropsWithChildren, ReactNode } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { Card } from '@/components/Card';
import { THEME_SPACE } from '@/theme/palette';
import { createThemeStyles, useThemeStyles } from '@/theme/styles';

type OnboardingLayoutProps = PropsWithChildren<{
  /** Stays in sight below the scrolling body. */
  footer: ReactNode;
}>;

/** A page that is one large card. */
export function OnboardingLayout({ footer, children }: OnboardingLayoutProps) {
  const themed = useThemeStyles(themeStyles);
  return (
    <SafeAreaView style={[styles.page, themed.page]}>
      <Card style={styles.card}>
        <ScrollView style={styles.body} contentContainerStyle={styles.content}>
          {children}
        </ScrollView>
        {footer}
      </Card>
    </SafeAreaView>
  );
}

/**
 * `body` reaches `THEME_SPACE.xl` further out on both sides and `content` pads by the same amount,
 * so the children keep their width; change the two together. `flexGrow` lets short content fill
 * the body, which a child needs to centre itself in the height left over.
 */
const styles = StyleSheet.create({
  page: { height: '100%', width: '100%', padding: THEME_SPACE.xl },
  card: { flex: 1, height: '100%', width: '100%', marginVertical: 0, paddingTop: 0 },
  body: { marginHorizontal: -THEME_SPACE.xl },
  content: { flexGrow: 1, gap: THEME_SPACE.xl, padding: THEME_SPACE.xl },
});

const themeStyles = createThemeStyles(({ background }) => StyleSheet.create({ page: { backgroundColor: background } }));
