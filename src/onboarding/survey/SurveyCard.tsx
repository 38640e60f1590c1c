/*
 * Lays out a full-height card in three parts: the step pill at the top, badge and texts in the
 * middle, buttons at the bottom. Long titles and texts shrink to fit their two and four lines,
 * because the card doesn't scroll.
 */
import { useAtomValue } from 'jotai';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Card } from '@/components/Card';
import { safeAreaState } from '@/core/shared/layout';
import { testBox } from '@/theme';
import { THEME_SPACE } from '@/theme/palette';
import { BodyText, H2 } from '@/theme/texts';

type SurveyCardProps = {
  id: string;
  /**
   * May be left out, as on the last step. Its wrapping view is rendered anyway, so that there are
   * still three children to spread.
   */
  top?: ReactNode;
  /** An `OnboardingIcon`. */
  badge: ReactNode;
  title: string;
  text: string;
  /** Buttons at the bottom. */
  children: ReactNode;
};

/** The survey's first and last step: a card as high as the screen. */
export function SurveyCard({ id, top, badge, title, text, children }: SurveyCardProps) {
  // Keeps the card clear of the system's area at the bottom, with a gap on top of that.
  const { bottom } = useAtomValue(safeAreaState);
  return (
    <Card {...testBox(id, title)} cardTop style={[styles.card, { marginBottom: bottom + THEME_SPACE.xl }]}>
      <View>{top}</View>
      <View style={styles.middle}>
        {badge}
        <H2 numberOfLines={2} adjustsFontSizeToFit style={styles.text}>
          {title}
        </H2>
        <BodyText numberOfLines={4} adjustsFontSizeToFit style={[styles.text, styles.body]}>
          {text}
        </BodyText>
      </View>
      <View style={styles.buttons}>{children}</View>
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { flex: 1, justifyContent: 'space-between' },
  middle: { alignItems: 'center', gap: THEME_SPACE.md },
  text: { textAlign: 'center' },
  body: { lineHeight: 22 },
  buttons: { gap: THEME_SPACE.md },
});
