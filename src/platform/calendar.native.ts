import type { CalendarEvent, CalendarResult } from './deviceTypes';

export type { CalendarEvent, CalendarResult } from './deviceTypes';

/** Fails until a calendar SDK is bound: an event must never seem saved. */
export const presentEventCreatingDialog = (_event: CalendarEvent): Promise<CalendarResult> =>
  Promise.reject(new Error('This build has no calendar'));
