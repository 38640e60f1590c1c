import { useAtomValue, useStore } from 'jotai';
import { createContext, useCallback, useContext, useLayoutEffect, useMemo, type ReactNode } from 'react';
import { useAppState } from '@/core/hooks/useAppState';
import { isTabletState } from '@/core/shared/layout';
import { lockScreen, type LockScreenOptions } from '@/core/utils/lockScreen';
import { absurd } from '@/core/utils/placeholders';
import { useOrientation } from './useOrientation';

type DeviceContextValue = { lockScreen: (options?: LockScreenOptions) => void };

const DeviceContext = createContext<DeviceContextValue>({ lockScreen: absurd });

export const useDeviceContext = (): DeviceContextValue => useContext(DeviceContext);

/** Keeps the orientation lock right: only a tablet with auto-rotate on may turn. */
export function DeviceProvider({ children }: { children: ReactNode }) {
  const store = useStore();
  const isTablet = useAtomValue(isTabletState);

  const lock = useCallback((options?: LockScreenOptions) => lockScreen(store.get(isTabletState), options), [store]);

  useLayoutEffect(() => {
    lock();
  }, [isTablet, lock]);
  useAppState({ onChange: (status) => status === 'active' && lock() });
  useOrientation({ lockScreen: lock });

  const value = useMemo(() => ({ lockScreen: lock }), [lock]);
  return <DeviceContext.Provider value={value}>{children}</DeviceContext.Provider>;
}
