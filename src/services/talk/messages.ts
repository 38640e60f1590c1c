import * as v from 'valibot';
import { oneLine } from '@/core/utils/oneLine';
import type { Message, MessageReply, MessageSource } from '../records';
import { neededNumber, optional, sent, sentText, text } from '../schemas';
import { authorUid, documentId, isDocumentId, isSegment, readTime, serviceId } from './ids';
import { isSaid } from './isSaid';
import { readVisible } from './visibility';

/** A chat message as the user-data service lists it. */
export const messageDto = v.object({
  id: serviceId,
  /** Of the message's document, where it has one. */
  firestore_id: optional(documentId),
  author: sent(v.object({ firebase_uid: sentText })),
  body: text,
  like_count: optional(neededNumber),
  status: text,
  created_at: text,
  updated_at: sentText,
  /** The sender's own fields, as they were sent. */
  payload: v.optional(v.unknown()),
});
export type MessageDto = v.InferOutput<typeof messageDto>;

/** Reports of so many people hide a message from everybody but administrators. */
export const CHAT_REPORT_LIMIT = 3;

type Fields = Record<string, unknown>;

const fieldsOf = (value: unknown): Fields =>
  value !== null && typeof value === 'object' && !Array.isArray(value) ? (value as Fields) : {};

const areTexts = (...values: unknown[]) => values.every((value) => typeof value === 'string');

function readReply(value: unknown): MessageReply | undefined {
  const { id, name, message } = fieldsOf(value);
  if (!areTexts(id, name, message)) return undefined;
  return { id, name: oneLine(String(name)), message } as MessageReply;
}

function readSource(value: unknown): MessageSource | undefined {
  const { idCollection, title, messageId, hideInputTime } = fieldsOf(value);
  if (!isSegment(idCollection) || !isDocumentId(messageId) || typeof title !== 'string') return undefined;
  return {
    idCollection,
    title: oneLine(title),
    messageId,
    ...(typeof hideInputTime === 'number' && { hideInputTime }),
  };
}

/** What the sender put beside the text, the same in both stores. */
function readExtras(fields: Fields): Partial<Message> {
  const reply = readReply(fields.reply);
  const source = readSource(fields.source);
  const { generalMessageId } = fields;
  return {
    ...(fields.as_brand === true && { as_brand: true }),
    ...(reply && { reply }),
    ...(source && { source }),
    ...(isDocumentId(generalMessageId) && { generalMessageId }),
  };
}

export function messageFromDto(dto: MessageDto): Message {
  const payload = fieldsOf(dto.payload);
  const updated_at = readTime(dto.updated_at);
  return {
    id: dto.firestore_id || dto.id,
    uid: authorUid(dto.author, dto.id),
    created_at: typeof payload.created_at === 'number' ? payload.created_at : (readTime(dto.created_at) ?? 0),
    ...(updated_at !== undefined && { updated_at }),
    message: dto.body,
    ...(dto.like_count !== undefined && { likeCount: dto.like_count }),
    visible: readVisible(dto.status),
    ...readExtras(payload),
  };
}

/** Nothing for a document that is no message, or whose id none can have. */
export function messageFromDocument(id: string, fields: Fields): Message | undefined {
  if (!isDocumentId(id)) return undefined;
  const { uid, created_at, updated_at, message, visible, reportCount, reportedBy } = fields;
  const read = {
    id,
    uid,
    created_at,
    ...(updated_at !== undefined && { updated_at }),
    message: typeof message === 'string' ? message : '',
    ...(typeof visible === 'string' && visible && { visible: readVisible(visible) }),
    ...(typeof reportCount === 'number' && { reportCount }),
    ...(reportedBy !== undefined && { reportedBy: fieldsOf(reportedBy) }),
    ...readExtras(fields),
  };
  return isMessage(read) ? read : undefined;
}

export const isMessage = (value: unknown): value is Message => isSaid(value);

type Visibility = Pick<Message, 'visible' | 'reportCount'>;

export const isVisibleMessage = ({ visible }: Visibility): boolean => !visible || visible === 'visible';
export const isInvisibleMessage = ({ visible }: Visibility): boolean => visible === 'invisible';

/** Administrators see all that wasn't deleted, so that they can judge it. */
export const messageVisible = (message: Visibility, isAdmin: boolean): boolean =>
  message.visible !== 'deleted' &&
  (isAdmin || ((message.reportCount ?? 0) < CHAT_REPORT_LIMIT && isVisibleMessage(message)));

export const hasReaction = (map: Record<string, unknown> | null | undefined, userId: string): boolean =>
  map != null && Object.hasOwn(map, userId) && map[userId] === true;

/** Newest first, in the same order for everybody, and for the copies in the general room. */
export function byNewest(a: Message, b: Message): number {
  if (a.created_at !== b.created_at) return b.created_at - a.created_at;
  const [first = '', second = ''] = [a, b].map(({ source, id }) => source?.messageId ?? id);
  return first === second ? 0 : first < second ? 1 : -1;
}
