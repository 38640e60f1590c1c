import { useQuery } from '@tanstack/react-query';
import { useAdminApiMode } from '@/core/admin/flags';
import { patiently } from '@/core/hooks/patiently';
import { useWanted } from '@/core/hooks/queryFetch';
import { useTranslate } from '@/core/shared/text';
import { api } from '@/services/api';
import { getChatRooms } from './sending/chatRooms';

/**
 * A room's title as the list of rooms or its event tells it, empty until then. What led there may come from anybody, and
 * tells none; only the app's own word, as `told`, is taken for it.
 */
export function useRoomTitle(roomId: string | undefined, told?: string): string {
  const t = useTranslate();
  const mode = useAdminApiMode();
  const { data, failureReason } = useQuery({
    queryKey: ['chat room title', roomId, mode.stage, mode.vultr, mode.local],
    queryFn: patiently(async ({ signal }) => {
      const room = (await getChatRooms()).find(({ slug }) => slug === roomId);
      return room?.title || (await api.eventsId(roomId ?? '', { ...mode, abortController: { signal } })).title;
    }),
    enabled: useWanted(Boolean(roomId) && !told),
  });
  return told || data || (failureReason ? t('chat.title') : '');
}
