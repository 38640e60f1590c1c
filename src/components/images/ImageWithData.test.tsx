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
    onLoad,
    onError,
  }: {
    source: { uri: string };
    style: object;
    onLoad: () => void;
    onError: () => void;
  }) => {
    const { View } = jest.requireActual<typeof import('react-native')>('react-native');
    return (
      <View style={style}>
        <img alt="" src={source.uri} onLoad={onLoad} onError={onError} />
      </View>
    );
  },
}));

const data = { src: 'https://a.example/full.jpg', thumb_src: 'https://a.example/thumb.jpg', width: 300, height: 200 };
const picture = () => screen.queryByRole<HTMLImageElement>('presentation')?.getAttribute('src');
const fail = () => fireEvent.error(screen.getByRole('presentation'));

test('a picture that fails gives way to the other one of its record, then to a sign, all in the same frame', () => {
  const { rerender, container } = render(<ImageWithData source={{ image_data: data, type: 'src' }} />);
  const place = () => [picture(), (container.firstElementChild as HTMLElement).style.aspectRatio];
  const hasSign = () => container.querySelector('svg') !== null;
  expect(place()).toEqual([data.src, '1.5']);
  fail();
  expect([place(), hasSign()]).toEqual([[data.thumb_src, '1.5'], false]);
  fail();
  expect([place(), hasSign()]).toEqual([[undefined, '1.5'], true]);

  // The sign stays behind another try until the picture is there.
  act(() => mockBack.emit(mockPictures));
  expect([place(), hasSign()]).toEqual([[data.src, '1.5'], true]);
  fireEvent.load(screen.getByRole('presentation'));
  expect([place(), hasSign()]).toEqual([[data.src, '1.5'], false]);

  const next = { ...data, src: 'https://a.example/next.jpg', width: 400 };
  rerender(<ImageWithData source={{ image_data: next, type: 'src' }} />);
  expect(place()).toEqual([next.src, '2']);

  rerender(<ImageWithData source={{ image_data: { ...data, thumb_src: '' }, type: 'thumb_src' }} />);
  expect(container.innerHTML).toBe('');
});

test('a picture that failed is asked for again once its own host is back', () => {
  render(<ImageWithData source={{ image_data: data, type: 'src' }} />);
  fail();
  fail();
  act(() => mockBack.emit({ ...mockPictures }));
  expect(picture()).toBeUndefined();
  act(() => mockBack.emit(mockPictures));
  expect(picture()).toBe(data.src);
});
