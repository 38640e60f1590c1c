import { useCallback } from 'react';
import { useAdminApiMode, type ApiMode } from '@/core/admin/flags';
import { createHeaders, getApiUrl } from '../api/apiMode';
import { isRecord } from '../api/listBody';

export type BarEventType = 'bar_marker_tap' | 'bar_card_open' | 'bar_marker_visible' | 'bar_directions' | 'bar_call';

export interface BarAnalyticsEvent {
  event_type: BarEventType;
  bar_id: number;
  bar_name: string;
  metadata: Record<string, unknown>;
  /** ISO 8601 in UTC. */
  timestamp: string;
}

export type BarAnalyticsRecord = Omit<BarAnalyticsEvent, 'timestamp'>;

/** Resolves with the service's answer, or with {success: false, error}; never rejects. */
export async function sendBarAnalyticsEvent(
  event: BarAnalyticsEvent,
  stage = false,
  local = false,
  vultr = false,
): Promise<unknown> {
  try {
    const headers = await createHeaders({
      vultr,
      local,
      stage: stage && !vultr && !local,
      headers: { 'Content-Type': 'application/json' },
    });
    const response = await fetch(`${getApiUrl(stage, local, vultr)}/analytics/bar-events`, {
      method: 'POST',
      headers,
      body: JSON.stringify(event),
    });
    if (response.ok) return await response.json();
    const answer: unknown = await response.json().catch(() => null);
    return { success: false, error: (isRecord(answer) && answer.error) || `HTTP ${response.status}` };
  } catch (error) {
    return { success: false, error: error instanceof Error ? error.message : 'Unknown error' };
  }
}

export function logBarAnalyticsEvent(event: BarAnalyticsRecord, getApiMode: () => ApiMode): void {
  const { stage, local, vultr } = getApiMode();
  void sendBarAnalyticsEvent({ ...event, timestamp: new Date().toISOString() }, stage, local, vultr);
}

export function useBarAnalytics(): { logEvent: (event: BarAnalyticsRecord) => void } {
  const mode = useAdminApiMode();
  const logEvent = useCallback((event: BarAnalyticsRecord) => logBarAnalyticsEvent(event, () => mode), [mode]);
  return { logEvent };
}
