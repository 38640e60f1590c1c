export type AnalyticsParams = Record<string, unknown>;
export type AnalyticsEntry = { name: string; params?: AnalyticsParams };

const KEPT = 500;
const entries: AnalyticsEntry[] = [];

/** The analytics service; until a real one is bound the newest events are kept in memory. */
export const analyticsService = {
  async logEvent(name: string, params?: AnalyticsParams): Promise<void> {
    entries.push({ name, params });
    if (entries.length > KEPT) entries.shift();
  },
  entries: (): readonly AnalyticsEntry[] => entries,
};
