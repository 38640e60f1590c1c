/*
 * Checks how a room's own messages merge with those from an event, and in which row one of them is
 * found again. The builders give everything the same author and matching keys, so a copy counts as
 * genuine unless a case overrides a field.
 */
import type { Message } from '@/services/records';
import type { DocumentId, RemarkId } from '@/services/talk/ids';
import { type FeedMessage, findRow, mergeFeed } from './roomMessages';

const message = (id: string, created_at: number, fields: Partial<Message> = {}): Message => ({
  id: id as RemarkId,
  uid: 'mia',
  message: id,
  created_at,
  ...fields,
});
const fromEvent = (id: string, created_at: number, fields?: Partial<Message>): FeedMessage => ({
  ...message(id, created_at, fields),
  docCollection: 'chat',
  docIdCollection: 'event',
});
/**
 * The source gives the key 'event:x' for 'x', the same that messageKey makes of fromEvent('x').
 */
const copyOf = (messageId: string, created_at: number) =>
  message(`copy of ${messageId}`, created_at, {
    source: { idCollection: 'event', title: 'A vs. B', messageId: messageId as RemarkId },
  });

// Columns: own messages newest first, those of the event, whether older ones are still to load,
// and the ids expected oldest first. In the case with gaps the oldest own message is at 3, so the
// original at 2 is held back and its copy has to stay.
test.each<[string, Message[], FeedMessage[], boolean, string[]]>([
  ['alone stays as it is', [message('b', 2), message('a', 1)], [], true, ['a', 'b']],
  ['gives a copy up for its original', [copyOf('x', 3), message('a', 1)], [fromEvent('x', 3)], true, ['a', 'x']],
  [
    'keeps what only calls itself a copy',
    [copyOf('x', 3), copyOf('y', 2)],
    [fromEvent('x', 3, { uid: 'hiro' }), fromEvent('y', 2, { generalMessageId: 'another' as DocumentId })],
    true,
    ['y', 'copy of y', 'x', 'copy of x'],
  ],
  ['keeps the copy of what is not there', [copyOf('y', 3)], [fromEvent('x', 4)], true, ['copy of y', 'x']],
  [
    'shows nothing where it has gaps itself',
    [copyOf('x', 5), message('a', 3)],
    [fromEvent('x', 2)],
    true,
    ['a', 'copy of x'],
  ],
  ['shows all when it is complete', [message('a', 3)], [fromEvent('x', 2)], false, ['x', 'a']],
  [
    'orders those of one moment by their ids',
    [message('b', 1)],
    [fromEvent('a', 1), fromEvent('c', 1)],
    false,
    ['a', 'b', 'c'],
  ],
])('a room among others %s', (_name, chat, feed, hasMore, expected) => {
  expect(mergeFeed(chat, feed, hasMore).map(({ id }) => id)).toEqual(expected);
});

test('a message shows in its own row, a copy in that of its original, and nothing in a row that only names it', () => {
  const chat = [copyOf('x', 4), message('a', 3)];
  const named = { generalMessageId: 'a' as DocumentId };
  const feed = [fromEvent('x', 4), fromEvent('a', 2), fromEvent('y', 5, named), fromEvent('z', 1, { uid: 'hiro' })];
  const rows = mergeFeed(chat, feed, false);
  const find = (id: string) => findRow(rows, chat, id);
  // 'a' is found as the room's own message, although the event has an 'a' too and 'y' names it.
  // The copy of 'x' leads to its original. 'z' and the empty id aren't among the room's messages,
  // so they lead nowhere.
  expect([find('a'), find('copy of x'), find('z'), find('')]).toEqual([chat[1], feed[0], undefined, undefined]);
});
