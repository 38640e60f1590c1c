import { minute } from '@/core/times';
import type { ServiceId, TextPath } from './ids';
import { createSameWords } from './sameWords';

const list = 'comments/e/comments';
const said = (uid: string, at: number) => ({ list, text: 'Fair fight.', uid, at });

test('a record that names no author is whosever is left, and one without a time came at any', () => {
  const words = createSameWords();
  const [mias, hiros] = ['mia', 'hiro'].map((uid, index) => {
    const path = `${list}/${uid}` as TextPath;
    words.addDocument(path, said(uid, (index + 1) * 5 * minute));
    return path;
  });
  const [nameless, timeless, another] = ['nameless', 'timeless', 'another'] as ServiceId[];
  words.addRecord(nameless!, said('api:nameless', 20 * minute));
  words.addRecord(timeless!, said('hiro', Infinity));
  words.addRecord(another!, said('api:another', 21 * minute));
  expect([words.recordOf(hiros!), words.documentOf(timeless!)]).toEqual([timeless, hiros]);
  expect(words.documentOf(another!)).toBe(mias);
  expect(words.documentOf(nameless!)).toBeUndefined();
});
