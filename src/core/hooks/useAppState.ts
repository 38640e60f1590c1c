/*
 * Reads the app's state as an external store, and beside that passes changes on to an optional
 * callback.
 */
import { useLayoutEffect, useSyncExternalStore } from 'react';
import { appState, type AppStateStatus } from '@/platform/appState';
import { useLatest } from './useLatest';

/**
 * Kept outside the hook, as a new function in every drawing would make React subscribe again each
 * time.
 */
const subscribe = (onChange: () => void) => {
  const subscription = appState.subscribe(onChange);
  return () => subscription.remove();
};

/** The application state; `onChange` hears every change before the component is drawn with it. */
export function useAppState({ onChange }: { onChange?: (status: AppStateStatus) => void } = {}): {
  status: AppStateStatus;
} {
  const latest = useLatest({ onChange });
  // Layout effects run before the passive effect in which `useSyncExternalStore` subscribes, so
  // this listener is added first.
  useLayoutEffect(() => {
    const subscription = appState.subscribe((next) => latest.onChange?.(next));
    return () => subscription.remove();
  }, [latest]);
  return { status: useSyncExternalStore(subscribe, () => appState.current) };
}
