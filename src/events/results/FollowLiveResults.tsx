/*
 * Shows one button that starts or stops following a live event's results, with the time to the
 * next poll while following. The state comes from useFollowedResults. Starting also sets the
 * event's reminder, whereas stopping leaves that reminder as it is.
 */
import { ButtonTitleDanger, ButtonTitleSecondary } from '@/components/buttons';
import { Card } from '@/components/Card';
import { syncEventFollow } from '@/notifications/syncEventFollow';
import { syncNotificationPreferences } from '@/notifications/syncNotificationPreferences';
import { useSetTopic } from '@/notifications/useTopic';
import { Styles, testID } from '@/theme';
import { THEME_SPACE } from '@/theme/palette';
import { useFollowedResults, type FollowedEvent } from './useFollowedResults';

/** "4:59" */
export const formatLivePollCountdown = (seconds: number): string =>
  `${Math.floor(seconds / 60)}:${String(seconds % 60).padStart(2, '0')}`;

/** Lets the person follow the results while the event is live. */
export function FollowLiveResults({ event }: { event: FollowedEvent }) {
  const { id } = event;
  const { isEventNow, isFollowing, setFollowing, secondsUntilNextPoll } = useFollowedResults(event);
  const setReminder = useSetTopic(`subscribe_${id}`);
  // Stands below the hooks, so they run in the same order whether the event is live or not.
  if (!isEventNow) return null;

  // setFollowing runs first, and what it returns is handed to the sync.
  const change = (isOn: boolean) => syncNotificationPreferences(false, setFollowing(isOn));
  const remind = async () => {
    // The topic is set first, because its result is what syncEventFollow passes on. Without an id
    // neither happens.
    if (id) await syncEventFollow(id, await setReminder(true));
  };
  const follow = () => {
    change(true);
    void remind();
  };

  // Compared with null, since zero seconds must still read "0:00"; 65 seconds add " · 1:05".
  const countdown = secondsUntilNextPoll === null ? '' : ` · ${formatLivePollCountdown(secondsUntilNextPoll)}`;
  return (
    <Card cardTop style={{ marginBottom: THEME_SPACE.lg }}>
      {isFollowing ? (
        <ButtonTitleSecondary
          {...testID('follow_live_button', 'Following Live Results')}
          title={`Following Live Results${countdown}`}
          style={Styles.justifyCenter}
          titleStyle={{ fontVariant: ['tabular-nums'] }}
          adjustsFontSizeToFit
          onPress={() => change(false)}
        />
      ) : (
        <ButtonTitleDanger
          {...testID('follow_live_button', 'Get Real-Time Results')}
          title="Get Real-Time Results"
          style={Styles.justifyCenter}
          onPress={follow}
        />
      )}
    </Card>
  );
}
