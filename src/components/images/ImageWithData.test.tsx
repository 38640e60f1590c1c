import { act, fireEvent, render, screen } from '@testing-library/react';
import { createEventEmitter } from '@/core/hooks/createEventEmitter';
import { ImageWithData } from './ImageWithData';

const mockPictures = { doubt() {}, answered() {} };
const mockBack = createEventEmitter<typeof mockPictures>();
jest.mock('@/services/serviceWatch', () => ({
  watchService: () => mockPictures,
  onServicesBack: (listener: () => void) => mockBack.addListener(listener),
}));

jest.mock('expo-image', () => ({
  Image: ({
    source,
    style,
    onError,
  }: {
    source: { uri: string };
    style: { aspectRatio: number }[];
    onError: () => void;
  }) => <img alt="" src={source.uri} data-ratio={style[0]?.aspectRatio} onError={onError} />,
}));

const data = { src: 'https://a.example/full.jpg', thumb_src: 'https://a.example/thumb.jpg', width: 300, height: 200 };
const picture = () => screen.getByRole('presentation');
const shown = () => [picture().getAttribute('src'), picture().dataset.ratio];

test('a picture that fails gives way to the other one of its record, until another is asked for', () => {
  const { rerender, container } = render(<ImageWithData source={{ image_data: data, type: 'src' }} />);
  expect(shown()).toEqual([data.src, '1.5']);
  fireEvent.error(picture());
  expect(shown()).toEqual([data.thumb_src, '1']);
  fireEvent.error(picture());
  expect(shown()).toEqual([data.thumb_src, '1']);

  const next = { ...data, src: 'https://a.example/next.jpg' };
  rerender(<ImageWithData source={{ image_data: next, type: 'src' }} />);
  expect(shown()).toEqual([next.src, '1.5']);

  rerender(<ImageWithData source={{ image_data: { ...data, thumb_src: '' }, type: 'thumb_src' }} />);
  expect(container.innerHTML).toBe('');
});

test('a picture that failed is asked for again once its host is back', () => {
  render(<ImageWithData source={{ image_data: data, type: 'src' }} />);
  fireEvent.error(picture());
  const thumb = picture();
  fireEvent.error(thumb);
  act(() => mockBack.emit(mockPictures));
  expect(shown()).toEqual([data.src, '1.5']);

  // Another host says nothing of this one.
  fireEvent.error(picture());
  fireEvent.error(picture());
  const failed = picture();
  act(() => mockBack.emit({ ...mockPictures }));
  expect(picture()).toBe(failed);
  act(() => mockBack.emit(mockPictures));
  expect(picture()).not.toBe(failed);
});
