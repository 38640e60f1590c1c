import { atom } from 'jotai';
import { keyedFamily } from '@/core/keyedFamily';
import type { Message, MessageReply } from '@/services/records';
import { getChatPath } from '@/services/paths';

/** Where a room's messages lie: "chat" and the room's id. */
export type ChatRoomId = { collection: string; idCollection: string };

export type ChatData = {
  /** Newest first, without those that the viewer may not see. */
  chat: readonly Message[];
  /** There is nothing to wait for: the messages are there, or can't be had now. */
  synced: boolean;
  /** A store has told what the room holds, so that an empty one is known to be empty. */
  isKnown: boolean;
  /** False once the oldest message is there. */
  hasMore: boolean;
};

/** The messages of each room, for every screen that shows it. */
export const chatState = keyedFamily(getChatPath, (_room: ChatRoomId) =>
  atom<ChatData>({ chat: [], synced: false, isKnown: false, hasMore: true }),
);

/** The message being answered, with the room that holds it. */
export type ChatReplyTarget = MessageReply & ChatRoomId;

/** One for the whole app; only the composer of its room shows and sends it. */
export const chatReplyState = atom<ChatReplyTarget | null>(null);

/** What is being written in a room, and what could not be sent there. */
export const chatDraftState = keyedFamily(getChatPath, (_room: ChatRoomId) => atom(''));
