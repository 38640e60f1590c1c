import type { Comment } from '@/services/records';
import { chooseComments } from './useFirstComments';

/** Of "a", "banned b" and "own c" the first word tells what matters. */
const choose = (texts: string[], count = 3) => {
  const startsWith = (word: string) => (comment: Comment) => comment.comment.startsWith(word);
  const comments = texts.map((comment) => ({ comment }) as Comment);
  const { first, isMore } = chooseComments(comments, count, startsWith('banned'), startsWith('own'));
  return [first.map(({ comment }) => comment).join(), isMore];
};

test.each<[string, string[], string, boolean]>([
  ['shows all of a few', ['a', 'b', 'c'], 'a,b,c', false],
  ['tells of more', ['a', 'b', 'c', 'd'], 'a,b,c', true],
  ['gives the places of banned people to others', ['banned', 'a', 'banned', 'b', 'c'], 'a,b,c', false],
  ['offers no more when only banned people follow', ['a', 'b', 'c', 'banned', 'banned'], 'a,b,c', false],
  ['adds what its reader has just written', ['a', 'b', 'c', 'd', 'own e'], 'a,b,c,own e', true],
  ['gives that a place of its own only where it lacks one', ['own a', 'b', 'c', 'd'], 'own a,b,c', true],
])('a short list %s', (_name, texts, first, isMore) => {
  expect(choose(texts)).toEqual([first, isMore]);
});
