import { useAtomValue } from 'jotai';
import { usersPublicSelect } from '@/account/usersPublicSelect';
import { authorState } from '@/chat/useAuthor';
import { useAdminKeySelector } from '@/core/admin/flags';
import { useLoadableValue } from '@/core/hooks';
import type { Comment } from '@/services/records';
import { isApiAuthorUid } from '@/services/talk/ids';
import { commentVisible } from './order';

/** Who wrote a comment, as others see it. */
export function useCommentAuthor(comment: Pick<Comment, 'uid' | 'as_brand' | 'added_data'>) {
  const { uid, as_brand, added_data } = comment;
  const author = useAtomValue(authorState(comment));
  const { contents, hasValue } = useLoadableValue(usersPublicSelect(uid), null);
  const isUnknown = isApiAuthorUid(uid);
  /** What the comment tells of somebody who has no record, or none yet. */
  const told = isUnknown || !hasValue ? added_data : undefined;
  return {
    ...author,
    name: as_brand ? author.name : contents?.name || told?.name || author.name,
    photo: contents?.photo || told?.photo || undefined,
    hasProfile: !as_brand && !isUnknown,
  };
}

/** Hidden comments, and those of banned people, are for administrators alone. Lists leave them out by themselves. */
export function useIsCommentShown(comment: Pick<Comment, 'uid' | 'as_brand' | 'visible'>): boolean {
  const isAdmin = useAdminKeySelector('isAdmin');
  const { isBanned } = useAtomValue(authorState(comment));
  return commentVisible(comment, isAdmin) && (isAdmin || !isBanned);
}
