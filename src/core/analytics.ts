import { analyticsService, type AnalyticsParams } from '@/platform/analytics';

const MAX_NAME = 40;

/** Event names hold letters, digits and "_", begin with a letter and end at 40 characters. */
function toEventName(name: string): string {
  const plain = name
    .normalize('NFKD')
    .replace(/\p{M}+/gu, '')
    .replace(/[^A-Za-z0-9]+/g, '_')
    .replace(/^[^A-Za-z]+/, '')
    .slice(0, MAX_NAME)
    .replace(/_+$/, '');
  return plain || 'event';
}

export const analytics = {
  log(eventName: string, params?: AnalyticsParams): void {
    try {
      analyticsService.logEvent(eventName, params).catch(() => {});
    } catch {
      // Usage figures never get in a caller's way.
    }
  },
  /** For names built from content, such as a post's title. */
  logFixName(name: string): void {
    analytics.log(toEventName(name));
  },
};
