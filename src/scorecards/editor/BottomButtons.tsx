import { StyleSheet, View } from 'react-native';
import { ButtonTitleDanger, ButtonTitleSecondary } from '@/components/buttons';
import { useTranslate } from '@/core/shared/text';
import { testID } from '@/theme';
import { icons } from '@/theme/icons';
import { THEME_SPACE } from '@/theme/palette';
import { deleteScorecardAlert } from './deleteScorecardAlert';

type BottomButtonsProps = { onPressHowToScore: () => void; onReset: () => void };

export function BottomButtons({ onPressHowToScore, onReset }: BottomButtonsProps) {
  const t = useTranslate();
  return (
    <View style={styles.buttons}>
      <ButtonTitleSecondary
        alt
        {...testID('how_to_score', t('scorecards.howToScore'))}
        title={t('scorecards.howToScore')}
        Icon={icons.ChevronRight}
        icon={CHEVRON}
        iconPosition="right"
        onPress={onPressHowToScore}
      />
      <ButtonTitleDanger
        {...testID('reset_score', t('scorecards.resetScore'))}
        title={t('scorecards.resetScore')}
        onPress={() => deleteScorecardAlert({ onPressDelete: onReset, translation: t })}
      />
    </View>
  );
}

const CHEVRON = { heightIcon: 14, widthIcon: 8 };

const styles = StyleSheet.create({ buttons: { gap: THEME_SPACE.md } });
