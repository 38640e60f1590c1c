import { useAdminApiMode } from '@/core/admin/flags';
import { useQueryItem } from '@/core/hooks';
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
  const { data, isAwaited } = useQueryItem(['chat room title', roomId, mode.stage, mode.vultr, mode.local], {
    getFetch: async ({ signal }) => {
      const room = (await getChatRooms()).find(({ slug }) => slug === roomId);
      return room?.title || (await api.eventsId(roomId ?? '', { ...mode, abortController: { signal } })).title;
    },
    enabled: Boolean(roomId) && !told,
  });
  return told || data || (isAwaited ? '' : t('chat.title'));
}
