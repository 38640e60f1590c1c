/*
 * Checks which tabs are offered for given counts, and when the component itself asks its parent
 * for another filter.
 */
import { fireEvent, render, screen, within } from '@testing-library/react';
import type { PlaceTypeFilter } from '@/services/records';
import { PlaceTypeTabs } from './PlaceTypeTabs';

const onChange = jest.fn();
/**
 * Clears the earlier calls on each render, so expectations see the latest one only. The labels are
 * read within its own container, because an earlier render in the same test is still in the
 * document.
 */
const show = (counts: [bars: number, gyms: number, stores: number], value: PlaceTypeFilter = 'all') => {
  const [boxing_bar, boxing_gym, boxing_store] = counts;
  onChange.mockClear();
  const { container } = render(
    <PlaceTypeTabs value={value} onChange={onChange} counts={{ boxing_bar, boxing_gym, boxing_store }} />,
  );
  return within(container)
    .queryAllByRole('button')
    .map(({ textContent }) => textContent);
};

test('offers the types of which there are places', () => {
  expect(show([3, 0, 1])).toEqual(['All', 'Sports Bars', 'Stores']);
  fireEvent.click(screen.getByText('Stores'));
  expect(onChange.mock.calls).toEqual([['boxing_store']]);
});

test('goes back to all when the chosen type is gone, but not while there are no places', () => {
  show([3, 0, 0], 'boxing_gym');
  expect(onChange.mock.calls).toEqual([['all']]);
  expect(show([0, 0, 0], 'boxing_gym')).toEqual([]);
  expect(onChange).not.toHaveBeenCalled();
});
