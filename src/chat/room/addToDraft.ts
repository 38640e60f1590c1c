import { store } from '@/core/store';
import { type ChatDraft, chatDraftState, type ChatRoomId } from '../state';

/** Puts what was written elsewhere, or couldn't be sent, before what was typed in a room since. */
export function addToDraft(room: ChatRoomId, { text, reply }: ChatDraft): void {
  store.set(chatDraftState(room), (since) => ({
    text: [text, since.text].filter(Boolean).join('\n'),
    reply: reply ?? since.reply,
  }));
}
