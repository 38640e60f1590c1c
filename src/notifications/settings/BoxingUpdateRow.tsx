/*
 * Shows one topic and its narrower variant as a single switch with a choice of scope below it. Two
 * stored subscriptions are folded into one on/off state and one scope, and both controls write
 * back through `apply`. While a change runs, the row shows what was chosen instead of the
 * subscriptions.
 */
import { useState } from 'react';
import { analytics } from '@/core/analytics';
import { useTranslate } from '@/core/shared/text';
import { syncNotificationPreferences } from '../syncNotificationPreferences';
import { setScopedTopic } from '../topics/scopedTopic';
import { followingTopicFor, getNotificationScope, type NotificationScope } from '../topics/scopes';
import type { TopicSetting } from '../topics/settings';
import { useTopic, useTopicSubscribe } from '../useTopic';
import { NotificationScopeSelect } from './NotificationScopeSelect';
import { NotificationSetting } from './NotificationSetting';

type Choice = { isOn: boolean; scope: NotificationScope };

/** A topic that also comes in a narrower variant. */
export function BoxingUpdateRow({ topic, title, description }: TopicSetting) {
  const t = useTranslate();
  const { setTopic } = useTopicSubscribe();
  const following = followingTopicFor(topic);
  const [isAll] = useTopic(topic);
  const [isFollowing] = useTopic(following);
  // While a change runs both may be on, or none.
  const [pending, setPending] = useState<Choice>();
  // When exactly one topic is on, it tells the scope: all on and following off gives `all`. When
  // both or neither are on they can't tell, so the scope comes from `getNotificationScope`.
  const settledScope = isAll === isFollowing ? getNotificationScope(topic) : isAll ? 'all' : 'following';
  const { isOn, scope } = pending ?? { isOn: isAll || isFollowing, scope: settledScope };

  const apply = async (choice: Choice) => {
    setPending(choice);
    const result = await setScopedTopic(setTopic, topic, choice.isOn, choice.scope);
    setPending(undefined);
    // The log names the variant of the chosen scope, also when the switch turns it off.
    const changed = choice.scope === 'following' ? following : topic;
    analytics.log('settings_notification_subscription', { active: result, topic: changed });
    return result;
  };

  // `apply` has already begun when the sync gets its promise. The select is there only while
  // `isOn`, so this changes the scope of a topic that is on.
  const chooseScope = (next: NotificationScope) => syncNotificationPreferences(false, apply({ isOn, scope: next }));

  return (
    <>
      <NotificationSetting
        testId={`settings_notifications_${topic}`}
        title={t(title)}
        description={t(description)}
        active={isOn}
        onChange={(next) => apply({ isOn: next, scope })}
      />
      {isOn ? (
        <NotificationScopeSelect
          value={scope}
          variant={topic === 'breaking_news' ? 'news' : 'newFights'}
          disabled={pending !== undefined}
          onChange={chooseScope}
        />
      ) : null}
    </>
  );
}
