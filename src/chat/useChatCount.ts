import { useAtomValue } from 'jotai';
import { useAdminKeySelector } from '@/core/admin/flags';
import { type Question, useQueryItem } from '@/core/hooks';
import { userIsSignInSelect } from '@/core/shared/authState';
import { minute } from '@/core/times';
import { getWriteMode } from '@/core/writeMode';
import { useSpreadOut } from '@/services/lists';
import { getMessagesDocs } from '@/services/paths';
import { countRemarks } from '@/services/talk/countRemarks';
import { listChatMessages } from '@/services/userData';
import { decisiveService } from '@/services/watched';

type Room = { collection: string; idCollection: string };

/** Nobody counts for visitors, who can't enter the room. */
export const chatCountQuery = ({ collection, idCollection }: Room, isSignedIn: boolean): Question<number> => ({
  queryKey: ['chat-count', collection, idCollection, isSignedIn],
  getFetch: async () => {
    if (!isSignedIn) return 0;
    // The service alone can't count them, but tells whether there are any.
    if (getWriteMode('chat') === 'mysql') return (await listChatMessages(idCollection, { limit: 1 }))?.data.length ?? 0;
    return countRemarks(getMessagesDocs({ collection, idCollection }));
  },
  service: decisiveService('chat'),
  staleTime: minute,
});

/** How many messages a room holds. */
export function useChatCount({ isGet = true, ...room }: Room & { isGet?: boolean }) {
  const isChat = useAdminKeySelector('isChat');
  const isSignedIn = useAtomValue(userIsSignInSelect);
  // The end of an event is the same moment for everybody.
  const isDue = useSpreadOut(isGet);
  const enabled = isGet && isDue && isChat && isSignedIn && room.idCollection !== '';
  const { queryKey, ...options } = chatCountQuery(room, isSignedIn);
  const { data = 0, isAwaited } = useQueryItem(queryKey, { ...options, enabled });
  const count = enabled ? data : 0;
  return { count, hasChat: count > 0, loading: (enabled && isAwaited) || (isGet && !isDue) };
}
