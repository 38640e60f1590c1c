import type { UserPublic } from '@/core/shared/userState';
import { getDoc, getDocFromServer } from '@/platform/documents';
import { getUserPublicDoc } from '@/services/paths';
import { isApiAuthorUid } from '@/services/talk/ids';
import { tellBan } from '../bans';
import { readUserPublic } from '../userRecord';

/** Stands for people without a public record. */
export const NO_PUBLIC_RECORD: UserPublic = { name: null, photo: null };

/** Anybody's public record; `isFresh` takes nothing that the device only remembers. */
export async function readPublicRecord(uid: string, isFresh = false): Promise<UserPublic> {
  if (isApiAuthorUid(uid)) return NO_PUBLIC_RECORD;
  const reference = getUserPublicDoc({ docId: uid });
  const data = (await (isFresh ? getDocFromServer(reference) : getDoc(reference))).data();
  const record = readUserPublic(data) ?? NO_PUBLIC_RECORD;
  tellBan(uid, record);
  return record;
}
