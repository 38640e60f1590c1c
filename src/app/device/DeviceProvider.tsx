/*
 * Renews the orientation lock at three moments: when the layout turns to or from a tablet's, when
 * the app becomes active again, and through the orientation hook while it starts. Children can ask
 * for it through the context too.
 */
import { useAtomValue } from 'jotai';
import { createContext, useContext, useLayoutEffect, type ReactNode } from 'react';
import { useAppState } from '@/core/hooks/useAppState';
import { isTabletState } from '@/core/shared/layout';
import { store } from '@/core/store';
import { lockScreen, type LockScreenOptions } from '@/core/utils/lockScreen';
import { absurd } from '@/core/utils/placeholders';
import { useOrientation } from './useOrientation';

type DeviceContextValue = { lockScreen: (options?: LockScreenOptions) => void };

const DeviceContext = createContext<DeviceContextValue>({ lockScreen: absurd });

export const useDeviceContext = (): DeviceContextValue => useContext(DeviceContext);

/**
 * Reads the layout from the store at the call, so one function serves for good.
 */
const lock = (options?: LockScreenOptions) => lockScreen(store.get(isTabletState), options);
/**
 * A constant object, so context readers don't redraw and the orientation hook keeps its
 * subscription.
 */
const device = { lockScreen: lock };

/** Keeps the orientation lock right: only a tablet with auto-rotate on may turn. */
export function DeviceProvider({ children }: { children: ReactNode }) {
  const isTablet = useAtomValue(isTabletState);

  useLayoutEffect(() => {
    lock();
  }, [isTablet]);
  useAppState({ onChange: (status) => status === 'active' && lock() });
  useOrientation(device);

  return <DeviceContext.Provider value={device}>{children}</DeviceContext.Provider>;
}
