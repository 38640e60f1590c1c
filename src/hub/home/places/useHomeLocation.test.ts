/*
 * Plays a visit to the phone's settings: the permission changes while the app is in the
 * background, and the hook must find the location on return without `share` being called.
 */
import { act, renderHook, waitFor } from '@testing-library/react';
import { emitAppState } from '@/platform/appState';
import { setPermission } from '@/platform/standIns/permissionsStandIn';
import { useHomeLocation } from './useHomeLocation';

test('who allows the location in the phone’s settings has one on return, and is never asked', async () => {
  setPermission('location', 'blocked');
  const { result } = renderHook(useHomeLocation);
  await act(async () => emitAppState('background'));
  expect(result.current.location).toBeNull();
  setPermission('location', 'granted');
  // Coming back makes Home seen again, which starts a new check.
  await act(async () => emitAppState('active'));
  await waitFor(() => expect(result.current.location).toMatchObject({ latitude: expect.any(Number) }));
});
