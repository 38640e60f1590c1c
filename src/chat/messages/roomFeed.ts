import { adminKeySelector } from '@/core/admin/flags';
import { startPolling } from '@/core/hooks/useActivePolling';
import { store } from '@/core/store';
import { times } from '@/core/times';
import { getWriteMode, shouldReadMysql } from '@/core/writeMode';
import { appState } from '@/platform/appState';
import { limit, onSnapshot, query } from '@/platform/documents';
import { getChatDocs } from '@/services/paths';
import { messageVisible } from '@/services/talk/messages';
import { recordFailureThrottled } from '@/services/userData';
import type { ChatRoomId } from '../state';
import type { MessagePage } from './messageList';
import { readServicePage, toDocumentPage } from './messagePages';

/** So many of the newest messages are kept up to date. */
export const WINDOW = 30;
const PAUSE = 4 * times.second;

type Taking = {
  /** The newest messages as a store has them. What the device remembers of them may be old. */
  take: (page: MessagePage, how: { isRemembered: boolean; askedAt?: number }) => void;
  /** Nobody answered, so there is nothing to wait for. */
  giveUp: () => void;
};

/**
 * Follows a room while the app is in front: by asking the service again and again, or by listening to the documents,
 * as the write mode says. Where both are written, the documents stand in until the service has something to show.
 */
export function openRoomFeed(room: ChatRoomId, { take, giveUp }: Taking) {
  let source: 'pending' | 'service' | 'documents' = 'pending';
  let isOpen = true;
  let isAsking = false;
  let isWanted = false;
  let stopListening: (() => void) | undefined;

  function listen(): void {
    source = 'documents';
    if (appState.current !== 'active') return;
    stopListening ??= onSnapshot(
      query(getChatDocs(room), limit(WINDOW)),
      (snapshot) => {
        const isRemembered = snapshot.metadata.fromCache;
        if (isRemembered && snapshot.empty) giveUp();
        else take(toDocumentPage(snapshot, WINDOW), { isRemembered });
      },
      () => {
        // It is over for good; the next look begins another one.
        stopListening = undefined;
        giveUp();
      },
    );
  }

  function unlisten(): void {
    stopListening?.();
    stopListening = undefined;
  }

  async function ask(): Promise<void> {
    const mode = getWriteMode('chat');
    if (room.collection !== 'chat' || !shouldReadMysql(mode)) return listen();
    const askedAt = Date.now();
    const page = await readServicePage(room, WINDOW).catch((error: unknown) => {
      recordFailureThrottled('chat:list', error);
      return null;
    });
    if (!isOpen) return undefined;
    const isAdmin = store.get(adminKeySelector('isAdmin'));
    const hasAny = page?.messages.some((message) => messageVisible(message, isAdmin));
    if (mode !== 'mysql' && source !== 'service' && !hasAny) return listen();
    source = 'service';
    unlisten();
    return page ? take(page, { isRemembered: false, askedAt }) : giveUp();
  }

  /** Looks at once, or once more after the look that is under way: that one may have missed what is to be seen. */
  async function poll(): Promise<void> {
    isWanted = true;
    if (isAsking) return;
    isAsking = true;
    try {
      while (isOpen && isWanted) {
        isWanted = false;
        await ask();
      }
    } finally {
      isAsking = false;
    }
  }

  const stopPolling = startPolling({ poll }, PAUSE);
  const subscription = appState.subscribe((status) => {
    if (status !== 'active') unlisten();
    else if (source === 'documents') listen();
  });

  return {
    poll,
    close(): void {
      isOpen = false;
      stopPolling();
      subscription.remove();
      unlisten();
    },
  };
}
