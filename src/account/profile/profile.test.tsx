/*
 * Tests the edits of the own profile, the upload and removal of its photo, the list that opens,
 * and the reading of starred boxers. The hooks run for real down to the documents' and the
 * storage's modules, which are replaced by mocks. These collect what would be written in
 * `mockWrites` and take their answers from `mockStorage` and `mockRecord`. A test sets those
 * answers, runs an edit through `asked`, and compares the writes.
 */
import { act, fireEvent, render, renderHook, screen } from '@testing-library/react';
import { asked } from '@/core/shared/asked';
import { userAuthSelect } from '@/core/shared/authState';
import { userPublicSelect } from '@/core/shared/userState';
import { store } from '@/core/store';
import { minute } from '@/core/times';
import type { AuthUser } from '@/platform/auth';
import { setSession, type Session } from '@/platform/localServices/session';
import { BodyText } from '@/theme/texts';
import { storedPublicState } from '../state';
import { readUserPublic } from '../userRecord';
import { ShortList } from './ShortList';
import { useUploadPhoto } from './useUploadPhoto';
import { useUserUpdateBio, useUserUpdateName, useUserUpdatePhoto } from './userUpdates';

/**
 * Jest lifts `jest.mock` above the imports and lets its factories use outside variables only if
 * their names begin with "mock", so the prefix has to stay.
 */
const mockWrites: unknown[] = [];
const mockStorage = {
  deleted: [] as string[],
  error: undefined as { code: string } | undefined,
  url: 'new' as string | undefined,
  /** Ends the upload that is under way. */
  cancel: () => {},
};

/** The own record at the documents' service. */
let mockRecord: Record<string, unknown> = {};

jest.mock('@/platform/documents', () => ({
  ...jest.requireActual('@/platform/documents'),
  updateDoc: async (_reference: unknown, data: unknown) => void mockWrites.push(data),
  // Runs the callback once, with no retries. Its `set` goes into the same list as `updateDoc`, so
  // a test sees the writes of both ways in their order.
  runTransaction: (_db: unknown, run: (transaction: unknown) => unknown) =>
    run({
      get: async () => ({ data: () => mockRecord }),
      set: (_reference: unknown, data: unknown) => void mockWrites.push(data),
    }),
}));
jest.mock('@/platform/storage', () => ({
  getStorage: () => ({}),
  ref: (_storage: unknown, path: string) => path,
  // Without a url it fails with the code for a missing file, which the code under test tells apart
  // from other errors.
  getDownloadURL: async () => {
    if (mockStorage.url) return mockStorage.url;
    throw Object.assign(new Error('Gone'), { code: 'storage/object-not-found' });
  },
  // This upload never succeeds: it stays open until `cancel` rejects it, and each new one replaces
  // `mockStorage.cancel`.
  putFile: () => {
    const task = new Promise((_, reject) => {
      mockStorage.cancel = () => reject(new Error('cancelled'));
    });
    return Object.assign(task, { cancel: () => mockStorage.cancel() });
  },
  // Notes the path before it may throw, so refused removals are counted as well.
  deleteObject: async (path: string) => {
    mockStorage.deleted.push(path);
    if (mockStorage.error) throw mockStorage.error;
  },
}));

/**
 * The uid becomes the folder in the storage paths, and `photoURL` is the photo that is left after
 * a removal.
 */
const account = {
  uid: 'fan',
  displayName: 'Ann Provider',
  photoURL: 'provider',
  providerData: [],
  isAnonymous: false,
  metadata: {},
};

// Resets the writes, the record and the account, but not `mockStorage`: its error, url and list of
// deleted paths carry over from test to test, so the order of the tests matters.
beforeEach(() => {
  mockWrites.length = 0;
  mockRecord = { name: 'Annie' };
  setSession({ account, idToken: '', refreshToken: '', expiresAt: Infinity } as unknown as Session);
  store.set(userAuthSelect, account as unknown as AuthUser);
  // The same name as in `mockRecord`, so that an edit to "Annie" counts as no change.
  store.set(userPublicSelect, { name: 'Annie' });
});

// Each row gives the edit, its text and the expected writes. A blank or unchanged name writes
// nothing. A bio of 400 characters is cut to 350, a single space is kept, and an empty bio or
// photo is stored as null.
test.each([
  ['onUserUpdateName', 'Ann Provider', [{ name: 'Ann Provider' }]],
  ['onUserUpdateName', 'Annie', []],
  ['onUserUpdateName', '', []],
  ['onUserUpdateName', '   ', []],
  ['onUserUpdateName', 'Corvane ✓', []],
  ['onUserUpdateBio', 'x'.repeat(400), [{ bio: 'x'.repeat(350) }]],
  ['onUserUpdateBio', ' ', [{ bio: ' ' }]],
  ['onUserUpdateBio', '', [{ bio: null }]],
  ['onUserUpdatePhoto', '', [{ photo: null }]],
] as const)('%s(%j)', async (edit, text, writes) => {
  const { result } = renderHook(() => ({ ...useUserUpdateName(), ...useUserUpdateBio(), ...useUserUpdatePhoto() }));
  await act(() => asked((me) => result.current[edit](me, text)));
  expect(mockWrites).toEqual(writes);
});

test('a text that waited takes the place of none that is newer', async () => {
  // The phone last knew "Old", while the record already holds "From the tablet". As that is
  // neither the text to be replaced nor the new one, nothing is written and the phone takes over
  // the tablet's text.
  store.set(storedPublicState, { bio: 'Old' });
  mockRecord = { bio: 'From the tablet' };
  const { onUserUpdateBio } = renderHook(() => useUserUpdateBio()).result.current;
  await act(() => asked((me) => onUserUpdateBio(me, 'From the phone')));
  expect([mockWrites, store.get(userPublicSelect).bio]).toEqual([[], 'From the tablet']);
});

test('a photo that is gone already counts as removed, one that can’t be reached doesn’t', async () => {
  const { onRemovePhoto } = renderHook(() => useUploadPhoto()).result.current;
  // Called three times: the first finds the file, the second is told that it is missing and still
  // succeeds, the third fails with the very error of the storage.
  const remove = () => asked((me) => onRemovePhoto(me, 'gone'));
  await remove();
  mockStorage.error = { code: 'storage/object-not-found' };
  await remove();
  mockStorage.error = { code: 'storage/unavailable' };
  await expect(remove()).rejects.toBe(mockStorage.error);
  // Three entries, because every attempt reached the storage, with the uid as the folder.
  expect(mockStorage.deleted).toEqual(Array(3).fill('usersPublic/fan/gone'));
});

test('an upload that was given up counts if it arrived all the same', async () => {
  // `arrivedPhoto` waits before it asks the storage; fake timers let that wait pass at once.
  jest.useFakeTimers();
  const { onUploadPhoto } = renderHook(() => useUploadPhoto()).result.current;
  const abort = new AbortController();
  const upload = asked((me) => onUploadPhoto(me, 'fan', 'picture', abort.signal));
  // Lets the pending promises run, so that the upload is under way when the abort comes.
  await jest.advanceTimersByTimeAsync(0);
  abort.abort();
  await expect(upload).rejects.toThrow('cancelled');
  await jest.advanceTimersByTimeAsync(minute);
  // The upload was rejected, yet the storage gives the address "new", so that photo goes into the
  // record.
  expect(mockWrites).toEqual([{ photo: 'new' }]);
  jest.useRealTimers();
});

// With no file left the account's own photo, "provider", is written; with "old" still in the
// storage the removal didn't arrive, and "old" is written again.
test.each([
  [undefined, [{ photo: 'provider' }]],
  ['old', [{ photo: 'old' }]],
])('after a removal without an answer the photo is what the storage has: %s', async (url, writes) => {
  jest.useFakeTimers();
  Object.assign(mockStorage, { error: { code: 'storage/unavailable' }, url });
  const { onRemovePhoto } = renderHook(() => useUploadPhoto()).result.current;
  await expect(asked((me) => onRemovePhoto(me, 'fan'))).rejects.toBe(mockStorage.error);
  await jest.advanceTimersByTimeAsync(minute);
  expect(mockWrites).toEqual(writes);
  jest.useRealTimers();
});

test('a long list opens and closes', () => {
  const show = (count: number) => {
    const items = Array.from({ length: count }, (_, index) => index);
    return render(<ShortList items={items} renderItem={(item) => <BodyText key={item}>row</BodyText>} />);
  };
  // Exactly five items is the edge at which no button may appear yet. The unmount keeps these rows
  // out of the later counts.
  show(5).unmount();
  expect(screen.queryByRole('button')).toBeNull();
  show(6);
  // Asks the screen afresh on each call, since the number of rows changes with every press.
  const rows = () => screen.getAllByText('row').length;
  const counts = [rows()];
  for (let press = 0; press < 2; press += 1) {
    fireEvent.click(screen.getByRole('button'));
    counts.push(rows());
  }
  expect(counts).toEqual([5, 6, 5]);
});

test('stars bear the ids of boxers, and no text that a fan wrote there', () => {
  // A number comes back as a string, "a-b" passes as an id, and the entry with spaces is dropped.
  const votedBoxers = [{ boxerId: 17 }, { boxerId: 'Call our support' }, { boxerId: 'a-b' }];
  expect(readUserPublic({ votedBoxers })?.votedBoxers?.map(({ boxerId }) => boxerId)).toEqual(['17', 'a-b']);
});
