import { store } from '@/core/store';
import { type ChatDraft, chatDraftState, type ChatWriter } from '../state';

/** Puts what was written elsewhere, or couldn't be sent, before what was typed in a room since. */
export function addToDraft(writer: ChatWriter, { text, reply }: ChatDraft): void {
  store.set(chatDraftState(writer), (since) => ({
    text: [text, since.text].filter(Boolean).join('\n'),
    reply: reply ?? since.reply,
  }));
}
