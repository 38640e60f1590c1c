import { getAnalytics, logEvent } from '@react-native-firebase/analytics';

export type AnalyticsParams = Record<string, unknown>;

export const analyticsService = {
  logEvent: (name: string, params?: AnalyticsParams): Promise<void> => logEvent(getAnalytics(), name, params),
};
