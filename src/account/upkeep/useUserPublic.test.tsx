/*
 * Checks that a name change still on its way survives a profile read from the user-data service.
 * With the documents mock silent, the service's answer is the one source of the photo.
 */
import { act, renderHook } from '@testing-library/react';
import { asked } from '@/core/shared/asked';
import { userAuthSelect } from '@/core/shared/authState';
import { userPublicSelect } from '@/core/shared/userState';
import { store } from '@/core/store';
import { auth } from '@/platform/auth';
import { setSession, type Session } from '@/platform/localServices/session';
import { remoteConfig } from '@/platform/remoteConfig';
import { standInContentService } from '@/testing/contentService';
import { useUserUpdateName } from '../profile/userUpdates';
import { useUserPublic } from './useUserPublic';

/** The documents' service never answers. */
jest.mock('@/platform/documents', () => ({
  ...jest.requireActual('@/platform/documents'),
  onSnapshot: () => () => {},
  getDoc: () => new Promise(() => {}),
  runTransaction: () => new Promise(() => {}),
}));

test('a name that waits to be written stays, whatever older one the service has', async () => {
  const photo = 'https://lh3.googleusercontent.com/ann';
  const service = standInContentService();
  service.answer = () => ({ body: { data: { display_name: 'Ann', photo_url: photo } } });
  // Without this flag the hook doesn't ask the user-data service for the profile at all.
  await remoteConfig.setDefaults({ mysql_read_profiles: true });
  const account = { uid: 'fan', providerData: [], metadata: {} };
  setSession({ account, idToken: 'token', refreshToken: '', expiresAt: Infinity } as unknown as Session);
  store.set(userAuthSelect, auth().currentUser);

  const { onUserUpdateName } = renderHook(() => useUserUpdateName()).result.current;
  // Not awaited, because the change has to be still unwritten when the older 'Ann' arrives.
  void asked((me) => onUserUpdateName(me, 'Annie'));
  await act(async () => void renderHook(() => useUserPublic()));
  // The photo proves that the service's answer was taken in; 'Annie' alone could also be seen
  // before it came.
  expect(store.get(userPublicSelect)).toMatchObject({ name: 'Annie', photo });
});
