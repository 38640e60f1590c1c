import { useEffect } from 'react';
import { useAppState, useLatest } from '@/core/hooks';
import { appState } from '@/platform/appState';

export type RefreshReason = 'focus' | 'foreground' | 'interval';

type BannerRefresh = { isFocused: boolean; intervalMs: number; onRefresh: (reason: RefreshReason) => void };

/** Asks for a fresh ad whenever somebody comes to look at it, and again and again while they do. */
export function useBannerRefresh({ isFocused, intervalMs, onRefresh }: BannerRefresh): void {
  const latest = useLatest({ onRefresh });
  const { status } = useAppState({
    onChange: (next) => next === 'active' && isFocused && onRefresh('foreground'),
  });
  const isSeen = isFocused && status === 'active';
  useEffect(() => {
    // Whoever returns to the app gets one by that.
    if (isFocused && appState.current === 'active') latest.onRefresh('focus');
  }, [isFocused, latest]);
  useEffect(() => {
    if (!isSeen) return undefined;
    const timer = setInterval(() => latest.onRefresh('interval'), intervalMs);
    return () => clearInterval(timer);
  }, [isSeen, intervalMs, latest]);
}
