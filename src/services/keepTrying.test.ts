/*
 * Runs keepTrying on fake time, with an emitter in place of the real news that a service is back.
 * The tests count the calls of the work to see when a try happens, and when none may follow.
 */
import { createEventEmitter } from '@/core/hooks/createEventEmitter';
import { keepTrying } from './keepTrying';

/**
 * Jest lifts the mock above the imports and lets its factory use outer variables only if their
 * names begin with mock. The arrow reads this one when keepTrying subscribes, by which time it is
 * set.
 */
const mockBack = createEventEmitter();
jest.mock('./serviceWatch', () => ({ onServicesBack: (listener: () => void) => mockBack.addListener(listener) }));

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const pass = (seconds: number) => jest.advanceTimersByTimeAsync(1000 * seconds);

test('what fails is tried again after growing pauses, and at once when a service is back', async () => {
  const failed = new Error('Down');
  const work = jest.fn(() => Promise.reject(failed));
  const stop = keepTrying(work);
  // The tries fall at 0, 1, 3, 7 and 15 seconds; the sixth would come at 31.
  await pass(20);
  expect(work).toHaveBeenCalledTimes(5);
  mockBack.emit();
  expect(work).toHaveBeenCalledTimes(6);

  // A try that was under way when the service came back, and failed all the same, has its next one soon.
  let fail = (_reason: Error) => {};
  // This try hangs, so no timer is set when the service comes back: the news starts no second run
  // beside it, but resets the pause. Its failure is therefore followed after one second, not two.
  work.mockReturnValueOnce(new Promise((_resolve, reject) => (fail = reject)));
  await pass(1);
  mockBack.emit();
  expect(work).toHaveBeenCalledTimes(7);
  fail(failed);
  await pass(1);
  expect(work).toHaveBeenCalledTimes(8);

  stop();
  mockBack.emit();
  await pass(3600);
  expect(work).toHaveBeenCalledTimes(8);
});

test('what is done stays done, also when it ended while it was stopped', async () => {
  const work = jest.fn(async () => {});
  keepTrying(work);
  await pass(1);
  mockBack.emit();
  expect(work).toHaveBeenCalledTimes(1);

  const failing = jest.fn(() => Promise.reject(new Error('Down')));
  // Stopped while the first try is still under way. Its failure then finds the work over and sets
  // no timer.
  keepTrying(failing)();
  await pass(3600);
  expect(failing).toHaveBeenCalledTimes(1);
});
