import type { CalendarEvent, CalendarResult } from './types/device';

export type { CalendarEvent, CalendarResult } from './types/device';

/** Fails until a calendar SDK is bound: an event must never seem saved. */
export const presentEventCreatingDialog = (_event: CalendarEvent): Promise<CalendarResult> =>
  Promise.reject(new Error('This build has no calendar'));
