import { useEffect, useState } from 'react';
import { isOutOfOrder, onSnapshot, query, where } from '@/platform/documents';
import { getScorecardsDocs } from '@/services/paths';
import { byEventDateDesc, type ScorecardListItem, scorecardOfDocument } from './scorecardRecord';

type Listed = { userId: string; scorecards: ScorecardListItem[] };

const none: ScorecardListItem[] = [];

/** Anybody's scorecards, newest event first. They are loading until somebody can tell that there are none. */
export function useProfileScorecards(userId: string | null | undefined) {
  const [listed, setListed] = useState<Listed>();
  useEffect(() => {
    if (!userId) return undefined;
    const tell = (scorecards: ScorecardListItem[]) => setListed({ userId, scorecards });
    return onSnapshot(
      query(getScorecardsDocs(), where('user_id', '==', userId)),
      { includeMetadataChanges: true },
      ({ docs, metadata }) => {
        if (!docs.length && metadata.fromCache) return;
        tell(docs.flatMap((document) => scorecardOfDocument(document) ?? []).sort(byEventDateDesc));
      },
      (error) => isOutOfOrder(error) || tell(none),
    );
  }, [userId]);

  const isTheirs = listed?.userId === userId;
  return { loading: Boolean(userId) && !isTheirs, scorecards: isTheirs && listed ? listed.scorecards : none };
}
