/*
 * Follows a picture record through failure, waiting and return, with `expo-image` and `fetch`
 * replaced. A test fires the `error` and `load` events by hand, lets fake time pass, then looks at
 * which address is drawn and how often it was asked for. `mockHost` decides whether a prefetch
 * succeeds, `answers` what a plain request finds; the two are set apart, so a host can answer
 * while a picture can't be had.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { emitAppState } from '@/platform/appState';
import { ImageWithData } from './ImageWithData';

/** Which pictures the host has, and how often it was asked for those that failed. */
const mockHost = { has: [] as string[], asked: 0 };

type Props = { source: { uri: string }; style: object; onLoad: () => void; onError: () => void };
/**
 * The style goes on the outer view, so the ratio is on the first element whether the picture
 * stands alone or in the frame that `Image` draws after a failure.
 */
const mockImage = ({ source, style, onLoad, onError }: Props) => {
  const { View } = jest.requireActual<typeof import('react-native')>('react-native');
  return (
    <View style={style}>
      <img alt="" src={source.uri} onLoad={onLoad} onError={onError} />
    </View>
  );
};
const mockPrefetch = async (uri: string) => {
  mockHost.asked += 1;
  await new Promise((resolve) => setTimeout(resolve, 10));
  return mockHost.has.includes(uri);
};
// Jest lifts this call above the imports, so the factory runs before the constants above have
// their values. The arrow functions look them up only when called.
jest.mock('expo-image', () => ({
  Image: Object.assign((props: Props) => mockImage(props), { prefetch: (uri: string) => mockPrefetch(uri) }),
}));

/** What stands at an address: a picture, a web page, or nothing that answers. */
let answers: Record<string, string>;
const pass = (seconds: number) => act(() => jest.advanceTimersByTimeAsync(1000 * seconds));

// Only the mocks start afresh. The `missing` set of `Image` outlives a test, so a picture that
// failed in one and never loaded begins the next as missing.
beforeEach(() => {
  jest.useFakeTimers();
  Object.assign(mockHost, { has: [], asked: 0 });
  answers = {};
  globalThis.fetch = jest.fn(async (uri: string) => {
    const type = answers[uri];
    if (!type) throw new TypeError('Failed to fetch');
    return { ok: true, status: 200, blob: async () => ({ type }) };
  }) as unknown as typeof fetch;
});
afterEach(() => jest.useRealTimers());

const data = { src: 'https://a.example/full.jpg', thumb_src: 'https://a.example/thumb.jpg', width: 300, height: 200 };
/**
 * An image with an empty `alt` has the role `presentation`; undefined means that none is drawn.
 */
const picture = () => screen.queryByRole<HTMLImageElement>('presentation')?.getAttribute('src');
const fail = () => fireEvent.error(screen.getByRole('presentation'));

test('a picture that fails gives way to the other one of its record, then to a sign, all in the same frame', async () => {
  const { rerender, container } = render(<ImageWithData source={{ image_data: data, type: 'src' }} />);
  const place = () => [picture(), (container.firstElementChild as HTMLElement).style.aspectRatio];
  const hasSign = () => container.querySelector('svg') !== null;
  // The ratio comes from the record: 300 / 200 = 1.5.
  expect(place()).toEqual([data.src, '1.5']);
  fail();
  expect([place(), hasSign()]).toEqual([[data.thumb_src, '1.5'], false]);
  fail();
  expect([place(), hasSign()]).toEqual([[undefined, '1.5'], true]);

  // The sign stays behind another try until the picture is there.
  mockHost.has = [data.src];
  // The prefetch now succeeds, so the first picture is tried again; the sign goes only with its
  // `load` event.
  await pass(3);
  expect([place(), hasSign()]).toEqual([[data.src, '1.5'], true]);
  fireEvent.load(screen.getByRole('presentation'));
  expect([place(), hasSign()]).toEqual([[data.src, '1.5'], false]);

  const next = { ...data, src: 'https://a.example/next.jpg', width: 400 };
  rerender(<ImageWithData source={{ image_data: next, type: 'src' }} />);
  expect(place()).toEqual([next.src, '2']);

  // The empty address asked for draws nothing, though the record's `src` is there.
  rerender(<ImageWithData source={{ image_data: { ...data, thumb_src: '' }, type: 'thumb_src' }} />);
  expect(container.innerHTML).toBe('');
});

test('a picture that failed comes as soon as it can be had, though its host was never down', async () => {
  answers[data.src] = 'image/jpeg';
  render(<ImageWithData source={{ image_data: data, type: 'src' }} />);
  fail();
  await pass(3);
  // One prefetch was made and refused, so the other picture still stands in.
  expect([picture(), mockHost.asked]).toEqual([data.thumb_src, 1]);
  mockHost.has = [data.src];
  await pass(4);
  expect(picture()).toBe(data.src);
});

test('one of a dead host is asked for less and less often, and not at all while nobody looks', async () => {
  const { unmount } = render(<ImageWithData source={{ image_data: { ...data, thumb_src: '' }, type: 'src' }} />);
  fail();
  await pass(3600);
  // Prefetches first, then plain requests; both counts begin at zero in each test.
  const asked = () => [mockHost.asked, jest.mocked(fetch).mock.calls.length];
  // Upper bounds for one hour, not exact counts, so the waiting times can change a little without
  // breaking the test.
  expect(asked()[0]).toBeLessThan(15);
  expect(asked()[1]).toBeLessThan(60);
  const before = asked();
  emitAppState('background');
  await pass(7200);
  expect(asked()).toEqual(before);
  emitAppState('active');
  unmount();
  const left = asked();
  await pass(7200);
  expect(asked()).toEqual(left);
});

// Each row has the end of the test's name, the type found at the other picture's address, and how
// many prefetches are made in all.
test.each([
  ['where a page stands while others come isn’t asked for again', 'image/jpeg', 1],
  ['comes after the login page of a hotel, which stands in place of all', 'text/html', 2],
])('a picture %s', async (_what, others, asked) => {
  Object.assign(answers, { [data.src]: 'text/html', [data.thumb_src]: others });
  render(<ImageWithData source={{ image_data: data, type: 'src' }} />);
  fail();
  // The loaded thumbnail becomes the picture by which its host is judged: if it is still a picture
  // while `src` is a page, `src` is given up; if it is a page too, the wait goes on.
  fireEvent.load(screen.getByRole('presentation'));
  await pass(5);
  expect(mockHost.asked).toBe(1);
  // Both addresses have pictures again, yet in the first case nothing asks any more: the count
  // stays 1 and the thumbnail stays.
  Object.assign(answers, { [data.src]: 'image/jpeg', [data.thumb_src]: 'image/jpeg' });
  mockHost.has = asked > 1 ? [data.src] : [];
  await pass(3600);
  expect([mockHost.asked, picture()]).toEqual([asked, asked > 1 ? data.src : data.thumb_src]);
});
