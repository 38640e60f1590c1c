/*
 * Both handlers log first, wait for the link to open, and only then set the back action for the
 * ad, so an opening that throws sets none.
 */
import { analytics } from '@/core/analytics';
import { useAd } from '@/core/shared/adContext';
import { addressFormat, showLocation } from '@/core/utils';
import { openURL } from '@/platform/linking';
import { api } from '@/services/api';
import type { BarsData } from '@/services/records';

/** Calls a place, or shows the way there. */
export function useBar({
  id,
  name,
  address,
  phone,
}: Pick<BarsData['attributes'], 'id' | 'name' | 'address' | 'phone'>) {
  const { logEvent } = api.useBarAnalytics();
  const { setIsBackAction } = useAd();

  const onGetDirections = async (): Promise<void> => {
    const query = addressFormat(address);
    const { coordinates } = address;
    // Without a name only the logging is skipped; the way is still shown.
    if (name) {
      analytics.log('bar_directions', { name });
      const metadata = { address: query, coordinates };
      logEvent({ event_type: 'bar_directions', bar_id: id, bar_name: name, metadata });
    }
    await showLocation({ query, coordinates });
    setIsBackAction('bar_action', true);
  };

  const onCallBar = async (): Promise<void> => {
    // Stricter than directions: a missing name stops the call itself, not just its reports.
    if (!phone || !name) return;
    analytics.log('bar_call', { name, phone });
    logEvent({ event_type: 'bar_call', bar_id: id, bar_name: name, metadata: { phone } });
    await openURL(`tel://${phone}`);
    setIsBackAction('bar_action', true);
  };

  return { onGetDirections, onCallBar };
}
