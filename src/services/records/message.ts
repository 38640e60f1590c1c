import type { DocumentId, ListId, RemarkId } from '../talk/ids';
import type { Visible } from '../talk/visibility';

/** The message that another one answers, as it was then. */
export type MessageReply = { id: string; name: string; message: string };

/** Where a copy in the general room comes from. */
export type MessageSource = {
  idCollection: ListId;
  title: string;
  messageId: RemarkId;
  /** When that room stops taking messages. */
  hideInputTime?: number;
};

/** A chat message, in its document and in every list. */
export type Message = {
  id: RemarkId;
  uid: string;
  created_at: number;
  updated_at?: number;
  message: string;
  /** Posted under the product's name. */
  as_brand?: true;
  reply?: MessageReply;
  /** Its copy in the general room. */
  generalMessageId?: DocumentId;
  source?: MessageSource;
  visible?: Visible;
  likeCount?: number;
  reportCount?: number;
  reportedBy?: Record<string, true>;
};
