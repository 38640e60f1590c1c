import { os } from './os';
import { outsideLog } from './standIns/outsideLog';
import { systemUi } from './standIns/systemUi';
import type { CalendarEvent, CalendarResult } from './types/device';

export type { CalendarEvent, CalendarResult } from './types/device';

const localTime = (iso: string): string =>
  new Date(iso).toLocaleString([], { dateStyle: 'medium', timeStyle: 'short' });

/** The system's new-event dialog, filled in; the user saves or cancels it. */
export const presentEventCreatingDialog = (event: CalendarEvent): Promise<CalendarResult> =>
  new Promise((resolve) => {
    const fields = [
      ['Title', event.title],
      ['Starts', localTime(event.startDate)],
      ['Ends', localTime(event.endDate)],
      ['Location', event.location],
      ['URL', event.url],
      ['Notes', event.notes],
    ] as const;
    systemUi.show({
      look: 'sheet',
      title: 'New event',
      fields: fields.flatMap(([label, value]) => (value ? [{ label, value }] : [])),
      buttons: [{ text: 'Save' }, { text: 'Cancel', style: 'cancel' }],
      isCancelable: true,
      onAnswer(index) {
        const isSaved = index === 0;
        if (isSaved) outsideLog.add('calendar', event);
        if (os === 'android') resolve({ action: 'DONE' });
        else resolve({ action: isSaved ? 'SAVED' : 'CANCELED' });
      },
    });
  });
