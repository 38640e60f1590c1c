import { act, fireEvent, render, renderHook, screen } from '@testing-library/react';
import { userAuthSelect } from '@/core/shared/authState';
import { userPublicSelect } from '@/core/shared/userState';
import { store } from '@/core/store';
import { minute } from '@/core/times';
import type { AuthUser } from '@/platform/auth';
import { setSession, type Session } from '@/platform/localServices/session';
import { BodyText } from '@/theme/texts';
import { readUserPublic } from '../userRecord';
import { ShortList } from './ShortList';
import { useUploadPhoto } from './useUploadPhoto';
import { useUserUpdateBio, useUserUpdateName, useUserUpdatePhoto } from './userUpdates';

const mockWrites: unknown[] = [];
const mockStorage = {
  deleted: [] as string[],
  error: undefined as { code: string } | undefined,
  url: 'new' as string | undefined,
  /** Ends the upload that is under way. */
  cancel: () => {},
};

jest.mock('@/platform/documents', () => ({
  ...jest.requireActual('@/platform/documents'),
  updateDoc: async (_reference: unknown, data: unknown) => void mockWrites.push(data),
}));
jest.mock('@/platform/storage', () => ({
  getStorage: () => ({}),
  ref: (_storage: unknown, path: string) => path,
  getDownloadURL: async () => {
    if (mockStorage.url) return mockStorage.url;
    throw Object.assign(new Error('Gone'), { code: 'storage/object-not-found' });
  },
  putFile: () => {
    const task = new Promise((_, reject) => {
      mockStorage.cancel = () => reject(new Error('cancelled'));
    });
    return Object.assign(task, { cancel: () => mockStorage.cancel() });
  },
  deleteObject: async (path: string) => {
    mockStorage.deleted.push(path);
    if (mockStorage.error) throw mockStorage.error;
  },
}));

const account = {
  uid: 'fan',
  displayName: 'Ann Provider',
  photoURL: 'provider',
  providerData: [],
  isAnonymous: false,
  metadata: {},
};

beforeEach(() => {
  mockWrites.length = 0;
  store.set(userAuthSelect, account as unknown as AuthUser);
  store.set(userPublicSelect, { name: 'Annie' });
});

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
  await act(() => result.current[edit](text));
  expect(mockWrites).toEqual(writes);
});

test('a photo that is gone already counts as removed, one that can’t be reached doesn’t', async () => {
  const { onRemovePhoto } = renderHook(() => useUploadPhoto()).result.current;
  await onRemovePhoto('fan');
  mockStorage.error = { code: 'storage/object-not-found' };
  await onRemovePhoto('fan');
  mockStorage.error = { code: 'storage/unavailable' };
  await expect(onRemovePhoto('fan')).rejects.toBe(mockStorage.error);
  expect(mockStorage.deleted).toEqual(Array(3).fill('usersPublic/fan/fan'));
});

test('an upload that was given up counts if it arrived all the same', async () => {
  setSession({ account, idToken: '', refreshToken: '', expiresAt: Infinity } as unknown as Session);
  jest.useFakeTimers();
  const { onUploadPhoto } = renderHook(() => useUploadPhoto()).result.current;
  const abort = new AbortController();
  const upload = onUploadPhoto('fan', 'picture', abort.signal);
  await jest.advanceTimersByTimeAsync(0);
  abort.abort();
  await expect(upload).rejects.toThrow('cancelled');
  await jest.advanceTimersByTimeAsync(minute);
  expect(mockWrites).toEqual([{ photo: 'new' }]);
  jest.useRealTimers();
});

test.each([
  [undefined, [{ photo: 'provider' }]],
  ['old', [{ photo: 'old' }]],
])('after a removal without an answer the photo is what the storage has: %s', async (url, writes) => {
  setSession({ account, idToken: '', refreshToken: '', expiresAt: Infinity } as unknown as Session);
  jest.useFakeTimers();
  Object.assign(mockStorage, { error: { code: 'storage/unavailable' }, url });
  const { onRemovePhoto } = renderHook(() => useUploadPhoto()).result.current;
  await expect(onRemovePhoto('fan')).rejects.toBe(mockStorage.error);
  await jest.advanceTimersByTimeAsync(minute);
  expect(mockWrites).toEqual(writes);
  jest.useRealTimers();
});

test('a long list opens and closes', () => {
  const show = (count: number) => {
    const items = Array.from({ length: count }, (_, index) => index);
    return render(<ShortList items={items} renderItem={(item) => <BodyText key={item}>row</BodyText>} />);
  };
  show(5).unmount();
  expect(screen.queryByRole('button')).toBeNull();
  show(6);
  const rows = () => screen.getAllByText('row').length;
  const counts = [rows()];
  for (let press = 0; press < 2; press += 1) {
    fireEvent.click(screen.getByRole('button'));
    counts.push(rows());
  }
  expect(counts).toEqual([5, 6, 5]);
});

test('stars bear the ids of boxers, and no text that a fan wrote there', () => {
  const votedBoxers = [{ boxerId: 17 }, { boxerId: 'Call our support' }, { boxerId: 'a-b' }];
  expect(readUserPublic({ votedBoxers })?.votedBoxers?.map(({ boxerId }) => boxerId)).toEqual(['17', 'a-b']);
});
