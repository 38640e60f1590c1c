import { useAtomValue } from 'jotai';
import { USER_DEFAULT_NAME } from '@/account/userRecord';
import { usersPublicSelect } from '@/account/usersPublicSelect';
import { authorState } from '@/chat/useAuthor';
import { useAdminKeySelector } from '@/core/admin/flags';
import { useLoadableValue } from '@/core/hooks';
import { isModerationActive } from '@/core/utils';
import type { Comment } from '@/services/records';
import { BRAND_DISPLAY_NAME } from '@/services/talk/comments';
import { isApiAuthorUid } from '@/services/talk/ids';
import { isVisibleComment } from './order';

/** Who wrote a comment, as others see it. */
export function useCommentAuthor({ uid, as_brand, added_data }: Pick<Comment, 'uid' | 'as_brand' | 'added_data'>) {
  const { contents, hasValue } = useLoadableValue(usersPublicSelect(uid), null);
  const isUnknown = isApiAuthorUid(uid);
  /** What the service tells of somebody who has no record. */
  const told = isUnknown ? added_data : undefined;
  const ownName = contents?.name || told?.name || USER_DEFAULT_NAME;
  return {
    isKnown: Boolean(as_brand) || hasValue,
    name: as_brand ? BRAND_DISPLAY_NAME : ownName,
    photo: contents?.photo || told?.photo || undefined,
    isBanned: !as_brand && isModerationActive(contents?.ban),
    hasProfile: !as_brand && !isUnknown,
  };
}

/** Hidden comments, and those of banned people, are for administrators alone. */
export function useIsCommentShown(comment: Pick<Comment, 'uid' | 'as_brand' | 'visible'>): boolean {
  const isAdmin = useAdminKeySelector('isAdmin');
  const { isBanned } = useAtomValue(authorState(comment));
  return isAdmin || (isVisibleComment(comment) && !isBanned);
}
