/*
 * Checks that records of the service and stored documents end in the same shape of message or
 * comment, and what is then decided from such data: who sees a message, which list a comment is
 * in, what a like is aimed at. Most cases are table rows, and one service record is the base that
 * they override field by field. The last test goes through listeners that outlive a single call,
 * so it has to unsubscribe them itself.
 */
import { read } from '../schemas';
import {
  commentDto,
  commentFromDocument,
  commentFromDto,
  commentsApiKey,
  commentsApiTarget,
  type CommentDto,
} from './comments';
import type { DocumentId, ListId, ServiceId } from './ids';
import { likeApiTarget } from './likeTargets';
import { isMessage, messageFromDocument, messageFromDto, messageVisible, type MessageDto } from './messages';
import { notifyChatPosted, subscribeChatPosted } from './postedSignals';

/**
 * The capital A matters: the key of a reply's list is expected to hold this id letter for letter.
 */
const UUID = 'A1b2c3d4-0000-4000-8000-0123456789ab';

/**
 * It bears both ids, so a case can take the document's away and see the service's own step in.
 */
const dto: MessageDto = {
  id: 'rest-1' as ServiceId,
  firestore_id: 'doc-1' as DocumentId,
  author: { firebase_uid: 'nora' },
  body: 'What a round!',
  like_count: 2,
  status: 'visible',
  created_at: '2026-11-07T21:00:00Z',
};
const at = Date.parse(dto.created_at);

// Each row holds the end of the test's name, the fields laid over the base record, and the part of
// the message that must result. A numeric payload time of 5 wins over the record's own; the text
// '5' doesn't, and 'soon' can't be parsed, which leaves 0. Ids with a slash are dropped, since a
// slash would lead to another document path.
test.each<[string, Partial<MessageDto>, object]>([
  ['is known by its document', {}, { id: 'doc-1', uid: 'nora', created_at: at, visible: 'visible' }],
  ['or by the service', { firestore_id: undefined, author: null }, { id: 'rest-1', uid: 'api:rest-1' }],
  ['keeps the time of sending', { payload: { created_at: 5 } }, { created_at: 5 }],
  ['takes no time from a text', { payload: { created_at: '5' } }, { created_at: at }],
  ['has no time at all', { payload: [], created_at: 'soon' }, { created_at: 0 }],
  ['is hidden', { status: 'deleted' }, { visible: 'deleted' }],
  ['answers nobody without a name', { payload: { reply: { id: 'a', message: 'b' } } }, { reply: undefined }],
  [
    'leads to no other place',
    { payload: { generalMessageId: 'a/b', source: { idCollection: '../users', title: 't', messageId: 'm' } } },
    { generalMessageId: undefined, source: undefined },
  ],
  [
    'names others in one line',
    { payload: { source: { idCollection: 'r', title: '\u202Ea\n\nb', messageId: 'm' } } },
    { source: { title: 'a b' } },
  ],
  [
    'comes from a room whose end is unknown',
    { payload: { source: { idCollection: 'r', title: 't', messageId: 'm', hideInputTime: '1' }, as_brand: 'true' } },
    { source: { idCollection: 'r', title: 't', messageId: 'm' }, as_brand: undefined },
  ],
])('a message %s', (_name, fields, expected) => {
  // The spread is shallow: a payload comes in whole, and an explicit undefined removes the base's
  // value.
  const message = messageFromDto({ ...dto, ...fields });
  expect(isMessage(message)).toBe(true);
  // toMatchObject fails on a key that is absent, even where undefined is expected, so the optional
  // ones are filled in first and the message's own values laid over them.
  expect({
    reply: undefined,
    as_brand: undefined,
    source: undefined,
    generalMessageId: undefined,
    ...message,
  }).toMatchObject(expected);
});

test.each([
  ['visible', 'visible'],
  ['hidden', 'invisible'],
  ['deleted', 'deleted'],
  ['invisible', 'invisible'],
])('a document marked "%s" is %s', (visible, expected) => {
  const fields = { uid: 'mia', created_at: 1, visible };
  const list = { collection: 'comments', idCollection: 'e', source: 'fight' } as const;
  expect(messageFromDocument('m', fields)?.visible).toBe(expected);
  expect(commentFromDocument('c', fields, list)?.visible).toBe(expected);
});

// NaN and Infinity are numbers by type, so a check of the type alone would let them in. A service
// record without a readable time gets 0 instead.
test.each([NaN, Infinity, '1'])('a document written at %p is nothing that was said', (created_at) => {
  const list = { collection: 'comments', idCollection: 'e', source: 'fight' } as const;
  expect(messageFromDocument('m', { uid: 'mia', created_at })).toBeUndefined();
  expect(commentFromDocument('c', { uid: 'mia', created_at }, list)).toBeUndefined();
});

test('who sees a reported or hidden message', () => {
  // The first answer is for a false second argument, the other for true.
  const see = (message: object) => [messageVisible(message, false), messageVisible(message, true)];
  expect(see({ reportCount: 2 })).toEqual([true, true]);
  // The third report hides a message even though it is marked visible; two don't.
  expect(see({ reportCount: 3, visible: 'visible' })).toEqual([false, true]);
  expect(see({ visible: 'invisible' })).toEqual([false, true]);
  expect(see({ visible: 'deleted' })).toEqual([false, false]);
});

// The last of the parents names the event or post: ['x', 'p'] leads to p. Without parents a reply
// has no target, hence null.
test.each<[string, Parameters<typeof commentsApiTarget>[0], string | null]>([
  ['an event', { collection: 'comments', idCollection: 'e', parents: [] }, 'event/e/'],
  ['a post', { collection: 'newsComments', idCollection: 'p', parents: [] }, 'post/p/'],
  ['a reply', { collection: 'newsCommentsReply', idCollection: UUID, parents: ['x', 'p'] }, `post/p/${UUID}`],
  ['a document’s replies', { collection: 'commentsReply', idCollection: 'doc', parents: ['e'] }, 'event/e/doc'],
  ['a reply to nothing', { collection: 'commentsReply', idCollection: UUID, parents: [] }, null],
])('the service’s list for %s', (_name, target, key) => {
  const found = commentsApiTarget(target);
  expect(found && commentsApiKey(found)).toBe(key);
});

test('a comment of which little is told belongs to its list, and leaves what is known of its likes', () => {
  const told = read(commentDto, { id: UUID, body: 'What a round!', as_brand: 1, created_at: dto.created_at });
  const comment = commentFromDto(told!, { idCollection: 'e' as ListId, source: 'fight' });
  expect(comment).toMatchObject({ parents: ['e'], as_brand: true, created_at: at });
  // A count of 0 here would overwrite a known one once the comment is spread over it.
  expect(comment).not.toHaveProperty('likes');
});

test('a comment of the service carries no address of its author', () => {
  const comment = commentFromDto(
    { ...dto, id: UUID, updated_at: '', author: null, as_brand: true, status: 'hidden' } as unknown as CommentDto,
    { idCollection: 'e', source: 'fight' },
  );
  // toEqual compares the whole comment, so an address filled in anywhere would fail.
  expect(comment).toEqual({
    id: 'doc-1',
    parents: ['e'],
    uid: `api:${UUID}`,
    created_at: at,
    comment: dto.body,
    likes: 2,
    source: 'fight',
    visible: 'invisible',
    as_brand: true,
    added_data: { title: null, name: null, email: null, photo: null },
  });
});

test.each([
  ['comments', 'documentdocumentdocu', 'comment'],
  ['chat', 'doc-1', 'chat_message'],
  ['chat', '', undefined],
  ['news', 'p', 'post'],
  ['elsewhere', UUID, undefined],
])('likes in %s of %s', (collection, idLike, type) => {
  expect(likeApiTarget({ collection, id: 'e', idLike })?.target.target_type).toBe(type);
});

test('a listener who throws keeps nobody else from hearing of a message', () => {
  const heard: string[] = [];
  // The one that throws subscribes first; were the round to end with it, the second would hear
  // nothing.
  const stops = [
    subscribeChatPosted(() => {
      throw new Error('deaf');
    }),
    subscribeChatPosted((room) => heard.push(room)),
  ];
  notifyChatPosted('general');
  for (const stop of stops) stop();
  notifyChatPosted('general');
  // A single entry proves both: the throw didn't stop the first round, and nobody heard the
  // second.
  expect(heard).toEqual(['general']);
});
