import { atom } from 'jotai';
import { keyedFamily } from '@/core/keyedFamily';
import type { MessageReply } from '@/services/records';
import { getChatPath } from '@/services/paths';

/** Where a room's messages lie: "chat" and the room's id. */
export type ChatRoomId = { collection: string; idCollection: string };

/** The message being answered, with the room that holds it. */
export type ChatReplyTarget = MessageReply & ChatRoomId;

/** One for the whole app; only the composer of its room shows and sends it. */
export const chatReplyState = atom<ChatReplyTarget | null>(null);

/** What is being written in a room, and what could not be sent there. */
export const chatDraftState = keyedFamily(getChatPath, (_room: ChatRoomId) => atom(''));
