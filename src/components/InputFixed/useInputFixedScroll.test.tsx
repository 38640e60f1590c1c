/*
 * Checks the distance arithmetic of distanceToBand on plain numbers, then draws the hook's two
 * markers in a small screen and counts the calls to a mocked scrollTo. The same request is made
 * before and after a drag.
 */
import { act, render } from '@testing-library/react';
import { distanceToBand, useInputFixedScroll } from './useInputFixedScroll';

const BAND = { top: 100, bottom: 500 };

// The band is 400 high. A bottom edge at 450 + 100 = 550 needs 50; a height of 401 cannot fit, so
// the top is aligned instead: 450 - 100 = 350.
test.each<[string, { y: number; height: number }, boolean, number]>([
  ['seen as a whole', { y: 150, height: 100 }, false, 0],
  ['seen, but wanted on top', { y: 150, height: 100 }, true, 50],
  ['partly below', { y: 450, height: 100 }, false, 50],
  ['partly above', { y: 80, height: 100 }, false, -20],
  ['higher than the free space', { y: 450, height: 401 }, false, 350],
])('how far to scroll for an element %s', (_name, element, onlyTop, distance) => {
  expect(distanceToBand(element, BAND, onlyTop)).toBe(distance);
});

test('who scrolls after sending is not led back to what was sent', async () => {
  const scrollTo = jest.fn();
  let scroll!: ReturnType<typeof useInputFixedScroll>;
  function Screen() {
    scroll = useInputFixedScroll({ ref: { current: { scrollTo } } });
    return (
      <>
        <scroll.ScrollTop />
        <scroll.ScrollBottom />
      </>
    );
  }
  render(<Screen />);
  const sent = { current: { measure: (tell: (...place: number[]) => void) => tell(0, 0, 390, 80, 0, 900) } };
  const reveal = (since: number) =>
    act(() => scroll.onScrollOffset({ ref: sent, inputHeight: 0, onlyTop: true, since }));
  const sentAt = Date.now();
  await reveal(sentAt);
  expect(scrollTo).toHaveBeenCalledTimes(1);
  // The hook compares with >=, so a drag in the same millisecond as sentAt counts too.
  scroll.onScrollBeginDrag();
  await reveal(sentAt);
  expect(scrollTo).toHaveBeenCalledTimes(1);
});
