/*
 * Checks which of two addresses is drawn as one fails and the row is given others. The mock passes
 * on just the address and the error event.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { PictureOr } from './PictureOr';

jest.mock('expo-image', () => ({
  Image: ({ source, onError }: { source: { uri: string }; onError: () => void }) => (
    <img alt="" src={source.uri} onError={onError} />
  ),
}));

const [full, thumb, next] = ['full', 'thumb', 'next'].map((name) => `https://a.example/${name}.jpg`);

test('a picture that can’t be had gives way to the other, until there is a new one', () => {
  const shown = () => screen.getByRole('presentation').getAttribute('src');
  const { rerender } = render(<PictureOr uri={full} other={thumb} />);
  expect(shown()).toBe(full);
  fireEvent.error(screen.getByRole('presentation'));
  expect(shown()).toBe(thumb);
  rerender(<PictureOr uri={next} other={thumb} />);
  expect(shown()).toBe(next);
  // A recycled row comes back to it.
  rerender(<PictureOr uri={full} other={thumb} />);
  // The failure was forgotten when the address changed to `next`, so `full` gets another try
  // instead of giving way to `thumb` at once.
  expect(shown()).toBe(full);
});
