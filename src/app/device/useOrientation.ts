/*
 * Listens for changes of the screen's size, and stores the orientation when it differs from the
 * stored one. Until the app is ready, such a turn also asks for the lock, which is renewed only if
 * the auto-rotate setting has changed since the last turn.
 */
import { useEffect, useRef } from 'react';
import { Dimensions, type ScaledSize } from 'react-native';
import { logLine } from '@/core/crashLog';
import { appReadyState } from '@/core/shared/appAtoms';
import { getOrientation, orientationState } from '@/core/shared/layout';
import { store } from '@/core/store';
import type { LockScreenOptions } from '@/core/utils/lockScreen';

/** Follows the screen's orientation; while the app starts, a turn may renew the lock. */
export function useOrientation({ lockScreen }: { lockScreen: (options: LockScreenOptions) => void }): void {
  // Undefined at first, so the first answer counts as new whether it is true or false.
  const lastAutoRotate = useRef<boolean>(undefined);

  useEffect(() => {
    const subscription = Dimensions.addEventListener(
      'change',
      ({ screen, window }: { screen?: ScaledSize; window: ScaledSize }) => {
        const orientation = getOrientation(screen ?? window);
        // Size changes that keep the orientation end here, without a log line or a lock.
        if (orientation === store.get(orientationState)) return;
        logLine(`orientation ${orientation}`);
        if (!store.get(appReadyState)) {
          lockScreen({
            isMakeLockScreen: (autoRotate) => {
              const isNew = autoRotate !== lastAutoRotate.current;
              lastAutoRotate.current = autoRotate;
              return isNew;
            },
          });
        }
        store.set(orientationState, orientation);
      },
    );
    return () => subscription.remove();
  }, [lockScreen]);
}
