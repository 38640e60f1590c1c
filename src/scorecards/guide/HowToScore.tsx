/*
 * Shows the scoring guide under a translated title. The guide itself is Markdown from the app's
 * configuration, so its wording changes there and not in the translations.
 */
import { ScrollView, View } from 'react-native';
import { Card } from '@/components/Card';
import { Markdown } from '@/components/markdown';
import { SafeAreaBottomInset } from '@/components/SafeAreaInsets';
import { Title } from '@/components/titles';
import { useConfigString, useGoBack } from '@/core/hooks';
import { useTranslate } from '@/core/shared/text';
import { createThemeStyles, testBox, useThemeStyles } from '@/theme';

export function HowToScore() {
  const t = useTranslate();
  const styles = useThemeStyles(themeStyles);
  // Read through a hook, as are the translations and the styles, so all of them have to run before
  // the return, in the same order on each render.
  const text = useConfigString('howToScoreText');
  useGoBack();
  return (
    <View {...testBox('how_to_score_screen')} style={styles.screen}>
      <Title title={t('fight.scorecards.howToScore')} />
      <ScrollView>
        <Card cardTop cardBottom>
          <Markdown>{text}</Markdown>
        </Card>
        <SafeAreaBottomInset />
      </ScrollView>
    </View>
  );
}

const themeStyles = createThemeStyles(({ background }) => ({ screen: { flex: 1, backgroundColor: background } }));
