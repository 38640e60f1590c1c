import type { Message } from '@/services/records';
import type { TextId } from '@/services/talk/ids';
import { type FeedMessage, mergeFeed } from './roomMessages';

const message = (id: string, created_at: number, fields: Partial<Message> = {}): Message => ({
  id: id as TextId,
  uid: 'mia',
  message: id,
  created_at,
  ...fields,
});
const fromEvent = (id: string, created_at: number): FeedMessage => ({
  ...message(id, created_at),
  docCollection: 'chat',
  docIdCollection: 'event',
});
const copyOf = (messageId: string, created_at: number) =>
  message(`copy of ${messageId}`, created_at, {
    source: { idCollection: 'event', title: 'A vs. B', messageId: messageId as TextId },
  });

test.each<[string, Message[], FeedMessage[], boolean, string[]]>([
  ['alone stays as it is', [message('b', 2), message('a', 1)], [], true, ['a', 'b']],
  ['gives a copy up for its original', [copyOf('x', 3), message('a', 1)], [fromEvent('x', 3)], true, ['a', 'x']],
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
