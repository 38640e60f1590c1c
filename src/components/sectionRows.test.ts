/*
 * Checks how sections are cut into rows, which row objects outlive a reload, and which keys
 * `uniqueKeys` gives to repeated items. The reload test goes by identity, as `includes` does for
 * objects, and so needs one function from `createSectionRows` throughout: that function remembers
 * the rows of its last call.
 */
import { uniqueKeys } from './List';
import { createSectionRows, type ListSection, type SectionRow } from './sectionRows';

type Item = { id: number; version: number };
type Section = ListSection<Item>;

const item = (id: number, version = 1): Item => ({ id, version });
const options = {
  keyExtractor: ({ id }: Item) => String(id),
  numColumns: 1,
  // `version` plays the part of all that is visible in an item, so a new one under the same id
  // calls for a new row.
  isSameItem: (a: Item, b: Item) => a.id === b.id && a.version === b.version,
};
const ids = (rows: SectionRow<Item, Section>[]) =>
  rows.map((row) => (row.kind === 'header' ? row.section.title : row.items.map(({ id }) => id).join()));

test('cuts each section into lines of its own and counts across them', () => {
  const sections: Section[] = [
    { id: 'a', title: 'A', data: [1, 2, 3, 4, 5].map((id) => item(id)) },
    { id: 'b', title: '', data: [item(6)] },
  ];
  const rows = createSectionRows<Item, Section>()(sections, { ...options, numColumns: 3 });
  expect(ids(rows)).toEqual(['A', '1,2,3', '4,5', '6']);
  // The second line of A starts at index 3. Index begins again at 0 in B, while position goes on
  // to 5 after A's five items. B's empty title makes no header row.
  expect(rows.slice(1)).toMatchObject([
    { index: 0, position: 0 },
    { index: 3, position: 3 },
    { index: 0, position: 5 },
  ]);
});

test('a refresh keeps every row that looks the same', () => {
  const load = (...data: Item[]): Section[] => [{ id: 'a', title: 'A', data }];
  const toRows = createSectionRows<Item, Section>();
  const before = toRows(load(item(1), item(2), item(3)), options);
  const after = toRows(load(item(1), item(2, 2), item(3), item(4)), options);
  // The header and the rows of 1 and 3 are reused; 2 has a new version, and 4 had no row before.
  expect(after.map((row) => before.includes(row))).toEqual([true, true, false, true, false]);

  // An item that moved has another number, and its press another place.
  const moved = toRows(load(item(2, 2), item(1), item(3)), options);
  // Items 2 and 1 trade indexes 0 and 1, so both get new rows, while 3 stays at index 2.
  expect(moved.map((row) => after.includes(row))).toEqual([true, false, false, true]);
});

test('an item that a server repeats gets a key of its own', () => {
  expect(uniqueKeys(['a', 'b', 'a', 'a'], (key) => key)).toEqual(['a', 'b', 'a#1', 'a#2']);
});
