import { adminKeySelector } from '@/core/admin/flags';
import { userAuthDocIdSelect } from '@/core/shared/authState';
import { store } from '@/core/store';
import { times } from '@/core/times';
import { getWriteMode, shouldWriteFirebase } from '@/core/writeMode';
import { getChatPath } from '@/services/paths';
import type { Message } from '@/services/records';
import { messageVisible } from '@/services/talk/messages';
import { subscribeChatPosted } from '@/services/talk/postedSignals';
import { chatState, type ChatData, type ChatRoomId } from '../state';
import {
  addMessages,
  byNewest,
  cutOff,
  type Gap,
  type ListedMessage,
  type Mark,
  type MessagePage,
  oldestOf,
  type PagePlace,
  shrinkGap,
  takeNewest,
  UNLISTED,
} from './messageList';
import { LONGEST_PAGE, readOlderPage } from './messagePages';
import { openRoomFeed } from './roomFeed';

/** So many messages that arrived unseen are loaded at once; the others come when the reader gets there. */
const LONGEST_GAP = 1000;
/** Of a long night the last so many stay at hand, or up to twice as many. */
const LONGEST_NIGHT = 2000;
const RETRY_PAUSE = 4 * times.second;

type OwnMessage = { message: Message; storedAt?: number };

export type LiveRoom = ReturnType<typeof createLiveRoom>;

const documentsBefore = (messages: ListedMessage[]): PagePlace | null =>
  shouldWriteFirebase(getWriteMode('chat')) ? { before: oldestOf(messages) } : null;

/** One room's messages, kept up to date while somebody looks. */
function createLiveRoom(room: ChatRoomId) {
  const state = chatState(room);
  let known: ListedMessage[] = [];
  /** Sent from here, and not yet seen in what the store lists. */
  let own: OwnMessage[] = [];
  let gaps: Gap[] = [];
  /** Null once the oldest message is there. */
  let older: PagePlace | null | undefined;
  let mark: Mark | undefined;
  let feed: ReturnType<typeof openRoomFeed> | undefined;
  let viewers = 0;
  let isLoadingOlder = false;
  let isFilling = false;

  function show(change: Partial<ChatData> = {}): void {
    const before = store.get(state);
    const isAdmin = store.get(adminKeySelector('isAdmin'));
    const ids = new Set(known.map(({ id }) => id));
    const unlisted = own.map(({ message }) => message).filter(({ id }) => !ids.has(id));
    const all = [...unlisted, ...known].filter((message) => messageVisible(message, isAdmin)).sort(byNewest);
    const isSame = all.length === before.chat.length && all.every((message, index) => message === before.chat[index]);
    const next = { ...before, hasMore: older !== null, ...change, chat: isSame ? before.chat : all };
    const fields = Object.keys(next) as (keyof ChatData)[];
    if (fields.some((field) => next[field] !== before[field])) store.set(state, next);
  }

  /** Loads what arrived between two looks, until nothing is missing. */
  async function fillGaps(): Promise<void> {
    if (isFilling) return;
    isFilling = true;
    for (let loaded = 0; feed && gaps[0];) {
      const [gap] = gaps;
      // oxlint-disable-next-line no-await-in-loop -- each page tells where the next one begins
      const page = await readOlderPage(room, LONGEST_PAGE, gap.next).catch(() => null);
      if (!page) {
        setTimeout(() => void fillGaps(), RETRY_PAUSE);
        break;
      }
      if (!gaps.includes(gap)) continue;
      known = addMessages(known, page.messages);
      loaded += page.messages.length;
      const rest = shrinkGap(gap, page);
      gaps = gaps.flatMap((other) => (other === gap ? (rest ?? []) : other));
      if (rest && loaded >= LONGEST_GAP) {
        known = known.filter(({ listedAt }) => listedAt > rest.until);
        gaps = gaps.filter(({ until }) => until > rest.until);
        older = rest.next;
        mark = undefined;
      }
      show();
    }
    isFilling = false;
  }

  function forgetEarly({ messages, next }: MessagePage): void {
    const later = mark && !gaps.length ? cutOff(known, mark, LONGEST_NIGHT) : undefined;
    if (mark && later) {
      known = later;
      older = mark.next;
      mark = undefined;
    }
    if (next) mark ??= { from: oldestOf(messages), next };
  }

  function open(): void {
    feed = openRoomFeed(room, {
      take(page, { isRemembered, askedAt = 0 }) {
        const taken = isRemembered ? { messages: addMessages(known, page.messages) } : takeNewest(known, page);
        known = taken.messages;
        if (taken.gap) gaps = [...gaps, taken.gap];
        if (older === undefined && !isRemembered) older = page.next ?? null;
        if (!isRemembered) forgetEarly(page);
        const ids = new Set(known.map(({ id }) => id));
        // Stored before this look and still not listed: somebody has removed it.
        const isGone = ({ storedAt }: OwnMessage) => !gaps.length && storedAt !== undefined && storedAt < askedAt;
        own = own.filter((entry) => !ids.has(entry.message.id) && !isGone(entry));
        show({ synced: true, ...(!isRemembered && { isKnown: true }) });
        if (gaps.length) void fillGaps();
      },
      giveUp: () => show({ synced: true }),
    });
  }

  function close(): void {
    feed?.close();
    feed = undefined;
  }

  return {
    /** Keeps the room up to date until the function it gives is called. */
    enter(): () => void {
      viewers += 1;
      if (viewers === 1) open();
      return () => {
        viewers -= 1;
        if (viewers === 0) close();
      };
    },

    /** Adds a page of older messages. */
    async loadOlder(size: number): Promise<void> {
      if (isLoadingOlder || !older) return;
      isLoadingOlder = true;
      const place = older;
      const page = await readOlderPage(room, Math.min(size, LONGEST_PAGE), place).catch(() => null);
      isLoadingOlder = false;
      if (!page || older !== place) return;
      const isFromService = 'cursor' in place;
      const isBesides = !isFromService && feed?.isOnService();
      // Where both stores are written, the documents go on when the service has no more.
      known = addMessages(
        known,
        isBesides ? page.messages.map((message) => ({ ...message, listedAt: UNLISTED })) : page.messages,
      );
      older = page.next ?? (isFromService ? documentsBefore(known) : null);
      show();
    },

    /** The time for a new message: after all that its author can see, whatever the clocks say. */
    nextTime: (): number => Math.max(Date.now(), (store.get(state).chat[0]?.created_at ?? 0) + 1),

    /** Shows a message that is on its way, from the press on. */
    addOwn(message: Message): void {
      own = [...own, { message }];
      show();
    },
    /** It has reached the store, so it is as good as what the store lists. */
    keepOwn(id: string): void {
      own = own.map((entry) => (entry.message.id === id ? { ...entry, storedAt: Date.now() } : entry));
    },
    removeOwn(id: string): void {
      own = own.filter(({ message }) => message.id !== id);
      show();
    },

    /** Shows at once what became of a message; nothing when it is gone. */
    change(id: string, change: (message: ListedMessage) => ListedMessage | undefined): void {
      known = known.flatMap((message) => (message.id === id ? (change(message) ?? []) : message));
      show();
    },

    /** Looks for what is new, while somebody is here. */
    poll: async (): Promise<void> => feed?.poll(),

    refresh: () => show(),

    /** For another user the room is another one. */
    reset(): void {
      known = [];
      own = [];
      gaps = [];
      older = undefined;
      mark = undefined;
      show({ synced: false, isKnown: false });
      if (!feed) return;
      close();
      open();
    },
  };
}

const rooms = new Map<string, LiveRoom>();

export function liveRoom(room: ChatRoomId): LiveRoom {
  const path = getChatPath(room);
  const known = rooms.get(path) ?? createLiveRoom(room);
  rooms.set(path, known);
  return known;
}

subscribeChatPosted((idCollection) => rooms.get(getChatPath({ collection: 'chat', idCollection }))?.poll());
store.sub(adminKeySelector('isAdmin'), () => rooms.forEach((room) => room.refresh()));
store.sub(userAuthDocIdSelect, () => rooms.forEach((room) => room.reset()));
