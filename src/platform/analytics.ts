import { createNewestEntries } from './inner/newestEntries';

export type AnalyticsParams = Record<string, unknown>;
export type AnalyticsEntry = { name: string; params?: AnalyticsParams };

const events = createNewestEntries<AnalyticsEntry>(500);

/** The analytics service; until a real one is bound the newest events are kept in memory. */
export const analyticsService = {
  async logEvent(name: string, params?: AnalyticsParams): Promise<void> {
    events.add({ name, params });
  },
  entries: events.entries,
};
