/*
 * Counts views of news posts and reads the counts back. A list's viewability events go through a
 * tracker that lets each uuid pass once, then to the recorder, which picks its backend by the
 * 'news_impressions' write mode. Reading picks by the same mode, with the stats document as the
 * other source. Failures end as undefined or zero, so a broken counter doesn't disturb the feed.
 */
import { useEffect, useState } from 'react';
import { isAnonymousUserAuth } from '@/account/currentAccount';
import { useAdminKeySelector } from '@/core/admin/flags';
import { useStateRef } from '@/core/hooks';
import { getWriteMode, shouldReadMysql, shouldWriteMysql } from '@/core/writeMode';
import { getDoc } from '@/platform/documents';
import { getFunctions, httpsCallable } from '@/platform/functions';
import { getNewsFeedStatsDoc } from '@/services/paths';
import type { NewsData } from '@/services/records';
import { getNewsImpressionCount, recordFailureThrottled, recordNewsImpression } from '@/services/userData';

/** Counts one view of a post for signed-in users: in the service, else by the server function. */
export async function recordNewsFeedImpression(newsUuid: string): Promise<unknown> {
  if (isAnonymousUserAuth()) return undefined;
  const mode = getWriteMode('news_impressions');
  if (shouldWriteMysql(mode)) {
    try {
      if (await recordNewsImpression(newsUuid)) return { ok: true };
    } catch (error) {
      recordFailureThrottled('news_impressions:record', error);
    }
    // In 'mysql' mode a failed or refused write ends here. In other modes the view still goes to
    // the server function below.
    if (mode === 'mysql') return undefined;
  }
  return httpsCallable(
    getFunctions(),
    'recordNewsFeedImpression',
  )({ newsUuid }).then(
    ({ data }) => data,
    () => undefined,
  );
}

type Visible = { viewableItems: { item: NewsData; isViewable: boolean }[] };

/** Hands every post on once, as soon as it was seen. */
export function createImpressionTracking(record: (newsUuid: string) => unknown) {
  const seen = new Set<string>();
  const trackImpression = (post: NewsData | undefined): void => {
    const uuid = post?.attributes?.uuid;
    if (!uuid || seen.has(uuid)) return;
    // Marked before the record is sent, so a second event during the request doesn't count twice.
    // A record that fails is not sent again by this tracker.
    seen.add(uuid);
    void record(uuid);
  };
  return {
    viewabilityConfig: { itemVisiblePercentThreshold: 55, minimumViewTime: 400 },
    trackImpression,
    onViewableItemsChanged({ viewableItems }: Visible) {
      for (const { item, isViewable } of viewableItems) if (isViewable) trackImpression(item);
    },
  };
}

export const useNewsFeedImpressionTracking = () => useStateRef(createImpressionTracking(recordNewsFeedImpression));

export async function readImpressionCount(uuid: string): Promise<number> {
  const mode = getWriteMode('news_impressions');
  if (shouldReadMysql(mode)) {
    try {
      const count = await getNewsImpressionCount(uuid);
      // The service may not have what the documents counted.
      if (count || mode === 'mysql') return count ?? 0;
    } catch (error) {
      recordFailureThrottled('news_impressions:count', error);
      if (mode === 'mysql') return 0;
    }
  }
  const count = await getDoc(getNewsFeedStatsDoc({ uuid })).then(
    (found) => found.data()?.count,
    () => 0,
  );
  // A document without a numeric count reads as 0.
  return typeof count === 'number' ? count : 0;
}

/** How often a post was seen, for administrators. */
export function useNewsFeedImpressionCount(uuid: string) {
  const show = useAdminKeySelector('isAdmin') && Boolean(uuid);
  const [read, setRead] = useState<{ uuid: string; count: number }>();
  useEffect(() => {
    if (!show) return undefined;
    // Cleared on cleanup, so a late answer for an earlier post is dropped.
    let isCurrent = true;
    void readImpressionCount(uuid).then((count) => isCurrent && setRead({ uuid, count }));
    return () => {
      isCurrent = false;
    };
  }, [show, uuid]);
  // The stored count carries its uuid, so after a change of post the result is null until the new
  // count arrives, not the old post's number.
  return { show, count: show && read?.uuid === uuid ? read.count : null };
}
