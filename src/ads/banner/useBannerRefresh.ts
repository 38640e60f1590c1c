import { useEffect } from 'react';
import { useAppState, useLatest } from '@/core/hooks';

export type RefreshReason = 'focus' | 'foreground' | 'interval';

type BannerRefresh = { isFocused: boolean; intervalMs: number; onRefresh: (reason: RefreshReason) => void };

/** Asks for a fresh ad whenever somebody comes to look at it, and again and again while they do. */
export function useBannerRefresh({ isFocused, intervalMs, onRefresh }: BannerRefresh): void {
  const latest = useLatest({ onRefresh });
  useEffect(() => {
    if (isFocused) latest.onRefresh('focus');
  }, [isFocused, latest]);
  useEffect(() => {
    if (!isFocused) return undefined;
    const timer = setInterval(() => latest.onRefresh('interval'), intervalMs);
    return () => clearInterval(timer);
  }, [isFocused, intervalMs, latest]);
  useAppState({ onChange: (status) => status === 'active' && isFocused && onRefresh('foreground') });
}
