import { StyleSheet } from 'react-native';
import { ButtonTitleSecondary } from '@/components/buttons';
import { Card } from '@/components/Card';
import { useTranslate } from '@/core/shared/text';
import { testID } from '@/theme';
import { BodyText } from '@/theme/texts';

type AbsentFightProps = {
  /** There is no such event; else it could not be loaded. */
  isMissing: boolean;
  onRetry: () => Promise<void>;
};

/** In place of an event that can't be shown. */
export function AbsentFight({ isMissing, onRetry }: AbsentFightProps) {
  const t = useTranslate();
  return (
    <Card {...testID('fight_absent')} cardTop>
      {isMissing ? (
        <BodyText style={styles.text}>{t('fight.unavailable')}</BodyText>
      ) : (
        <ButtonTitleSecondary title={t('common.retry')} style={styles.button} onPress={onRetry} />
      )}
    </Card>
  );
}

const styles = StyleSheet.create({ text: { textAlign: 'center' }, button: { justifyContent: 'center' } });
