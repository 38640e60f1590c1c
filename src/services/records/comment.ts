import type { ListId, RemarkId } from '../talk/ids';
import type { Visible } from '../talk/visibility';

/** The stores of comments on events and posts, and of the replies to them. */
export type CommentCollection = 'comments' | 'commentsReply' | 'newsComments' | 'newsCommentsReply';

/** The address of one list of comments. */
export type CommentsTarget = {
  collection: CommentCollection;
  /** The event, the post or the answered comment. */
  idCollection: ListId;
  /** What lies above it, nearest first. */
  parents: ListId[];
};

export type Comment = {
  id: RemarkId;
  /** The list that it is in, and what lies above that. */
  parents: ListId[];
  uid: string;
  created_at: number;
  updated_at?: number;
  comment: string;
  added_data: { email: null; name: string | null; title: string | null; photo?: string | null };
  /** Absent where nobody has told. */
  likes?: number;
  source: string;
  as_brand?: true;
  visible?: Visible;
};
