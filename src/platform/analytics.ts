import { createNewestEntries } from './inner/newestEntries';

export type AnalyticsParams = Record<string, unknown>;
type AnalyticsEntry = { name: string; params?: AnalyticsParams };

const events = createNewestEntries<AnalyticsEntry>(500);

/** Keeps the newest events in memory. */
export const analyticsService = {
  async logEvent(name: string, params?: AnalyticsParams): Promise<void> {
    events.add({ name, params });
  },
  entries: events.entries,
};
