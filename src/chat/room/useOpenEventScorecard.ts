/*
 * Loads an event, finds its main network and opens the scorecard screen with both. A failure is
 * only logged, so the returned promise still resolves.
 */
import { useCallback, useRef } from 'react';
import { useAdminApiMode } from '@/core/admin/flags';
import { errorText, logLine } from '@/core/crashLog';
import { useAppNavigation } from '@/core/shared/navigation';
import { api } from '@/services/api';

/** Opens the user's scorecard of the event that a room belongs to. */
export function useOpenEventScorecard(eventId: string): () => Promise<void> {
  const mode = useAdminApiMode();
  const navigation = useAppNavigation();
  // A ref rather than state: a second tap is turned away at once, before any new render.
  const isOpening = useRef(false);
  return useCallback(async () => {
    if (isOpening.current) return;
    isOpening.current = true;
    try {
      const fight = await api.eventsId(eventId, mode);
      const networks = Array.isArray(fight.networks) ? fight.networks : [];
      const main = networks.find(({ alias }) => alias === fight.main_network_alias);
      navigation.navigate('MyScorecards', { fight, networkParams: { main_network_id: main?.id ?? null, networks } });
    } catch (error) {
      logLine(`Scorecard open from chat failed: ${errorText(error)}`);
    }
    // Reached after a failure too, since the catch swallows it; otherwise one error would block
    // later taps.
    isOpening.current = false;
  }, [eventId, mode, navigation]);
}
