/*
 * Runs the choice of a short list's comments on bare texts, where a text that starts with "own"
 * has to show in any case.
 */
import type { Comment } from '@/services/records';
import { chooseComments } from './useFirstComments';

const choose = (texts: string[], count = 3) => {
  const comments = texts.map((comment) => ({ comment }) as Comment);
  const { first, isMore } = chooseComments(comments, count, ({ comment }) => comment.startsWith('own'));
  return [first.map(({ comment }) => comment).join(), isMore];
};

// With a count of 3, "own e" at index 4 comes on top: four of five show, so more remain.
test.each<[string, string[], string, boolean]>([
  ['shows all of a few', ['a', 'b', 'c'], 'a,b,c', false],
  ['tells of more', ['a', 'b', 'c', 'd'], 'a,b,c', true],
  ['adds what its reader has just written', ['a', 'b', 'c', 'd', 'own e'], 'a,b,c,own e', true],
  ['gives that a place of its own only where it lacks one', ['own a', 'b', 'c', 'd'], 'own a,b,c', true],
])('a short list %s', (_name, texts, first, isMore) => {
  expect(choose(texts)).toEqual([first, isMore]);
});
