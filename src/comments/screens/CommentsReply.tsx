import { CommentItem } from '../thread/CommentItem';
import type { CommentItemProps, CommentList } from '../thread/commentProps';
import { CommentsBody } from './CommentsBody';

const INSET = 40;

export type CommentsReplyProps = Omit<CommentList, 'localDeep'> & {
  /** The answered comment, which stands first. */
  commentProps: CommentItemProps;
  parents: string[];
  source: string;
};

/** A comment and all replies to it. */
export const CommentsReply = ({ commentProps, ...list }: CommentsReplyProps) => (
  <CommentsBody {...list} name="CommentReply-FlatList" inset={INSET} header={<CommentItem {...commentProps} />} />
);
