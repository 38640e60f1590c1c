/*
 * Draws one settings row, texts on the left and a switch on the right. A press runs the row's own
 * `onChange` and hands the same promise both to the preference sync and back to the switch, so
 * that one waits for the change and the other learns what holds after it.
 */
import { StyleSheet, View } from 'react-native';
import { Switch } from '@/components/Switch';
import { testBox, testID } from '@/theme';
import { THEME_SPACE } from '@/theme/palette';
import { BodyText, SmallText } from '@/theme/texts';
import { syncNotificationPreferences } from '../syncNotificationPreferences';

type NotificationSettingProps = {
  testId: string;
  title: string;
  description?: string;
  active: boolean;
  /** Gives what holds after the change. */
  onChange: (isOn: boolean) => Promise<boolean>;
};

/** A row of the notification settings; the account learns of every change. */
export function NotificationSetting({ testId, title, description, active, onChange }: NotificationSettingProps) {
  const change = (next: boolean) => {
    // Deliberately not awaited: the sync has to be noted while the change is still running, or
    // closing the app in between would lose it.
    const isOn = onChange(next);
    // `false` keeps the delay after the change, so switches pressed in quick succession can share
    // one report.
    syncNotificationPreferences(false, isOn);
    return isOn;
  };
  return (
    <View {...testBox(testId, title)} style={styles.row}>
      <View style={styles.texts}>
        <BodyText style={styles.title}>{title}</BodyText>
        {description ? <SmallText style={styles.description}>{description}</SmallText> : null}
      </View>
      <Switch {...testID('notification_switch', title)} checked={active} hitSlop={HIT_SLOP} onChange={change} />
    </View>
  );
}

const HIT_SLOP = 12;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: THEME_SPACE.xl, minHeight: 44 },
  texts: { flex: 1, gap: 2 },
  title: { fontWeight: '700' },
  description: { opacity: 0.7 },
});
