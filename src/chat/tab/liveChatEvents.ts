import { useMemo } from 'react';
import { useAdminApiMode, useAdminKeySelector } from '@/core/admin/flags';
import { useIsSeen, useQueryItem } from '@/core/hooks';
import { isFirstTry } from '@/core/hooks/patiently';
import { useTranslate } from '@/core/shared/text';
import { times } from '@/core/times';
import { api } from '@/services/api';
import { useLiveEvents, useRenewal } from '@/services/lists';
import { GENERAL_CHAT_ID } from '@/services/paths';
import type { FightEvent } from '@/services/records';
import type { ChatRoom } from '@/services/userData';
import type { ChatRouteParams } from '../feature';
import { useRoomTitle } from '../useRoomTitle';

/** An event's room in the Chat tab. */
export type LiveChatEvent = {
  roomId: string;
  /** Empty while nobody who knows has told it. */
  title: string;
  /** When the room stops taking messages. */
  hideInputTime: number;
};

const NO_EVENTS: FightEvent[] = [];
const RENEWAL = 5 * times.minute;

/** The rooms of the events that are live now, by their start; none while chat is switched off. */
export function useLiveChatEvents(): { live: LiveChatEvent[]; areKnown: boolean } {
  const isChat = useAdminKeySelector('isChat');
  const mode = useAdminApiMode();
  const { data, query, renew } = useQueryItem(['general-chat-live', mode.stage, mode.vultr, mode.local], {
    getFetch: async ({ signal, refreshing }) => {
      const options = { ...mode, refreshing, abortController: { signal } };
      return (await api.events({ type: 'upcoming', offset: 0, limit: 50 }, options)).data.data;
    },
    enabled: isChat,
    // An event that was just published, or brought forward, rings no bell.
    refetchInterval: useIsSeen() && RENEWAL,
  });
  useRenewal({ data, renew: () => isChat && renew() });
  const events = useLiveEvents(data ?? NO_EVENTS);
  const live = useMemo(
    () =>
      events
        .toSorted((a, b) => a.start_at - b.start_at)
        .map(({ id, uuid, title, finish_at }) => ({
          roomId: uuid || String(id),
          title,
          hideInputTime: finish_at + times.hour,
        })),
    [events],
  );
  return { live, areKnown: !isChat || !isFirstTry(query) };
}

/** The room that the tab was opened for; nothing for the general one, which is always there. */
export function roomFromParams(params: ChatRouteParams | undefined): LiveChatEvent | undefined {
  if (!params?.roomId || params.roomId === GENERAL_CHAT_ID) return undefined;
  const { roomId, title, hideInputTime = 0 } = params;
  return { roomId, title: title?.trim() ?? '', hideInputTime };
}

/** The opened room under its own title. */
export function useTitled(opened: LiveChatEvent | undefined): LiveChatEvent | undefined {
  const t = useTranslate();
  const title = useRoomTitle(opened?.roomId, opened?.title);
  return opened && { ...opened, title: title || t('chat.title') };
}

/** The rooms of events, with one that was opened from elsewhere, and the others, each in one place. */
export function arrangeRooms(live: LiveChatEvent[], opened: LiveChatEvent | undefined, listed: ChatRoom[]) {
  const isLive = (id: string) => live.some(({ roomId }) => roomId === id);
  const others = listed.filter(({ slug }) => !isLive(slug));
  // A room that isn't an event's has no end, whoever led there.
  const isEvent = opened && !isLive(opened.roomId) && !others.some(({ slug }) => slug === opened.roomId);
  return { events: isEvent ? [...live, opened] : live, others };
}
