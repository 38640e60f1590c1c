import { useLayoutEffect, useState } from 'react';
import { appState, type AppStateStatus } from '@/platform/appState';
import { useLatest } from './useLatest';

/** The application state; `onChange` hears every change before the component is drawn with it. */
export function useAppState({ onChange }: { onChange?: (status: AppStateStatus) => void } = {}): {
  status: AppStateStatus;
} {
  const [status, setStatus] = useState<AppStateStatus>(appState.current);
  const latest = useLatest({ onChange });
  useLayoutEffect(() => {
    const subscription = appState.subscribe((next) => {
      latest.onChange?.(next);
      setStatus(next);
    });
    return () => subscription.remove();
  }, [latest]);
  return { status };
}
