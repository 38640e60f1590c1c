import type { Comment, CommentCollection, CommentsTarget } from '@/services/records';

/** The list that shows a comment. */
export type CommentList = Omit<CommentsTarget, 'parents'> & {
  /** Where the replies to its comments are. */
  collectionReply: CommentCollection;
  /** Of the event or post, or the name of who is answered. */
  fightTitle: string;
  /** How deep the list lies below the event or post… */
  deep: number;
  /** …and how deep on its screen. */
  localDeep: number;
};

export type CommentItemProps = Comment & CommentList;
