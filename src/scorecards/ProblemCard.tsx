import { StyleSheet } from 'react-native';
import { ButtonTitleSecondary } from '@/components/buttons';
import { Card } from '@/components/Card';
import { useTranslate } from '@/core/shared/text';
import { testID } from '@/theme';
import { THEME_SPACE } from '@/theme/palette';
import { BodyText } from '@/theme/texts';

/** Something didn't reach the stores, or didn't come from them. */
export function ProblemCard({ onRetry }: { onRetry?: () => unknown }) {
  const t = useTranslate();
  return (
    <Card {...testID('scorecards_problem')} cardTop aria-live="polite" style={styles.card}>
      <BodyText style={styles.text}>{t('scorecards.failed')}</BodyText>
      {onRetry ? <ButtonTitleSecondary title={t('common.retry')} onPress={onRetry} /> : null}
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { alignItems: 'center', gap: THEME_SPACE.xl },
  text: { textAlign: 'center' },
});
