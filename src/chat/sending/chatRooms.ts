import { adminKeySelector } from '@/core/admin/flags';
import { store } from '@/core/store';
import { startPatience, times } from '@/core/times';
import { withTimeout } from '@/core/utils/timeout';
import { GENERAL_CHAT_ID } from '@/services/paths';
import { type ChatRoom, listChatRooms } from '@/services/userData';

const LIFETIME = times.minute;
const NEVER_COPIED = [GENERAL_CHAT_ID, 'test'];

let known: { at: number; rooms: ChatRoom[] } | undefined;
let asking: Promise<void> | undefined;

async function ask(): Promise<void> {
  try {
    known = { rooms: await listChatRooms(), at: Date.now() };
  } catch {
    // What was told before still holds.
  }
  asking = undefined;
}

/** The rooms as the service tells them now, or last told them; fails while it never has. */
export async function loadChatRooms(): Promise<ChatRoom[]> {
  await (asking ??= ask());
  if (!known) throw new Error('The rooms are not known yet.');
  return known.rooms;
}

/** The same without a failure, and from time to time alone; nobody asks while chat is switched off. */
export async function getChatRooms(): Promise<ChatRoom[]> {
  const isFresh = known !== undefined && Date.now() - known.at < LIFETIME;
  if (isFresh || !store.get(adminKeySelector('isChat'))) return known?.rooms ?? [];
  return loadChatRooms().catch(() => []);
}

/**
 * Whether the general room gets a copy of what is said in a room. While the rooms can't be told apart, nothing that
 * an administrator writes is copied: it may be meant for administrators alone.
 */
export async function shouldMirrorChatToGeneral(roomId: string): Promise<boolean> {
  if (NEVER_COPIED.includes(roomId)) return false;
  // What somebody wrote is kept by nobody until this is known.
  if (!known) await withTimeout(getChatRooms(), startPatience);
  if (!known) return !store.get(adminKeySelector('isAdminUser'));
  const room = known.rooms.find(({ slug }) => slug === roomId);
  return !room || (!room.admin_only && room.mirror_to_general);
}
