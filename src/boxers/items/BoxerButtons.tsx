/*
 * Puts a reminder bell and the fan's star side by side for one boxer. The bell's state and its
 * press come from `useControlList`; the star's button gets just the id, as text. The bell is
 * exported on its own and keeps no state, so another screen can use it with a state from
 * elsewhere.
 */
import { StyleSheet, View } from 'react-native';
import { buttons } from '@/components/buttons';
import { cardButtonColors } from '@/components/buttons/cardButtonColors';
import { useTranslate } from '@/core/shared/text';
import { toggled } from '@/platform/toggled';
import type { BoxerAttributes } from '@/services/records';
import { createThemeStyles, testID, useThemeStyles } from '@/theme';
import { icons } from '@/theme/icons';
import { BoxerVoteButton } from '../fans/BoxerVoteButton';
import { useControlList } from './useControlList';

/** What can be done with a boxer in a list: the bell and the fan's star. */
export function BoxerButtons({ boxer }: { boxer: BoxerAttributes }) {
  const { isReminder, onReminderPress } = useControlList(boxer);
  return (
    <View style={styles.buttons}>
      <BoxerReminderButton isReminder={isReminder} onPress={onReminderPress} />
      <BoxerVoteButton boxerId={String(boxer.id)} />
    </View>
  );
}

/**
 * `isReminder` decides the label, the icon, the colours and the toggled state together, so what is
 * seen and what is read aloud agree.
 */
export function BoxerReminderButton({ isReminder, onPress }: { isReminder: boolean; onPress: () => unknown }) {
  const t = useTranslate();
  const { lit, plain } = useThemeStyles(reminderColors);
  return (
    <buttons.ButtonRound
      {...testID('boxer_reminder', t(isReminder ? 'fight.buttons.reminderSet' : 'fight.buttons.setReminder'))}
      {...toggled(isReminder)}
      Icon={isReminder ? icons.BellOn : icons.Bell}
      icon={ICON}
      sizeButton={32}
      hitSlop={HIT_SLOP}
      {...(isReminder ? lit : plain)}
      onPress={onPress}
    />
  );
}

const ICON = { widthIcon: 18, heightIcon: 18 };
/** Half of the gap between them at the most. */
const HIT_SLOP = { top: 8, bottom: 8, left: 4, right: 4 };

/**
 * Two complete sets of colour props under the same names, so either can be spread onto the button.
 */
const reminderColors = createThemeStyles(({ boxers: { reminder }, color }) => ({
  lit: { backgroundColors: reminder.background, iconColors: reminder.icon },
  plain: cardButtonColors(reminder.inactive, color),
}));

/**
 * The gap of 8 is shared by the touch areas, 4 from each side. With a smaller gap they would
 * overlap, and a press between the buttons could reach the wrong one.
 */
const styles = StyleSheet.create({ buttons: { flexDirection: 'row', gap: 8 } });
