/*
 * Runs the hook and its band together under fake timers, and reads from the rendered style how far
 * the band has slid.
 */
import { act, render, screen } from '@testing-library/react';
import { useSharedValue } from 'react-native-reanimated';
import { useProcessingRefresh } from './useProcessingRefresh';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

/**
 * Advances asynchronously inside `act`, so that state set from animation callbacks is rendered
 * before the next check.
 */
const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));

function Band({ loading, offset = 0 }: { loading: boolean; offset?: number }) {
  // Scrolled further than either offset used here, so the band follows by exactly `offset`: 0 or
  // 30.
  const contentOffsetY = useSharedValue(100);
  return useProcessingRefresh({ loading, contentOffsetY, offset, processingTop: -40, processingBottom: 10 }).processing;
}

const dots = () => screen.queryByTestId('processing_dots');
/**
 * Not a number while no band is mounted.
 */
const shift = () => Number(/translateY\((-?[\d.]+)/.exec(dots()?.parentElement?.style.transform ?? '')?.[1]);

test('a list that loads when it mounts shows no band, its next load does', async () => {
  const { rerender } = render(<Band loading />);
  await pass(50);
  expect(dots()).toBeNull();
  rerender(<Band loading={false} />);
  await pass(50);
  rerender(<Band loading />);
  await pass(650);
  expect(shift()).toBe(10);
});

test('the band stays mounted when loading begins again while it leaves', async () => {
  const { rerender } = render(<Band loading={false} offset={30} />);
  await pass(50);
  rerender(<Band loading offset={30} />);
  await pass(650);
  const band = dots();
  // 30 from the offset plus 10 from `processingBottom`.
  expect(shift()).toBe(40);
  rerender(<Band loading={false} offset={30} />);
  await pass(200);
  expect(shift()).toBeLessThan(40);
  rerender(<Band loading offset={30} />);
  await pass(650);
  // The same element: the interrupted slide out must not unmount the band.
  expect(dots()).toBe(band);
  rerender(<Band loading={false} offset={30} />);
  await pass(650);
  expect(dots()).toBeNull();
});
