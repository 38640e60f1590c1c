/** The stores of comments on events and posts, and of the replies to them. */
export type CommentCollection = 'comments' | 'commentsReply' | 'newsComments' | 'newsCommentsReply';

/** The address of one list of comments. */
export type CommentsTarget = {
  collection: CommentCollection;
  /** The event, the post or the answered comment. */
  idCollection: string;
  /** What lies above it, nearest first. */
  parents: string[];
  /** Under which id the documents of the list lie, where the service knows what they answer by one of its own. */
  documentCollection?: string;
};

export type Comment = {
  id: string;
  /** Its document, where the service knows it by an id of its own. */
  documentId?: string;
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
