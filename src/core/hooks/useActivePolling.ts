import { useEffect } from 'react';
import { appState } from '@/platform/appState';
import { useLatest } from './useLatest';

type Poll = () => unknown;

/** `useActivePolling` outside components; the function it gives ends it. */
export function startPolling(latest: { poll: Poll }, interval: number): () => void {
  let timer: ReturnType<typeof setTimeout> | undefined;
  let isStopped = false;
  let isPolling = false;

  async function poll() {
    if (isStopped || isPolling) return;
    isPolling = true;
    try {
      await latest.poll();
    } catch {
      // The next poll comes at its usual time.
    }
    isPolling = false;
    clearTimeout(timer);
    if (!isStopped && appState.current === 'active') timer = setTimeout(poll, interval);
  }

  const subscription = appState.subscribe((status) => {
    clearTimeout(timer);
    if (status === 'active') void poll();
  });
  if (appState.current === 'active') void poll();

  return () => {
    isStopped = true;
    clearTimeout(timer);
    subscription.remove();
  };
}

/**
 * Repeats `poll` while the app is in front, `interval` ms after the last one ended.
 * A change of `restartKey` starts anew at once.
 */
export function useActivePolling(poll: Poll, interval: number, enabled = true, restartKey?: unknown): void {
  const latest = useLatest({ poll });
  useEffect(() => (enabled ? startPolling(latest, interval) : undefined), [latest, interval, enabled, restartKey]);
}
