import type { CommentNotificationTarget } from '../feature';
import { CommentNotice } from '../notified/CommentNotice';
import { CommentItem } from '../thread/CommentItem';
import type { CommentItemProps, CommentList } from '../thread/commentProps';
import { useIsCommentShown } from '../thread/useCommentAuthor';
import { useCurrentComment } from '../thread/useCurrentComment';
import { CommentsBody } from './CommentsBody';

const INSET = 40;

export type CommentsReplyProps = Omit<CommentList, 'localDeep'> &
  Pick<CommentNotificationTarget, 'content'> & {
    /** The answered comment, which stands first. */
    commentProps: CommentItemProps;
    parents: CommentItemProps['parents'];
    source: string;
  };

/** A comment and all replies to it. */
export function CommentsReply({ commentProps, content, ...list }: CommentsReplyProps) {
  const comment = useCurrentComment(commentProps);
  // One that was hidden, or whose author was banned, is as good as gone.
  if (!useIsCommentShown(comment)) return <CommentNotice status="missing" content={content} />;
  return <CommentsBody {...list} name="CommentReply-FlatList" inset={INSET} header={<CommentItem {...comment} />} />;
}
