import { atom, useAtom } from 'jotai';
import { useActivePolling } from '@/core/hooks/useActivePolling';
import { useIsSeen } from '@/core/hooks/useIsSeen';
import { keyedFamily } from '@/core/keyedFamily';
import { second } from '@/core/times';
import { getCommentPath } from '@/services/paths';
import { commentKey } from '@/services/talk/comments';
import { isDocumentId } from '@/services/talk/ids';
import type { Visible } from '@/services/talk/visibility';
import type { CommentItemProps } from './commentProps';
import { findVisible } from './findVisible';

const PAUSE = 15 * second;

/** What became of a comment since it was shown. */
export const changedVisible = keyedFamily(commentKey, () => atom<Visible | undefined>(undefined));

/** A comment that stands outside its list, as it is by now: somebody may hide or delete it while it is read. */
export function useCurrentComment(comment: CommentItemProps): CommentItemProps {
  const [changed, setChanged] = useAtom(changedVisible(comment));
  const { id, collection, idCollection, visible } = comment;
  const path = isDocumentId(id) ? getCommentPath({ collection, idCollection, id }) : undefined;
  useActivePolling(async () => setChanged(await findVisible(id, path)), PAUSE, useIsSeen());
  return { ...comment, visible: changed ?? visible };
}
