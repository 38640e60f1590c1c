import { atom, useAtomValue } from 'jotai';
import { USER_DEFAULT_NAME } from '@/account/userRecord';
import { usersPublicSelect } from '@/account/usersPublicSelect';
import { settledOf } from '@/core/hooks/useLoadableValue';
import { keyedFamily } from '@/core/keyedFamily';
import { isModerationActive } from '@/core/utils';
import type { Message } from '@/services/records';
import { BRAND_DISPLAY_NAME } from '@/services/talk/comments';

export type Author = {
  /** False while the author's record is on its way. */
  isKnown: boolean;
  name: string;
  photo: string | null;
  isBanned: boolean;
};

type Authored = Pick<Message, 'uid' | 'as_brand'>;

const brand: Author = { isKnown: true, name: BRAND_DISPLAY_NAME, photo: null, isBanned: false };

/** Who wrote a message, as others see it. */
export const authorState = keyedFamily(
  ({ uid, as_brand }: Authored) => (as_brand ? 'brand' : `user ${uid}`),
  ({ uid, as_brand }) =>
    atom((get): Author => {
      if (as_brand) return brand;
      const { contents, hasValue } = get(settledOf(usersPublicSelect(uid))) ?? { contents: null, hasValue: false };
      return {
        isKnown: hasValue,
        name: contents?.name || USER_DEFAULT_NAME,
        photo: contents?.photo || null,
        isBanned: isModerationActive(contents?.ban),
      };
    }),
);

export const useAuthor = (message: Authored): Author => useAtomValue(authorState(message));
