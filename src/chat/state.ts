import { atom } from 'jotai';
import { keyedFamily } from '@/core/keyedFamily';
import type { MessageReply } from '@/services/records';
import { GENERAL_CHAT_ID, getChatPath } from '@/services/paths';

/** Where a room's messages lie: "chat" and the room's id. */
export type ChatRoomId = { collection: string; idCollection: string };

export const GENERAL_ROOM: ChatRoomId = { collection: 'chat', idCollection: GENERAL_CHAT_ID };

export type ChatDraft = {
  text: string;
  /** The message that it answers. */
  reply: MessageReply | null;
};

export const NO_DRAFT: ChatDraft = { text: '', reply: null };

/** Somebody in a room. */
export type ChatWriter = ChatRoomId & { userId: string | null };

/** What somebody is writing in a room, and what could not be sent there. */
export const chatDraftState = keyedFamily(
  ({ userId, ...room }: ChatWriter) => `${getChatPath(room)} ${userId}`,
  () => atom(NO_DRAFT),
);
