/*
 * Lists the live-fight alerts, one switch for each capability with a line between them. A switch
 * changes all topics of its capability, then brings the parent topic in line with what storage
 * holds, and at last logs and returns the outcome.
 */
import { Fragment } from 'react';
import { Split } from '@/components/dividers';
import { analytics } from '@/core/analytics';
import { useTranslate } from '@/core/shared/text';
import { VELTRACE_PLUS, veltracePlusCapabilities, veltracePlusCapabilityTopics } from '../topics/settings';
import type { VeltracePlusCapability } from '../topics/settings';
import { getTopic } from '../topicsStorage';
import { keepTopic, useTopic, useTopicSubscribe } from '../useTopic';
import { NotificationSetting } from './NotificationSetting';
import { SectionHead, splitStyle } from './NotificationSection';

/** One promise of the live-fight alerts; several topics may stand behind it. */
function CapabilityToggle({ topics, title, description }: VeltracePlusCapability) {
  const t = useTranslate();
  const { setTopic } = useTopicSubscribe();
  const [first] = topics;
  // The first topic speaks for the whole row: the highlights row shows the state of
  // `highlights_available`, not that of `full_fight_available`.
  const [active] = useTopic(first);

  const change = async (next: boolean) => {
    // The topics change side by side; only the first result is kept, to match the topic that the
    // row shows.
    const [isOn = false] = await Promise.all(topics.map((topic) => setTopic(topic, next)));
    // Has to wait for the changes above, because it reads the topics back from storage. The parent
    // stays on while a topic of any row is on: with highlights switched off but `live_results`
    // still on, it is kept on.
    await keepTopic(
      VELTRACE_PLUS,
      veltracePlusCapabilityTopics.some((topic) => getTopic(topic)),
    );
    analytics.log('settings_notification_subscription', { active: isOn, topic: first });
    return isOn;
  };
  return (
    <NotificationSetting
      testId={`settings_notifications_${first}`}
      title={t(title)}
      description={t(description)}
      active={active}
      onChange={change}
    />
  );
}

export function VeltracePlusCard() {
  const t = useTranslate();
  return (
    <>
      <SectionHead
        title={t('notifications.settings.veltracePlus')}
        description={t('notifications.settings.veltracePlus.cardDescription')}
      />
      {veltracePlusCapabilities.map((capability, index) => (
        <Fragment key={capability.id}>
          {index > 0 ? <Split style={splitStyle} /> : null}
          <CapabilityToggle {...capability} />
        </Fragment>
      ))}
    </>
  );
}
