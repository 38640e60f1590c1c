/*
 * Gives a person's scorecards and whether they are still loading, from one of two sources. Hooks
 * can't be called conditionally, so both run on each render, and the one that isn't needed gets
 * null. The signed-in user's own come from the fetching hook, those of others from a live query on
 * the documents.
 */
import { useAtomValue } from 'jotai';
import { useEffect, useState } from 'react';
import { userAuthDocIdSelect } from '@/core/shared/authState';
import { isOutOfOrder, onSnapshot, query, where } from '@/platform/documents';
import { getScorecardsDocs } from '@/services/paths';
import { useFetchUserScorecards } from './list/useFetchUserScorecards';
import { byEventDateDesc, type ScorecardListItem, scorecardOfDocument } from './scorecardRecord';

type Listed = { userId: string; scorecards: ScorecardListItem[] };

const none: ScorecardListItem[] = [];

/** Those of somebody else, as the documents have them: the service lists them for their owner alone. */
function useOthersScorecards(userId: string | null) {
  const [listed, setListed] = useState<Listed>();
  useEffect(() => {
    if (!userId) return undefined;
    const tell = (scorecards: ScorecardListItem[]) => setListed({ userId, scorecards });
    return onSnapshot(
      query(getScorecardsDocs(), where('user_id', '==', userId)),
      { includeMetadataChanges: true },
      ({ docs, metadata }) => {
        // An empty answer from the cache doesn't prove that there are none, so loading goes on
        // until the server confirms it.
        if (!docs.length && metadata.fromCache) return;
        tell(docs.flatMap((document) => scorecardOfDocument(document) ?? []).sort(byEventDateDesc));
      },
      (error) => isOutOfOrder(error) || tell(none),
    );
  }, [userId]);

  // The list carries its user id, so after a change of profile the former person's list is neither
  // shown nor taken as loaded.
  const isTheirs = listed?.userId === userId;
  return { loading: userId !== null && !isTheirs, scorecards: isTheirs && listed ? listed.scorecards : none };
}

/** Anybody's scorecards, newest event first. They are loading until somebody can tell that there are none. */
export function useProfileScorecards(userId: string | null | undefined) {
  const isOwn = useAtomValue(userAuthDocIdSelect) === userId;
  const { userScorecards } = useFetchUserScorecards(isOwn && userId ? userId : null);
  const others = useOthersScorecards(isOwn ? null : (userId ?? null));
  const { scorecards, status } = userScorecards;
  return isOwn ? { loading: !scorecards.length && status !== 'ready', scorecards } : others;
}
