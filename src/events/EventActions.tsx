import { StyleSheet, View } from 'react-native';
import type { FightEvent } from '@/services/records';
import { ChatButton, ReminderButton, ShareButton } from './cards/EventButtons';
import { useControlsList } from './useControlsList';

const SIZE = 32;

/** The action column of a card. */
export function EventActions({ fight }: { fight: FightEvent }) {
  const controls = useControlsList(fight);
  return (
    <View style={styles.column}>
      <ChatButton controls={controls} size={SIZE} />
      <ReminderButton controls={controls} size={SIZE} />
      <ShareButton controls={controls} size={SIZE} />
    </View>
  );
}

const styles = StyleSheet.create({
  column: { alignItems: 'center', gap: 8, justifyContent: 'center' },
});
