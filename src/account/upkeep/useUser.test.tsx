/*
 * Runs the useUser hook against in-memory documents: a test puts records in `mockRecords.stored`,
 * signs accounts in through the shared store, and compares the resulting state and the logged
 * writes. Promises in `answer` and `consent` hold back a read or the tracking question, so that a
 * test can change the account or language in between. The store outlives a test, which is why
 * `start` resets it before the hook is rendered.
 */
import { act, renderHook } from '@testing-library/react';
import { RESET } from 'jotai/utils';
import { userAuthSelect } from '@/core/shared/authState';
import { accountLanguageState, languageAtom } from '@/core/shared/language';
import { isUserAdminSelect, userDefault, userState } from '@/core/shared/userState';
import { store } from '@/core/store';
import type { AuthUser } from '@/platform/auth';
import { remoteConfig } from '@/platform/remoteConfig';
import { useUserUpdateLanguage } from '../useUserUpdateLanguage';
import { useUser } from './useUser';

type Data = Record<string, unknown>;

/** The private records on the service, and what was written to them. */
const mockRecords = {
  stored: {} as Record<string, Data | undefined>,
  writes: [] as [path: string, data: Data][],
  /** What a slow service's answers wait for. */
  answer: undefined as Promise<void> | undefined,
  /** What the person's answer to the phone's question about tracking waits for. */
  consent: undefined as Promise<void> | undefined,
};

// With `consent` undefined the await ends at once; a test that sets a promise there holds up
// whatever waits for the tracking answer.
jest.mock('@/core/utils/trackingConsent', () => ({ IDFA: async () => mockRecords.consent }));

jest.mock('@/services/paths', () => ({
  getUserPrivateDoc: ({ docId }: { docId: string }) => `users/${docId}`,
  getUserPublicDoc: ({ docId }: { docId: string }) => `usersPublic/${docId}`,
}));
jest.mock('@/platform/documents', () => {
  // Writes are logged but never applied to `stored`, so a later sign-in reads the same record as
  // before. setDoc and updateDoc share this log, and the merge option is dropped, so the
  // expectations can't tell the two calls apart.
  const write = async (path: string, data: Data) => void mockRecords.writes.push([path, data]);
  return {
    watchDocuments() {},
    getDoc: async (path: string) => {
      await mockRecords.answer;
      // The record is looked up when data() is called, after `answer` has settled, so a held-back
      // read sees what is stored by then.
      return { data: () => mockRecords.stored[path] };
    },
    setDoc: write,
    updateDoc: write,
  };
});

const account = (uid: string, isAnonymous = false) =>
  ({
    uid,
    isAnonymous,
    displayName: 'Ann',
    email: '',
    photoURL: null,
    providerData: [],
    metadata: {},
  }) as unknown as AuthUser;

/**
 * The user is set to null before rendering, so the hook begins signed out. The returned signIn
 * wraps the change in act, which lets the effects and the promises that are ready run before the
 * test goes on.
 */
async function start() {
  for (const language of [languageAtom, accountLanguageState]) store.set(language, RESET);
  store.set(userAuthSelect, null);
  renderHook(() => useUser());
  const signIn = (user: AuthUser | null) => act(async () => store.set(userAuthSelect, user));
  return signIn;
}

// The fields are replaced on the same object, because the mocks above read `mockRecords` itself at
// each call.
beforeEach(() => Object.assign(mockRecords, { stored: {}, writes: [], answer: undefined, consent: undefined }));

test('an anonymous user has no record; a new user gets one', async () => {
  const signIn = await start();
  await signIn(account('guest', true));
  expect([store.get(userState), mockRecords.writes]).toEqual([userDefault, []]);

  await signIn(account('new'));
  const added = { name: 'Ann', email: null, os: 'android', registration_date: null, language: 'en' };
  expect(mockRecords.writes).toEqual([['users/new', { added_data: expect.objectContaining(added) }]]);
  expect(store.get(userState)).toEqual({ ...userDefault, added_data: expect.objectContaining(added) });
});

test('a new user doesn’t get the language that the one before has chosen on the device', async () => {
  const signIn = await start();
  mockRecords.stored['users/fan'] = { added_data: { language: 'en' } };
  await signIn(account('fan'));
  // The fan's record already has a valid language, so loading it writes nothing, and the choice of
  // 'de' here isn't written either. The single expected write is the new user's, with 'en' again.
  store.set(languageAtom, 'de');
  await signIn(account('new'));
  const added = expect.objectContaining({ language: 'en' }) as unknown;
  expect(mockRecords.writes).toEqual([['users/new', { added_data: added }]]);
});

// 'xx' is not a known language, so the record gets 'en', the one in use after the reset. The
// expected write still has os 'ios', because the whole added_data object is written back.
test.each([
  ['a stored language is applied', { language: 'de' }, 'de', []],
  [
    'an unknown one gives way to the one in use',
    { language: 'xx', os: 'ios' },
    'en',
    [['users/fan', { added_data: { language: 'en', os: 'ios' } }]],
  ],
])('%s', async (_name, added_data, language, writes) => {
  mockRecords.stored['users/fan'] = { added_data };
  const signIn = await start();
  await signIn(account('fan'));
  expect([store.get(languageAtom), mockRecords.writes]).toEqual([language, writes]);
});

test('a language that was chosen on this device stays, whatever another device tells the account', async () => {
  const signIn = await start();
  // Nothing has been chosen on the device yet, so it follows the account: 'de' at the first
  // sign-in, 'es' at the second. After 'fr' is set below, the record still says 'es', and the
  // device's choice wins.
  for (const language of ['de', 'es']) {
    mockRecords.stored['users/fan'] = { added_data: { language } };
    await signIn(account('fan'));
    expect(store.get(languageAtom)).toBe(language);
    await signIn(null);
  }
  store.set(languageAtom, 'fr');
  await signIn(account('fan'));
  expect(store.get(languageAtom)).toBe('fr');
});

test('no right of one account reaches another, not even late', async () => {
  mockRecords.stored['users/admin'] = { roles: ['admin'], added_data: { language: 'en' } };
  const signIn = await start();
  await signIn(account('admin'));
  expect(store.get(isUserAdminSelect)).toBe(true);
  await signIn(null);
  expect(store.get(userState)).toEqual(userDefault);

  // The Promise constructor runs its callback at once, so `answer` is the real resolver by the
  // next line.
  let answer = () => {};
  mockRecords.answer = new Promise((resolve) => (answer = resolve));
  await signIn(account('admin'));
  // The guest signs in while the admin's record is still being read. When the answer is released,
  // the load finds itself outdated and must not put the admin role in the guest's state.
  await signIn(account('guest', true));
  await act(async () => answer());
  expect(store.get(userState)).toEqual(userDefault);
});

test('a record of another shape is left alone', async () => {
  // Here roles is a string where the admin's record above has a list, so the record fails the
  // check of its shape. The hook then neither takes it into the state nor fills in what it lacks.
  mockRecords.stored['users/fan'] = { roles: 'admin' };
  const signIn = await start();
  await signIn(account('fan'));
  expect([store.get(userState), mockRecords.writes]).toEqual([userDefault, []]);
});

// Under each of the three modes the document gets exactly one write. Its dotted key names the
// language alone, so an update leaves the other fields of added_data as they are.
test.each(['firebase', 'mysql', 'both'])('a chosen language stays with the account, written by %s', async (mode) => {
  await remoteConfig.setDefaults({ mysql_write_devices_prefs: mode });
  mockRecords.stored['users/fan'] = { added_data: { language: 'de' } };
  const signIn = await start();
  await signIn(account('fan'));
  const { result } = renderHook(() => useUserUpdateLanguage());
  await act(() => result.current.onUserUpdateLanguage('fr'));
  expect(store.get(languageAtom)).toBe('fr');
  expect(mockRecords.writes).toEqual([['users/fan', { 'added_data.language': 'fr' }]]);
});

test('the account’s language, read late, changes nothing that was chosen meanwhile', async () => {
  mockRecords.stored['users/fan'] = { added_data: { language: 'de' } };
  let answer = () => {};
  mockRecords.answer = new Promise((resolve) => (answer = resolve));
  const signIn = await start();
  await signIn(account('fan'));
  const { result } = renderHook(() => useUserUpdateLanguage());
  // The promise is kept and awaited later, so that 'fr' is chosen before the stored 'de' is
  // released.
  const isRecorded = result.current.onUserUpdateLanguage('fr');
  await act(async () => answer());
  await act(() => isRecorded);
  expect(store.get(languageAtom)).toBe('fr');
});

test('a new account keeps the language that was chosen while the phone asked its questions', async () => {
  let consent = () => {};
  mockRecords.consent = new Promise((resolve) => (consent = resolve));
  const signIn = await start();
  await signIn(account('new'));
  const { result } = renderHook(() => useUserUpdateLanguage());
  await act(() => result.current.onUserUpdateLanguage('fr'));
  await act(async () => consent());
  // One write with 'fr' shows that the language is read after the consent is given, and that the
  // choice made no write of its own while the record didn't exist yet.
  expect(mockRecords.writes).toEqual([['users/new', { added_data: expect.objectContaining({ language: 'fr' }) }]]);
});
