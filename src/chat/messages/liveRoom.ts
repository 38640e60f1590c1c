import { adminKeySelector } from '@/core/admin/flags';
import { userAuthDocIdSelect } from '@/core/shared/authState';
import { serviceNow } from '@/core/serviceTime';
import { store } from '@/core/store';
import { times } from '@/core/times';
import { getWriteMode, shouldWriteFirebase } from '@/core/writeMode';
import { getChatPath } from '@/services/paths';
import type { Message } from '@/services/records';
import { messageVisible } from '@/services/talk/messages';
import { createOwnPosts } from '@/services/talk/ownPosts';
import { subscribeChatPosted } from '@/services/talk/postedSignals';
import { setChanged } from '@/services/talk/setChanged';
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
import { openRoomFeed, WINDOW } from './roomFeed';

/** So many messages that arrived unseen are loaded at once; the others come when the reader gets there. */
const LONGEST_GAP = 1000;
/** Of a long night the last so many stay at hand, or up to twice as many. */
const LONGEST_NIGHT = 2000;
const RETRY_PAUSE = 4 * times.second;

export type LiveRoom = ReturnType<typeof createLiveRoom>;

const documentsBefore = (messages: ListedMessage[]): PagePlace | null =>
  shouldWriteFirebase(getWriteMode('chat')) ? { before: oldestOf(messages) } : null;

const toUnlisted = (message: ListedMessage): ListedMessage => ({ ...message, listedAt: UNLISTED });

/** One room's messages, kept up to date while somebody looks. */
function createLiveRoom(room: ChatRoomId) {
  const state = chatState(room);
  let known: ListedMessage[] = [];
  const own = createOwnPosts<Message>();
  let gaps: Gap[] = [];
  /** Null once the oldest message is there. */
  let older: PagePlace | null | undefined;
  let mark: Mark | undefined;
  let feed: ReturnType<typeof openRoomFeed> | undefined;
  let viewers = 0;
  let loadingOlder: Promise<void> | undefined;
  /** So many older messages were asked for before the room told where they are. */
  let askedEarly = 0;
  let isFilling = false;
  /** The newest messages came from the service, not from the documents. */
  let isOnService = false;
  /** When the user last changed a message. */
  let changedAt = 0;

  function show(change: Partial<ChatData> = {}): void {
    const isAdmin = store.get(adminKeySelector('isAdmin'));
    const all = [...own.unlisted(known), ...known].filter((message) => messageVisible(message, isAdmin));
    setChanged(state, { hasMore: older !== null, ...change, chat: all.sort(byNewest) });
  }

  /** Loads what arrived between two looks, until nothing is missing. */
  async function fillGaps(): Promise<void> {
    if (isFilling) return;
    isFilling = true;
    for (let loaded = 0; feed && gaps[0];) {
      const [gap] = gaps;
      // Each page tells where the next one begins.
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

  /** The service takes over from the documents, and may know less: what it doesn't list yet, or never will, stays. */
  function takeOver({ messages, next }: MessagePage): void {
    const first = Math.min(...messages.map(({ created_at }) => created_at));
    const isWhole = !gaps.length && (!next || known.some(({ created_at }) => created_at >= first));
    if (isWhole && shouldWriteFirebase(getWriteMode('chat'))) {
      known = known.map(toUnlisted);
      older = next ?? older;
    } else {
      known = [];
      older = undefined;
    }
    gaps = [];
    mark = undefined;
  }

  function open(): void {
    feed = openRoomFeed(room, {
      take(page, { isRemembered, askedAt }) {
        // It was asked for before the change, and would undo it for a moment.
        if (askedAt !== undefined && askedAt <= changedAt) return void feed?.poll();
        const isFromService = askedAt !== undefined;
        if (isFromService && !isOnService) takeOver(page);
        if (!isRemembered) isOnService = isFromService;
        const taken = isRemembered ? { messages: addMessages(known, page.messages) } : takeNewest(known, page);
        known = taken.messages;
        if (taken.gap) gaps = [...gaps, taken.gap];
        if (older === undefined && !isRemembered) {
          older = page.next ?? (isFromService ? documentsBefore(page.messages) : null);
        }
        if (!isRemembered) forgetEarly(page);
        own.settle(known, gaps.length ? undefined : askedAt);
        show({ synced: true, ...(!isRemembered && { isKnown: true }) });
        if (gaps.length) void fillGaps();
        // Who sees the room for the first time sees as much of it as those who were there.
        if (isOnService && older && 'before' in older && known.length < WINDOW) void loadOlder(WINDOW);
        else if (older && askedEarly) void loadOlder(askedEarly);
        if (older !== undefined) askedEarly = 0;
        return undefined;
      },
      giveUp: () => show({ synced: true }),
    });
  }

  async function addOlder(size: number): Promise<void> {
    const place = older;
    if (place === undefined) askedEarly = size;
    const page = place && (await readOlderPage(room, Math.min(size, LONGEST_PAGE), place).catch(() => null));
    if (!page || older !== place) return;
    const isFromService = 'cursor' in place;
    const ids = new Set(known.map(({ id }) => id));
    // Where both stores are written, the documents go on when the service has no more.
    const isBesides = !isFromService && isOnService;
    const added = isBesides ? page.messages.filter(({ id }) => !ids.has(id)).map(toUnlisted) : page.messages;
    known = addMessages(known, added);
    older = page.next ?? (isFromService ? documentsBefore(page.messages) : null);
    show();
  }

  /** Adds a page of older messages; who asks for one meanwhile waits for the same. */
  const loadOlder = (size: number): Promise<void> =>
    (loadingOlder ??= addOlder(size).finally(() => {
      loadingOlder = undefined;
    }));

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

    loadOlder,

    /** Of the messages that somebody looks at. */
    newestTime: (): number => (feed && store.get(state).chat[0]?.created_at) ?? 0,

    /** Shows a message that is on its way, from the press on. */
    addOwn(message: Message): void {
      own.add(message);
      show();
    },
    keepOwn: own.store,
    removeOwn(id: string): void {
      own.remove(id);
      show();
    },

    /** Shows at once what became of a message; nothing when it is gone. */
    change(id: string, change: (message: ListedMessage) => ListedMessage | undefined): void {
      changedAt = Date.now();
      known = known.flatMap((message) => (message.id === id ? (change(message) ?? []) : message));
      show();
    },

    /** Looks for what is new, while somebody is here. */
    poll: async (): Promise<void> => feed?.poll(),

    refresh: () => show(),

    /** For another user the room is another one. */
    reset(): void {
      known = [];
      own.clear();
      gaps = [];
      older = undefined;
      askedEarly = 0;
      mark = undefined;
      isOnService = false;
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

/**
 * The time for a new message: after all that its author can see, whatever the clocks say. The general room shows the
 * messages of others too.
 */
export const nextMessageTime = (): number =>
  Math.max(serviceNow(), ...[...rooms.values()].map((room) => room.newestTime() + 1));

subscribeChatPosted((idCollection) => rooms.get(getChatPath({ collection: 'chat', idCollection }))?.poll());
store.sub(adminKeySelector('isAdmin'), () => rooms.forEach((room) => room.refresh()));
store.sub(userAuthDocIdSelect, () => rooms.forEach((room) => room.reset()));
