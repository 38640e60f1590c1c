/*
 * Lets the user switch reminders for one boxer on and off. A press asks for an ad, flips the
 * stored topic and then hands the outcome to syncBoxerFollow.
 */
import { analytics } from '@/core/analytics';
import { useAd } from '@/core/shared/adContext';
import { syncBoxerFollow } from '@/notifications/syncBoxerFollow';
import { useTopic } from '@/notifications/useTopic';
import type { BoxerAttributes } from '@/services/records';

/** Whether the user hears of a boxer's fights, and how to change it. */
export function useControlList({ id, nickname }: Pick<BoxerAttributes, 'id' | 'nickname'>) {
  const { ad } = useAd();
  const [isReminder, setReminder] = useTopic(`boxer_subscribe_${id}`);

  const onReminderPress = async () => {
    ad.showByAction('reminder', { action: 'reminderShowAdByPress' });
    // The new value comes from what is stored, not from the rendered isReminder. Stored true logs
    // boxer_unsubscribe and returns false.
    const isOn = await setReminder((stored) => {
      if (!stored) analytics.log('state_reminder_set');
      analytics.log(stored ? 'boxer_unsubscribe' : 'boxer_subscribe', { id, nickname });
      return !stored;
    });
    void syncBoxerFollow(id, isOn);
  };
  return { isReminder, onReminderPress };
}
