/*
 * Reconciles followed events and boxers between the device's topics and the user-data service, in
 * both directions. Both lists are fetched together and joined one after the other; nothing happens
 * unless the write mode for follows allows reading.
 */
import { getWriteMode, shouldReadMysql } from '@/core/writeMode';
import { listBoxerFollows, listEventFollows } from '@/services/userData';
import { syncBoxerFollow } from './syncBoxerFollow';
import { syncEventFollow } from './syncEventFollow';
import { getFollowedTopicIds, getTopic, hasTopicPreference } from './topicsStorage';
import type { SetTopic } from './useTopic';

type Follows = {
  kind: 'events' | 'fighters';
  topicStart: string;
  tellService: (id: string, isFollowed: boolean) => Promise<unknown>;
};

/**
 * The id is put behind `topicStart`: event 42 is the topic `subscribe_42`, boxer 42 is
 * `boxer_subscribe_42`.
 */
const EVENTS: Follows = { kind: 'events', topicStart: 'subscribe_', tellService: syncEventFollow };
const BOXERS: Follows = { kind: 'fighters', topicStart: 'boxer_subscribe_', tellService: syncBoxerFollow };

async function join({ kind, topicStart, tellService }: Follows, ids: Array<string | number>, applyTopic: SetTopic) {
  // Ids may arrive as numbers, and a Set tells 7 from '7', so they all become strings before the
  // lookups.
  const followedThere = new Set(ids.map(String));
  for (const id of followedThere) {
    const topic = topicStart + id;
    if (getTopic(topic)) continue;
    // The service missed that it was switched off here.
    if (hasTopicPreference(topic)) void tellService(id, false);
    else await applyTopic(topic, true);
  }
  // Follows that the loop above has just taken over are in `followedThere`, so they aren't
  // reported back.
  for (const id of getFollowedTopicIds(kind)) {
    if (!followedThere.has(id)) void tellService(id, true);
  }
}

/** Device and user-data service learn of each other's follows. */
export async function hydrateDeviceFollows(applyTopic: SetTopic): Promise<void> {
  if (!shouldReadMysql(getWriteMode('follows'))) return;
  const [events, boxers] = await Promise.all([listEventFollows(), listBoxerFollows()]);
  // No answer skips the join, while an empty list is an answer: every follow on this device is
  // then reported.
  if (events) await join(EVENTS, events.event_ids, applyTopic);
  if (boxers) await join(BOXERS, boxers.boxer_ids, applyTopic);
}
