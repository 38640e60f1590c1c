import { useSyncExternalStore } from 'react';
import { appState } from '@/platform/appState';

const onReturn = (look: () => void) => {
  const subscription = appState.subscribe((status) => status === 'active' && look());
  return () => subscription.remove();
};

/** What depends on the device's settings, such as the time zone: read in every drawing, and when the app comes back. */
export const useDeviceValue = <Value extends string | number>(read: () => Value): Value =>
  useSyncExternalStore(onReturn, read);
