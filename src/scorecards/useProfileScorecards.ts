import { useEffect, useState } from 'react';
import { onSnapshot, query, where } from '@/platform/documents';
import { getScorecardsDocs } from '@/services/paths';
import { byEventDateDesc, type ScorecardListItem, scorecardOfDocument } from './scorecardRecord';

type Listed = { userId: string; scorecards: ScorecardListItem[] };

const none: ScorecardListItem[] = [];

/** Anybody's scorecards, newest event first. */
export function useProfileScorecards(userId: string | null | undefined) {
  const [listed, setListed] = useState<Listed>();
  useEffect(() => {
    if (!userId) return undefined;
    const tell = (scorecards: ScorecardListItem[]) => setListed({ userId, scorecards });
    return onSnapshot(
      query(getScorecardsDocs(), where('user_id', '==', userId)),
      ({ docs }) => tell(docs.flatMap((document) => scorecardOfDocument(document) ?? []).sort(byEventDateDesc)),
      () => tell(none),
    );
  }, [userId]);

  const isTheirs = listed?.userId === userId;
  return { loading: Boolean(userId) && !isTheirs, scorecards: isTheirs && listed ? listed.scorecards : none };
}
