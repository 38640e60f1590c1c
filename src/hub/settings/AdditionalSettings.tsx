/*
 * Draws a card with one switch that reads and writes the persisted autoplay setting. The value
 * lives in a shared atom, so other readers of it follow the switch without being told.
 */
import { useAtom } from 'jotai';
import { StyleSheet, View } from 'react-native';
import { Card } from '@/components/Card';
import { Switch } from '@/components/Switch';
import { analytics } from '@/core/analytics';
import { useTranslate } from '@/core/shared/text';
import { testBox, testID } from '@/theme';
import { H4, SmallText } from '@/theme/texts';
import { homeLiveAutoplayEnabledState } from '../state';

/** Whether live TV on Home may play by itself. */
export function AdditionalSettings() {
  const t = useTranslate();
  // On until the user decides otherwise, since the atom's default is true.
  const [isEnabled, setEnabled] = useAtom(homeLiveAutoplayEnabledState);
  // Serves both as the visible heading and as the label of the switch, so the two can't differ.
  const title = t('settings.additional.liveAutoplay.title');
  // What is logged is the new state: turning the switch off sends `active: false`.
  const change = (active: boolean) => {
    analytics.log('settings_live_autoplay', { active });
    setEnabled(active);
  };
  return (
    <Card {...testBox('settings_live_autoplay')} style={styles.card}>
      <View style={styles.row}>
        <H4 numberOfLines={2} style={styles.title}>
          {title}
        </H4>
        <Switch {...testID('home_live_autoplay_switch', title)} checked={isEnabled} onChange={change} />
      </View>
      <SmallText style={styles.text}>{t('settings.additional.liveAutoplay.text')}</SmallText>
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { gap: 10 },
  row: { alignItems: 'center', flexDirection: 'row', gap: 12 },
  title: { flex: 1, textAlign: 'left' },
  text: { lineHeight: 18, opacity: 0.6 },
});
