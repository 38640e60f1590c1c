import { fireEvent, render, screen } from '@testing-library/react';
import { useState } from 'react';
import { Text } from 'react-native';
import { List } from './List';

type Item = { id: string };

function Row({ id }: Item) {
  const [isOpen, setOpen] = useState(false);
  return <Text onPress={() => setOpen(true)}>{isOpen ? `${id} open` : id}</Text>;
}
const keyOf = ({ id }: Item) => id;
const renderItem = ({ item }: { item: Item }) => <Row {...item} />;
const show = (ids: string) => (
  <List data={ids.split('').map((id) => ({ id }))} keyExtractor={keyOf} renderItem={renderItem} />
);

test('what is open in a row stays with its item, and goes with it', () => {
  const { rerender } = render(show('abc'));
  const texts = () =>
    ['a', 'b', 'c', 'd', 'e'].flatMap((id) =>
      screen.queryAllByText(new RegExp(`^${id}`)).map((row) => row.textContent),
    );
  fireEvent.click(screen.getByText('b'));
  expect(texts()).toEqual(['a', 'b open', 'c']);
  rerender(show('dabc'));
  expect(texts()).toEqual(['a', 'b open', 'c', 'd']);
  rerender(show('dace'));
  expect(texts()).toEqual(['a', 'c', 'd', 'e']);
});
