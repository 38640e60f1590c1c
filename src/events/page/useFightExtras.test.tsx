/*
 * Checks with fake timers how long useFightExtras holds a page back. The document's answer hangs
 * on a promise that the test resolves by hand, so the first page meets a silent store and the
 * second one that answers.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook } from '@testing-library/react';
import * as documents from '@/platform/documents';
import { sampleEvent } from '@/testing/sampleEvent';
import { useFightExtras } from './useFightExtras';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('a page waits for the links of its event, but not long', async () => {
  let answer = () => {};
  const answered = new Promise<void>((resolve) => (answer = resolve));
  const found = { data: () => ({ links: [] }) } as unknown as documents.DocumentSnapshot;
  jest.spyOn(documents, 'getDoc').mockImplementation(() => answered.then(() => found));

  const queries = new QueryClient();
  const { result } = renderHook(useFightExtras, {
    wrapper: ({ children }) => <QueryClientProvider client={queries}>{children}</QueryClientProvider>,
  });
  const isOpen = { first: false, second: false };
  const open = (page: keyof typeof isOpen, id: number) =>
    void result.current(sampleEvent(id, 5)).then(() => (isOpen[page] = true));
  const wait = (time: number) => act(() => jest.advanceTimersByTimeAsync(time));

  open('first', 1);
  // The limit is half a second: at 400 ms the page still waits, and at 600 ms it has opened
  // without an answer.
  await wait(400);
  expect(isOpen.first).toBe(false);
  await wait(200);
  expect(isOpen.first).toBe(true);

  open('second', 2);
  // With the answer there, the page opens without any time passing.
  answer();
  await wait(0);
  expect(isOpen.second).toBe(true);
});
