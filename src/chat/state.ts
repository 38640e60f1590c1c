import { atom } from 'jotai';

/** Whether the Chat tab can show rooms; without them nothing offers an event's chat. */
export const hasChatRoomsState = atom(false);
