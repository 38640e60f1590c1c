/*
 * Checks which members a family with a limit keeps, by whether the same object comes back.
 */
import { keyedFamily } from './keyedFamily';

test('those used last stay at hand, and those in use whatever else is made', () => {
  const inUse = new Set<string>();
  const family = keyedFamily(
    (name: string) => name,
    (name) => ({ name }),
    { most: 2, isInUse: ({ name }) => inUse.has(name) },
  );
  inUse.add('a');
  const [a, b, c] = ['a', 'b', 'c'].map(family);
  expect(family('b')).toBe(b);
  // Idle are now c, b and d, in order of use; two may stay, so c goes.
  family('d');
  expect(family.all().map(({ name }) => name)).toEqual(['a', 'b', 'd']);
  expect(family('a')).toBe(a);
  expect(family('c')).not.toBe(c);
  // Who asks for several begins to use them a moment later.
  for (const name of ['b', 'c', 'd']) inUse.add(name);
  const e = family('e');
  family('f');
  expect(family('e')).toBe(e);
});
