/*
 * Builds the notification settings as a list of switches, or a single card that asks for the
 * permission while access is missing. The rows come from a table that pairs each topic setting
 * with the component that draws it. A plain row reads and writes its topic through `useTopic`,
 * while scoped updates and the community switch have components of their own.
 */
import { Fragment } from 'react';
import { Card } from '@/components/Card';
import { Split } from '@/components/dividers';
import { analytics } from '@/core/analytics';
import { useNotificationPermissions } from '@/core/hooks';
import { useTranslate } from '@/core/shared/text';
import { BoxingUpdateRow } from './settings/BoxingUpdateRow';
import { NotificationEnable } from './settings/NotificationEnable';
import { NotificationSection, splitStyle } from './settings/NotificationSection';
import { NotificationSetting } from './settings/NotificationSetting';
import { RepliesAndLikesToggle } from './settings/RepliesAndLikesToggle';
import { VeltracePlusCard } from './settings/VeltracePlusCard';
import {
  boxingTvSetting,
  boxingUpdateSettings,
  eventStartedSetting,
  weeklyUpcomingSetting,
  type TopicSetting,
} from './topics/settings';
import { useTopic } from './useTopic';

/**
 * The setting carries text keys instead of finished texts, so they are translated here at each
 * render.
 */
function SimpleTopicRow({ topic, title, description }: TopicSetting) {
  const t = useTranslate();
  const [active, setActive] = useTopic(topic);
  const change = async (next: boolean) => {
    // `setActive` answers with the state that came about, which can differ from `next` when the
    // switch is refused. Both the analytics and the switch get that answer, not the wish.
    const isOn = await setActive(next);
    analytics.log('settings_notification_subscription', { active: isOn, topic });
    return isOn;
  };
  return (
    <NotificationSetting
      testId={`settings_notifications_${topic}`}
      title={t(title)}
      description={t(description)}
      active={active}
      onChange={change}
    />
  );
}

/**
 * The order here is the order on the screen. The topic serves as React key, so it must occur only
 * once in this table. A divider stands before each row but the first: four rows have three.
 */
const UPDATE_ROWS = [
  { Row: SimpleTopicRow, setting: eventStartedSetting },
  { Row: SimpleTopicRow, setting: weeklyUpcomingSetting },
  ...boxingUpdateSettings.map((setting) => ({ Row: BoxingUpdateRow, setting })),
  { Row: SimpleTopicRow, setting: boxingTvSetting },
];

/** What the person hears about; one switch that asks for the permission while that is missing. */
export function NotificationSettings() {
  const t = useTranslate();
  const { access } = useNotificationPermissions();
  // This return must stay below the hooks, since React needs the same hooks in every render, also
  // when access is granted while the screen is open.
  if (!access) {
    return (
      <Card>
        <NotificationEnable />
      </Card>
    );
  }
  return (
    <>
      <Card>
        <VeltracePlusCard />
      </Card>
      <NotificationSection
        title={t('notifications.settings.boxingUpdates')}
        description={t('notifications.settings.boxingUpdates.description')}
      >
        {UPDATE_ROWS.map(({ Row, setting }, index) => (
          <Fragment key={setting.topic}>
            {index > 0 ? <Split style={splitStyle} /> : null}
            <Row {...setting} />
          </Fragment>
        ))}
      </NotificationSection>
      <NotificationSection
        title={t('notifications.settings.community')}
        description={t('notifications.settings.community.description')}
      >
        <RepliesAndLikesToggle />
      </NotificationSection>
    </>
  );
}
