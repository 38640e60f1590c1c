/*
 * Draws a round bell that opens the notifications, with a badge laid over its corner. The badge is
 * filled through a named slot, so this component neither counts anything nor knows what draws the
 * number.
 */
import { StyleSheet, View } from 'react-native';
import { ButtonRound } from '@/components/buttons';
import { useAppNavigation } from '@/core/shared/navigation';
import { useTranslate } from '@/core/shared/text';
import { testID, useTheme } from '@/theme';
import { icons } from '@/theme/icons';
import { NewsSlot } from '../newsSlots';

/** Leads to the notifications, and tells how many are new. */
export function NotificationsBell() {
  const t = useTranslate();
  const navigation = useAppNavigation();
  const { color } = useTheme().theme;
  return (
    <View>
      <ButtonRound
        {...testID('news_notifications', t('notifications.title'))}
        back={false}
        Icon={icons.Bell}
        icon={ICON}
        iconColors={[color, color]}
        sizeButton={50}
        onPress={() => navigation.navigate('Notifications')}
      />
      <View style={styles.badge}>
        <NewsSlot name="notificationsBadge" size={20} />
      </View>
    </View>
  );
}

/**
 * Kept outside the component so that the button gets the same object on each draw.
 */
const ICON = { heightIcon: 30, widthIcon: 30 };

/**
 * The badge covers part of the button, so it lets touches through; otherwise a press on the number
 * wouldn't open anything.
 */
const styles = StyleSheet.create({ badge: { position: 'absolute', top: 14, right: 16, pointerEvents: 'none' } });
