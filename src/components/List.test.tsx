/*
 * Draws both kinds of list with one-letter items and changes their data, to see what becomes of
 * the rows' state. Without recycling, state follows the item's key; with it, mounted cells are
 * reused for other items.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { useEffect, useState } from 'react';
import { Text } from 'react-native';
import { List } from './List';
import { useRowState } from './rowState';
import { SectionList } from './SectionList';

type Item = { id: string };

function Row({ id }: Item) {
  const [isOpen, setOpen] = useRowState('open', false);
  return <Text onPress={() => setOpen(true)}>{isOpen ? `${id} open` : id}</Text>;
}
const keyOf = ({ id }: Item) => id;
const renderItem = ({ item }: { item: Item }) => <Row {...item} />;
const show = (ids: string) => (
  <List data={ids.split('').map((id) => ({ id }))} keyExtractor={keyOf} renderItem={renderItem} />
);

test('what is open in a row stays with its item, also while that has no row', () => {
  const { rerender } = render(show('abc'));
  // Asks for each id in a fixed order, so the result tells which rows exist and their state, not
  // where they stand.
  const texts = () =>
    ['a', 'b', 'c', 'd', 'e'].flatMap((id) =>
      screen.queryAllByText(new RegExp(`^${id}`)).map((row) => row.textContent),
    );
  fireEvent.click(screen.getByText('b'));
  expect(texts()).toEqual(['a', 'b open', 'c']);
  rerender(show('dabc'));
  expect(texts()).toEqual(['a', 'b open', 'c', 'd']);
  // Item b leaves the data here, so its open state has to outlast its row to be found again in the
  // next step.
  rerender(show('dace'));
  expect(texts()).toEqual(['a', 'c', 'd', 'e']);
  rerender(show('adcb'));
  expect(texts()).toEqual(['a', 'b open', 'c', 'd']);
});

test('one more item in a grid builds one cell, and draws the others anew in their new places', () => {
  const built: string[] = [];
  function Cell({ id }: Item) {
    // Keeps the id the cell was mounted with. A reused cell gets another id but the same first, so
    // the effect adds one entry per mount.
    const [first] = useState(id);
    useEffect(() => void built.push(first), [first]);
    return <Text>{id}</Text>;
  }
  const renderCell = ({ item }: { item: Item }) => <Cell {...item} />;
  const draw = (ids: string) => {
    const sections = [{ id: 'all', data: ids.split('').map((id) => ({ id })) }];
    return <SectionList recycle sections={sections} numColumns={2} keyExtractor={keyOf} renderItem={renderCell} />;
  };
  const { container, rerender } = render(draw('abcde'));
  // splice(0) also empties the array, so the later count covers only cells mounted by the second
  // draw.
  expect(built.splice(0)).toHaveLength(5);
  rerender(draw('xabcde'));
  expect(built).toHaveLength(1);
  expect([...(container.textContent ?? '')].sort().join('')).toBe('abcdex');
});
