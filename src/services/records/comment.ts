/** The stores of comments on events and posts, and of the replies to them. */
export type CommentCollection = 'comments' | 'commentsReply' | 'newsComments' | 'newsCommentsReply';

/** The address of one list of comments. */
export type CommentsTarget = {
  collection: CommentCollection;
  /** The event, the post or the answered comment. */
  idCollection: string;
  /** What lies above it, nearest first. */
  parents: string[];
};

export type Comment = {
  /** The same for as long as it lives: that of its document, or the service's where it has none. */
  id: string;
  parents: string[];
  uid: string;
  created_at: number;
  updated_at?: number;
  comment: string;
  added_data: { email: null; name: string | null; title: string | null; photo?: string | null };
  likes: number;
  source: string;
  as_brand?: true;
  visible?: 'visible' | 'invisible';
};
