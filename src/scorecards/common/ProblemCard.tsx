import { StyleSheet } from 'react-native';
import { ButtonTitleSecondary } from '@/components/buttons';
import { Card } from '@/components/Card';
import { useAnnounced } from '@/core/hooks';
import { useTranslate } from '@/core/shared/text';
import { testBox } from '@/theme';
import { THEME_SPACE } from '@/theme/palette';
import { BodyText } from '@/theme/texts';

/** In place of what couldn't be loaded. */
export function ProblemCard({ onRetry }: { onRetry: () => unknown }) {
  const t = useTranslate();
  const text = t('scorecards.failed');
  useAnnounced(text);
  return (
    <Card {...testBox('scorecards_problem')} cardTop style={styles.card}>
      <BodyText style={styles.text}>{text}</BodyText>
      <ButtonTitleSecondary title={t('common.retry')} onPress={onRetry} />
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { alignItems: 'center', gap: THEME_SPACE.xl },
  text: { textAlign: 'center' },
});
