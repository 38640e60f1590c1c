import { useCallback } from 'react';
import { useAdminApiMode, type ApiMode } from '@/core/admin/flags';
import { longestPatience } from '@/core/times';
import { answerWithin } from '@/core/utils/timeout';
import { createHeaders, getApiUrl } from '../api/apiMode';
import { isRecord } from '../api/listBody';

type BarEventType = 'bar_marker_tap' | 'bar_card_open' | 'bar_marker_visible' | 'bar_directions' | 'bar_call';

export interface BarAnalyticsEvent {
  event_type: BarEventType;
  bar_id: number;
  bar_name: string;
  metadata: Record<string, unknown>;
  /** ISO 8601 in UTC. */
  timestamp: string;
}

type BarAnalyticsRecord = Omit<BarAnalyticsEvent, 'timestamp'>;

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
    return await answerWithin(longestPatience, async (signal) => {
      const response = await fetch(`${getApiUrl(stage, local, vultr)}/analytics/bar-events`, {
        method: 'POST',
        headers,
        body: JSON.stringify(event),
        signal,
      });
      const answer: unknown = await response.json().catch(() => null);
      if (response.ok) return answer ?? { success: true };
      return { success: false, error: (isRecord(answer) && answer.error) || `HTTP ${response.status}` };
    });
  } catch (error) {
    return { success: false, error: error instanceof Error ? error.message : 'Unknown error' };
  }
}

/** A map with hundreds of places must not hold up what else the app asks for. */
const AT_ONCE = 4;
const waiting: (() => Promise<unknown>)[] = [];
let running = 0;

function sendWaiting(): void {
  while (running < AT_ONCE && waiting.length > 0) {
    running += 1;
    void waiting.shift()!().then(() => {
      running -= 1;
      sendWaiting();
    });
  }
}

/** Sends the record as soon as few others are on their way. */
export function logBarAnalyticsEvent(event: BarAnalyticsRecord, getApiMode: () => ApiMode): void {
  const { stage, local, vultr } = getApiMode();
  const record = { ...event, timestamp: new Date().toISOString() };
  const send = () => sendBarAnalyticsEvent(record, stage, local, vultr);
  // What somebody did goes before what merely came into view.
  if (event.event_type === 'bar_marker_visible') waiting.push(send);
  else waiting.unshift(send);
  sendWaiting();
}

export function useBarAnalytics(): { logEvent: (event: BarAnalyticsRecord) => void } {
  const mode = useAdminApiMode();
  const logEvent = useCallback((event: BarAnalyticsRecord) => logBarAnalyticsEvent(event, () => mode), [mode]);
  return { logEvent };
}
