/*
 * Checks that the queue for bar events sends four at a time, and that requests which never get an
 * answer give their places to the waiting ones in the end.
 */
import { minute } from '@/core/times';
import { standInContentService } from '@/testing/contentService';
import { logBarAnalyticsEvent } from './barAnalytics';

test('four that hang hold up the others for a minute, not for good', async () => {
  jest.useFakeTimers();
  const service = standInContentService();
  service.isSilent = true;
  const mode = { stage: false, local: false, vultr: false };
  for (let bar_id = 1; bar_id <= 6; bar_id += 1) {
    logBarAnalyticsEvent({ event_type: 'bar_marker_visible', bar_id, bar_name: '', metadata: {} }, () => mode);
  }
  const sent = () => service.requests.map(({ body }) => JSON.parse(body!).bar_id);
  // After 30 seconds none is given up yet; 90 seconds in, 5 and 6 have moved up.
  await jest.advanceTimersByTimeAsync(minute / 2);
  expect(sent()).toEqual([1, 2, 3, 4]);
  await jest.advanceTimersByTimeAsync(minute);
  expect(sent()).toEqual([1, 2, 3, 4, 5, 6]);
  jest.useRealTimers();
});
