import { useAtomValue } from 'jotai';
import { useEffect, useState } from 'react';
import { useAdminKeySelector } from '@/core/admin/flags';
import { userIsSignInSelect } from '@/core/shared/authState';
import { getCountFromServer } from '@/platform/documents';
import { getChatDocs } from '@/services/paths';

type Room = { collection: string; idCollection: string; isGet?: boolean };

/** How many messages a room holds; nobody counts for visitors, who can't read them. */
export function useChatCount({ collection, idCollection, isGet = true }: Room) {
  const isChat = useAdminKeySelector('isChat');
  const isSignedIn = useAtomValue(userIsSignInSelect);
  const isCounted = isGet && isChat && isSignedIn && idCollection !== '';
  const [answer, setAnswer] = useState<{ idCollection: string; count: number }>();

  useEffect(() => {
    if (!isCounted) return undefined;
    let isCurrent = true;
    const show = (count: number) => isCurrent && setAnswer({ idCollection, count });
    getCountFromServer(getChatDocs({ collection, idCollection })).then(
      (counted) => show(counted.data().count),
      () => show(0),
    );
    return () => {
      isCurrent = false;
    };
  }, [isCounted, collection, idCollection]);

  const isAnswered = answer?.idCollection === idCollection;
  const count = isAnswered ? answer.count : 0;
  return { count, hasChat: count > 0, loading: isCounted && !isAnswered };
}
