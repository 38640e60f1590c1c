/*
 * Checks which messages a preview picks while authors are banned or unknown, and how a quote is
 * shortened to one line.
 */
import type { Message } from '@/services/records';
import type { Author } from '../useAuthor';
import { choosePreview } from './choosePreview';
import { replyPreview } from './replyPreview';

/**
 * Newest first, the order that choosePreview walks in. authorsOf finds a message's letter by its
 * place here, so only these very objects will do.
 */
const pool = ['new', 'b', 'c', 'old'].map((id) => ({ id }) as Message);
/** One letter an author: known, banned or still on the way. */
const authorsOf = (states: string) => (message: Message) => {
  const state = states[pool.indexOf(message)];
  return { isKnown: state !== '?', isBanned: state === 'b' } as Author;
};

test.each([
  ['the newest, oldest first', 'kkkk', ['c', 'b', 'new'], true],
  ['nobody who is banned', 'bkbk', ['old', 'b'], true],
  ['nothing before its author is known', 'k?kk', ['new'], false],
  ['no matter who wrote what isn’t shown', 'kkk?', ['c', 'b', 'new'], true],
])('a preview shows %s', (_name, states, expected, isComplete) => {
  const preview = choosePreview(pool, authorsOf(states), 3);
  expect([preview.chosen.map(({ id }) => id), preview.isComplete]).toEqual([expected, isComplete]);
});

test('a reply quotes the start of a message in one line', () => {
  expect(replyPreview('  two\n\n lines\t')).toBe('two lines');
  // The emoji takes two UTF-16 units, the 160th and 161st, so a cut at 160 would split it; it is
  // left out whole.
  expect(replyPreview(`${'x'.repeat(159)}🥊!`)).toBe('x'.repeat(159));
  expect(replyPreview(' \n ')).toBe('');
});
