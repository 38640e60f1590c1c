import { atom } from 'jotai';
import { useMemo } from 'react';
import { USER_DEFAULT_NAME } from '@/account/userRecord';
import { useLoadableValue } from '@/core/hooks';
import { keyedFamily } from '@/core/keyedFamily';
import type { UserPublic } from '@/core/shared/userState';
import { isModerationActive } from '@/core/utils';
import { getDoc } from '@/platform/documents';
import { getUserPublicDoc } from '@/services/paths';
import type { Message } from '@/services/records';
import { BRAND_DISPLAY_NAME } from '@/services/talk/comments';

const usersPublicSelect = keyedFamily(
  (uid: string) => uid,
  (uid) => atom(async () => ((await getDoc(getUserPublicDoc({ docId: uid }))).data() ?? {}) as UserPublic),
);

export type Author = {
  /** False while the author's record is on its way. */
  isKnown: boolean;
  name: string;
  photo: string | null;
  isBanned: boolean;
};

const brand: Author = { isKnown: true, name: BRAND_DISPLAY_NAME, photo: null, isBanned: false };

/** Who wrote a message, as others see it. */
export function useAuthor({ uid, as_brand }: Pick<Message, 'uid' | 'as_brand'>): Author {
  const { contents, hasValue } = useLoadableValue(usersPublicSelect(uid), null);
  return useMemo(() => {
    if (as_brand) return brand;
    return {
      isKnown: hasValue,
      name: contents?.name || USER_DEFAULT_NAME,
      photo: contents?.photo || null,
      isBanned: isModerationActive(contents?.ban),
    };
  }, [as_brand, contents, hasValue]);
}
