import { useIsFocused } from '@react-navigation/native';
import { ButtonTitleDanger, ButtonTitleSecondary } from '@/components/buttons';
import { Card } from '@/components/Card';
import { syncEventFollow } from '@/notifications/syncEventFollow';
import { syncNotificationPreferences } from '@/notifications/syncNotificationPreferences';
import { useSetTopic, useTopic } from '@/notifications/useTopic';
import { useEventLive } from '@/services/lists';
import { Styles, testID } from '@/theme';
import { THEME_SPACE } from '@/theme/palette';
import type { EventsScreens } from '../feature';
import { useLiveResultsPolling } from './useLiveResultsPolling';

/** "4:59" */
export const formatLivePollCountdown = (seconds: number): string =>
  `${Math.floor(seconds / 60)}:${String(seconds % 60).padStart(2, '0')}`;

type FollowLiveResultsProps = EventsScreens['EventResults'] & {
  /** The results as they are shown. */
  shown: string;
  onChange: (results: string) => void;
};

/** Lets the person follow the results while the event is live, and keeps them fresh. */
export function FollowLiveResults({ id, title, start_at, finish_at, shown, onChange }: FollowLiveResultsProps) {
  const { isEventNow } = useEventLive({ start_at, finish_at });
  const [isFollowing, setFollowing] = useTopic('live_results');
  const setReminder = useSetTopic(`subscribe_${id}`);
  const subscribed = isFollowing && Boolean(id) && isEventNow;
  const pollingActive = useIsFocused() && subscribed;
  const { secondsUntilNextPoll } = useLiveResultsPolling({
    eventId: id,
    subscribed,
    pollingActive,
    fightTitle: title,
    currentMarkdown: shown,
    onMarkdownChange: onChange,
  });
  if (!isEventNow) return null;

  const change = (isOn: boolean) => syncNotificationPreferences(false, setFollowing(isOn));
  const remind = async () => {
    if (id) await syncEventFollow(id, await setReminder(true));
  };
  const follow = () => {
    change(true);
    void remind();
  };

  const countdown =
    pollingActive && secondsUntilNextPoll !== null ? ` · ${formatLivePollCountdown(secondsUntilNextPoll)}` : '';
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
