import { type CalendarDialogResultActions, createEventInCalendarAsync } from 'expo-calendar/legacy';
import type { CalendarEvent, CalendarResult } from './types/device';

export type { CalendarEvent, CalendarResult } from './types/device';

const RESULTS: Partial<Record<`${CalendarDialogResultActions}`, CalendarResult['action']>> = {
  saved: 'SAVED',
  done: 'DONE',
};

export async function presentEventCreatingDialog(event: CalendarEvent): Promise<CalendarResult> {
  // In a task of its own Android's calendar would answer at once.
  const { action } = await createEventInCalendarAsync(event, { startNewActivityTask: false });
  return { action: RESULTS[action] ?? 'CANCELED' };
}
