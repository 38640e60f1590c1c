/*
 * Checks how records of the service are matched with documents that say the same words, before and
 * after a record names its author.
 */
import { minute } from '@/core/times';
import type { ServiceId, RemarkPath } from './ids';
import { createSameWords } from './sameWords';

const list = 'comments/e/comments';
/**
 * List and text are the same for all, so only author and time decide the pairs.
 */
const said = (uid: string, at: number) => ({ list, text: 'Fair fight.', uid, at });
const [first, second, third] = ['first', 'second', 'third'] as ServiceId[] as [ServiceId, ServiceId, ServiceId];

/** Mia says it after five minutes, Hiro after ten. */
function begin() {
  const words = createSameWords();
  const paths = ['mia', 'hiro'].map((uid, index) => {
    const path = `${list}/${uid}` as RemarkPath;
    words.addDocument(path, said(uid, (index + 1) * 5 * minute));
    return path;
  });
  return { words, paths, documentsOf: (...ids: ServiceId[]) => ids.map((id) => words.documentOf(id)) };
}

test('where the service names no authors, a record is whosever is left', () => {
  const { words, paths, documentsOf } = begin();
  // Newest goes first: the third record takes Hiro's document, the second Mia's, and none is left
  // for the first.
  for (const [index, id] of [first, second, third].entries())
    words.addRecord(id, said(`api:${id}`, (20 + index) * minute));
  expect(documentsOf(third, second, first)).toEqual([paths[1], paths[0], undefined]);
});

test('where it does, nobody takes the words of somebody without an account', () => {
  const { words, paths, documentsOf } = begin();
  words.addRecord(first, said('api:first', 20 * minute));
  expect(documentsOf(first)).toEqual([paths[1]]);
  // One without a time came at any.
  words.addRecord(second, said('hiro', Infinity));
  // Hiro's named record undoes the earlier guess: the pairs are made anew, and the first record
  // loses his document.
  expect(documentsOf(first, second)).toEqual([undefined, paths[1]]);
  expect(words.recordOf(paths[0]!)).toBeUndefined();
});
