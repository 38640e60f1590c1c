/*
 * Keeps one live list of messages for each chat room and feeds it from two sources. Rooms of the
 * 'chat' collection read pages from the service beside their document query; the others have the
 * documents alone. Subscriptions made when the module loads then act on the rooms at hand: a post
 * refreshes, a change of bans or admin rights shows them again, and another user resets them.
 */
import { bansState, isKnownAsBanned } from '@/account/bans';
import { adminKeySelector } from '@/core/admin/flags';
import { startPolling } from '@/core/hooks/useActivePolling';
import { keyedFamily } from '@/core/keyedFamily';
import { nextServiceTime } from '@/core/serviceTime';
import { userAuthDocIdSelect } from '@/core/shared/authState';
import { store } from '@/core/store';
import { times } from '@/core/times';
import { forgetLikes } from '@/likes/state';
import { tellLikes } from '@/likes/tellLikes';
import { getDoc } from '@/platform/documents';
import { getChatDocs, getChatPath, getMessageDoc } from '@/services/paths';
import type { Message } from '@/services/records';
import { forgetRemark, idAsShown } from '@/services/talk/authorship';
import { isDocumentId, readTime } from '@/services/talk/ids';
import { isAhead } from '@/services/talk/isAhead';
import { createLiveList, type LiveList } from '@/services/talk/liveList/liveList';
import type { Page } from '@/services/talk/liveList/options';
import { byNewest, isMessage, messageFromDocument, messageFromDto, messageVisible } from '@/services/talk/messages';
import { subscribeChatPosted } from '@/services/talk/postedSignals';
import { listChatMessages, recordFailureThrottled } from '@/services/userData';
import type { ChatRoomId } from '../state';

/** So many of the newest messages are kept up to date. */
export const WINDOW = 30;
const PAUSE = 4 * times.second;
const KEPT_ROOMS = 20;

/**
 * Gives null when the request failed, which is not the same as a page with no items. Entries that
 * don't pass isMessage are left out, so a page may hold fewer items than were asked for.
 */
async function readPage(room: ChatRoomId, size: number, cursor?: string): Promise<Page<Message> | null> {
  const { idCollection } = room;
  const answer = await listChatMessages(idCollection, { cursor, limit: size, sort: 'newest' }).catch(
    (error: unknown) => {
      // Throttled, as a list that polls can meet the same failure every few seconds.
      recordFailureThrottled('chat:list', error);
      return null;
    },
  );
  if (!answer) return null;
  const { has_more, next_cursor } = answer.pagination;
  const items = answer.data.flatMap((dto) => {
    const item = messageFromDto(dto);
    const shownId = idAsShown(dto, getChatPath(room));
    return isMessage(item)
      ? [{ item, at: readTime(dto.created_at) ?? item.created_at, record: { id: dto.id, shownId } }]
      : [];
  });
  // The likes come with the same answer, so they are passed on from here, under the id that each
  // message is shown by rather than the one the service gave it.
  tellLikes(
    { collection: 'chat', id: idCollection },
    items.map(({ item: { likeCount }, record }) => ({ id: record.shownId(), count: likeCount })),
  );
  // There is a next page only when has_more is set and a cursor came with it; either one alone
  // ends the paging.
  return {
    items,
    next: (has_more && next_cursor) || undefined,
  };
}

/** One room's messages, for every screen that shows it. */
export const liveRoom = keyedFamily(
  getChatPath,
  (room: ChatRoomId): LiveList<Message> =>
    createLiveList<Message>({
      domain: 'chat',
      service:
        room.collection === 'chat'
          ? { readPage: (size, cursor) => readPage(room, size, cursor), longestPage: 100, longestLook: WINDOW + 1 }
          : undefined,
      documents: {
        query: getChatDocs(room),
        toItem: (document) => messageFromDocument(document.id, document.data() ?? {}),
        // What the service alone lists may bear the id of an older message: that one's document tells whose it is.
        find: async ({ id }) => (isDocumentId(id) ? [await getDoc(getMessageDoc({ ...room, id }))] : []),
      },
      // Messages that are ahead are hidden from administrators too; those of banned people only
      // from everybody else.
      isVisible: (message, isAdmin) =>
        messageVisible(message, isAdmin) && !isAhead(message) && (isAdmin || !isKnownAsBanned(message)),
      compare: byNewest,
      keepLooking: (poll) => startPolling({ poll }, PAUSE),
      onLetGo(ids) {
        // The user is looked up at each call, since a room can outlast a change of account.
        forgetLikes({ userId: store.get(userAuthDocIdSelect), collection: 'chat', id: room.idCollection }, ids);
        for (const id of ids) forgetRemark(getChatPath(room), id);
      },
    }),
  { most: KEPT_ROOMS, isInUse: (room) => room.isInUse() },
);

/**
 * The time for a new message: after all that its author can see, whatever the clocks say. The general room shows the
 * messages of others too.
 */
export function nextMessageTime(): number {
  const seen = liveRoom.all().filter((room) => room.isSeen());
  // With a newest seen message at 1000 and a service time of 990 this gives 1001. An empty room
  // adds just 1, and with no room seen the service time stands alone.
  return Math.max(nextServiceTime(), ...seen.map(({ state }) => (store.get(state).items[0]?.created_at ?? 0) + 1));
}

subscribeChatPosted((idCollection) => {
  const room = liveRoom({ collection: 'chat', idCollection });
  // A post in a room that nobody is looking at starts no read.
  if (room.isSeen()) void room.refresh();
});
// The answer of isVisible hangs on both of these states, so messages already loaded have to be
// judged again when either changes.
for (const seen of [adminKeySelector('isAdmin'), bansState])
  store.sub(seen, () => liveRoom.all().forEach((room) => room.show()));
store.sub(userAuthDocIdSelect, () => liveRoom.all().forEach((room) => room.reset()));
