import { atom, useAtomValue } from 'jotai';
import { USER_DEFAULT_NAME } from '@/account/userRecord';
import { usersPublicSelect } from '@/account/usersPublicSelect';
import { settledOf } from '@/core/hooks/useLoadableValue';
import { keyedFamily } from '@/core/keyedFamily';
import { second } from '@/core/times';
import { isModerationActive } from '@/core/utils';
import type { Message } from '@/services/records';
import { BRAND_DISPLAY_NAME } from '@/services/talk/comments';

export type Author = {
  /** False for the moment that the author's record usually takes; what was said waits no longer for it. */
  isKnown: boolean;
  name: string;
  photo: string | null;
  isBanned: boolean;
};

type Authored = Pick<Message, 'uid' | 'as_brand'>;

const NO_NAME_YET = '…';

/** Becomes true once a record has been missed for a second. */
const isOverdueState = keyedFamily(
  (uid: string) => uid,
  () => {
    const state = atom(false);
    state.onMount = (set) => {
      const timer = setTimeout(set, second, true);
      return () => clearTimeout(timer);
    };
    return state;
  },
);

const brand: Author = { isKnown: true, name: BRAND_DISPLAY_NAME, photo: null, isBanned: false };

/** Who wrote a message, as others see it. */
export const authorState = keyedFamily(
  ({ uid, as_brand }: Authored) => (as_brand ? 'brand' : `user ${uid}`),
  ({ uid, as_brand }) =>
    atom((get): Author => {
      if (as_brand) return brand;
      const { contents, hasValue } = get(settledOf(usersPublicSelect(uid))) ?? { contents: null, hasValue: false };
      return {
        isKnown: hasValue || get(isOverdueState(uid)),
        name: hasValue ? contents?.name || USER_DEFAULT_NAME : NO_NAME_YET,
        photo: contents?.photo || null,
        isBanned: isModerationActive(contents?.ban),
      };
    }),
);

export const useAuthor = (message: Authored): Author => useAtomValue(authorState(message));
