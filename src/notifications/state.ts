import { atom } from 'jotai';
import { atomWithLazy } from 'jotai/utils';
import { keyedFamily } from '@/core/keyedFamily';
import { getLastTimeMessagesStorage, setLastTimeMessagesStorage, type InboxScope } from './inbox/messagesStorage';
import { getTopicDefault } from './topics/settings';
import { getTopic, type Topic } from './topicsStorage';

const toKey = (topic: Topic): string => topic;

/** What the app set a topic to in this run; nothing until then. */
export const topicState = keyedFamily(toKey, () => atom<boolean | undefined>(undefined));

/** Whether a topic shows as on. */
export const topicSelector = keyedFamily(toKey, (topic) =>
  atom((get) => get(topicState(topic)) ?? getTopic(topic, getTopicDefault(topic))),
);

const lastTimes = keyedFamily(
  (scope: InboxScope) => scope,
  (scope) => atomWithLazy(() => getLastTimeMessagesStorage(scope)),
);

/** When the person last looked at the notifications, those of posts apart; what came since is new. */
export const lastTimeNotificationsState = keyedFamily(
  (scope: InboxScope) => scope,
  (scope) =>
    atom(
      (get) => get(lastTimes(scope)),
      (_get, set, date: Date) => {
        set(lastTimes(scope), date);
        setLastTimeMessagesStorage(scope, date);
      },
    ),
);
