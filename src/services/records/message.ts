import type { DocumentId, ListId, TextId } from '../talk/ids';
import type { Visible } from '../talk/visibility';

/** The message that another one answers, as it was then. */
export type MessageReply = { id: string; name: string; message: string };

/** Where a copy in the general room comes from. */
export type MessageSource = {
  idCollection: ListId;
  title: string;
  messageId: TextId;
  /** When that room stops taking messages. */
  hideInputTime?: number;
};

/** A chat message, in its document and in every list. */
export type Message = {
  id: TextId;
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
