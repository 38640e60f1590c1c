/*
 * Checks that `useUserModeration` goes by the record already known while the fresh read stays
 * open.
 */
import { renderHook, waitFor } from '@testing-library/react';
import { readPublicRecord } from './records/readPublicRecord';
import { useUserModeration } from './useUserModeration';

jest.mock('./records/readPublicRecord', () => ({ readPublicRecord: jest.fn() }));

test('who is known to be banned counts as banned while the server is slow to say so', async () => {
  const record = { name: 'Pavlo', ban: Date.now() + 60_000 };
  const never = new Promise<never>(() => {});
  // The fresh read never settles, so whatever the hook returns can only have come from the
  // ordinary read.
  jest.mocked(readPublicRecord).mockImplementation((_uid, isFresh) => (isFresh ? never : Promise.resolve(record)));
  const { result } = renderHook(() => useUserModeration('pavlo'));
  await waitFor(() => expect(result.current.isBanned).toBe(true));
  expect(result.current.user).toBe(record);
});
