import { createTouchPull, createWheelPull, PULL_DISTANCE } from './pullGesture';

test('a finger pulls only downwards from the top', () => {
  const down = createTouchPull(100, 100);
  expect(down.move(100, 104, true)).toBeUndefined();
  expect(down.move(100, 300, true)).toBeGreaterThan(PULL_DISTANCE);
  expect(down.move(100, 90, true)).toBe(0);

  const sideways = createTouchPull(100, 100);
  expect(sideways.move(160, 110, true)).toBeUndefined();
  expect(sideways.move(160, 400, true)).toBeUndefined();

  const inside = createTouchPull(100, 100);
  expect(inside.move(100, 150, false)).toBeUndefined();
  expect(inside.move(100, 400, true)).toBeUndefined();
});

test('a turn of the wheel counts only when it begins at the top, and once', () => {
  const wheel = createWheelPull();
  expect(wheel.move(-100, 0, false)).toBeUndefined();
  expect(wheel.move(-900, 100, true)).toBeUndefined();

  expect(wheel.move(-200, 1000, true)).toBeLessThan(PULL_DISTANCE);
  expect(wheel.move(-200, 1100, true)).toBeGreaterThan(PULL_DISTANCE);
  wheel.done();
  expect(wheel.move(-200, 1200, true)).toBeUndefined();
});
