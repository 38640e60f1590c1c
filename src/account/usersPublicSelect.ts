import { atom } from 'jotai';
import { keyedFamily } from '@/core/keyedFamily';
import { userAuthDocIdSelect } from '@/core/shared/authState';
import { userPublicSelect, type UserPublic } from '@/core/shared/userState';
import { minute, second } from '@/core/times';
import { timeout } from '@/core/utils';
import { readPublicRecord } from './records/readPublicRecord';
import { usersState } from './state';

/** Tries until there is an answer: nobody should stay without a name because the connection was away for a moment. */
async function readPatiently(uid: string): Promise<UserPublic> {
  for (let pause = second; ; pause = Math.min(2 * pause, minute)) {
    try {
      return await readPublicRecord(uid);
    } catch {
      await timeout(pause);
    }
  }
}

const storedRecord = keyedFamily(
  (uid: string) => uid,
  (uid) => atom(() => readPatiently(uid)),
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
