/*
 * Writes the end of a mute or ban into a person's public record, then brings the store and
 * `tellBan` in line with it. The write comes first, so a refusal leaves both untouched.
 */
import dayjs from 'dayjs';
import { serviceNow } from '@/core/serviceTime';
import type { UserPublic } from '@/core/shared/userState';
import { store } from '@/core/store';
import { getDocFromServer, updateDoc } from '@/platform/documents';
import { getUserPublicDoc } from '@/services/paths';
import { writtenOrKept } from '@/services/userData';
import { tellBan } from '../bans';
import { usersState } from '../state';
import { readUserPublic } from '../userRecord';
import { NO_PUBLIC_RECORD } from './readPublicRecord';

/** How long each lasts, by the device's calendar. */
const LENGTHS = { mute: 'day', ban: 'year' } as const;

export type Moderation = keyof typeof LENGTHS;

/** Mutes or bans somebody from now on, or lifts it; fails when that is refused. */
export async function moderateUser(uid: string, kind: Moderation, isOn: boolean): Promise<void> {
  // Holds the end in Unix seconds: a mute at 1,000,000 ends at 1,086,400, unless the clocks change
  // in between; 0 lifts it.
  const change: UserPublic = { [kind]: isOn ? dayjs(serviceNow()).add(1, LENGTHS[kind]).unix() : 0 };
  const reference = getUserPublicDoc({ docId: uid });
  await writtenOrKept(updateDoc(reference, change));
  // A failed read gives undefined instead of failing, because the write has already gone through.
  const stored = await getDocFromServer(reference).then(
    (snapshot) => readUserPublic(snapshot.data()),
    () => undefined,
  );
  // Without a stored record, the change is laid over what the device knows, so the other fields
  // stay.
  store.set(usersState(uid), (known) => stored ?? { ...(known ?? NO_PUBLIC_RECORD), ...change });
  tellBan(uid, store.get(usersState(uid)) ?? change);
}
