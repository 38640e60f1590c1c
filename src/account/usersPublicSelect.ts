import { atom } from 'jotai';
import { keyedFamily } from '@/core/keyedFamily';
import { userAuthDocIdSelect } from '@/core/shared/authState';
import { userPublicSelect, type UserPublic } from '@/core/shared/userState';
import { keepTrying } from '@/services/keepTrying';
import { readPublicRecord } from './records/readPublicRecord';
import { usersState } from './state';

const storedRecord = keyedFamily(
  (uid: string) => uid,
  (uid) =>
    atom(() => new Promise<UserPublic>((resolve) => keepTrying(async () => resolve(await readPublicRecord(uid))))),
);

/** Anybody's public record, read once; the signed-in user's own is live. Read it with `useLoadableValue`. */
export const usersPublicSelect = keyedFamily(
  (uid: string) => uid,
  (uid) =>
    atom((get): UserPublic | Promise<UserPublic> => {
      if (uid === get(userAuthDocIdSelect)) return get(userPublicSelect);
      return get(usersState(uid)) ?? get(storedRecord(uid));
    }),
);
