/*
 * Gives out public records by user id. The signed-in user's own comes from live state; for others
 * the value shared in `usersState` wins over a stored read.
 */
import { atom } from 'jotai';
import { keyedFamily } from '@/core/keyedFamily';
import { userAuthDocIdSelect } from '@/core/shared/authState';
import { userPublicSelect, type UserPublic } from '@/core/shared/userState';
import { keepTrying, lookAgain } from '@/core/waiting';
import { appState } from '@/platform/appState';
import { documentsService } from '@/services/watched';
import { readPublicRecord } from './records/readPublicRecord';
import { usersState } from './state';

const storedRecord = keyedFamily(
  (uid: string) => uid,
  (uid) => {
    // Counts the mounts of this one record, so that reading is needed only while something uses it
    // and the app is active.
    let screens = 0;
    const isNeeded = () => screens > 0 && appState.current === 'active';
    const record = atom(
      () =>
        new Promise<UserPublic>((resolve) => {
          // Nothing here rejects the promise: a failed read leaves it pending.
          keepTrying(documentsService, async () => resolve(await readPublicRecord(uid)), isNeeded);
        }),
      () => {},
    );
    record.onMount = () => {
      screens += 1;
      // Comes after the count has gone up, as `isNeeded` would otherwise still say no.
      lookAgain();
      return () => void (screens -= 1);
    };
    return record;
  },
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
