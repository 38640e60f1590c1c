import { useState } from 'react';
import type { AdBannerProps } from '@/platform/AdBanner';

/** What the banner of a card last told; it stays while the card is closed and the next banner loads. */
export function useBannerReports() {
  const [event, setEvent] = useState<{ name: string; info: string }>();
  const [error, setError] = useState<string>();
  const handlers: Pick<AdBannerProps, 'onAdLoaded' | 'onSizeChange' | 'onAdFailedToLoad' | 'onAppEvent'> = {
    onAdLoaded: () => setError(undefined),
    onSizeChange() {},
    onAdFailedToLoad: ({ message }) => setError(message),
    onAppEvent: setEvent,
  };
  return { event, error, handlers };
}
