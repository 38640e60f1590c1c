import { StyleSheet } from 'react-native';
import { ButtonTitleSecondary } from '@/components/buttons';
import { Card } from '@/components/Card';
import { useTranslate } from '@/core/shared/text';
import { testID } from '@/theme';
import { THEME_SPACE } from '@/theme/palette';
import { BodyText } from '@/theme/texts';

/** In place of what couldn't be loaded. */
export function ProblemCard({ onRetry }: { onRetry: () => unknown }) {
  const t = useTranslate();
  return (
    <Card {...testID('scorecards_problem')} cardTop aria-live="polite" style={styles.card}>
      <BodyText style={styles.text}>{t('scorecards.failed')}</BodyText>
      <ButtonTitleSecondary title={t('common.retry')} onPress={onRetry} />
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { alignItems: 'center', gap: THEME_SPACE.xl },
  text: { textAlign: 'center' },
});
