/*
 * Puts a fight event into the device's calendar through the system's own dialog. One function
 * builds the notes from markdown and links; the other takes the finished entry, asks for
 * permission, opens the dialog and reduces its answer to one of three outcomes. The caller passes
 * the notes on from the first to the second.
 */
import { presentEventCreatingDialog } from '@/platform/calendar';
import { os } from '@/platform/os';
import { PERMISSIONS, permissions } from '@/platform/permissions';
import { hour } from '../times';
import { cutText } from './cutText';
import { joinPresent } from './joinPresent';
import { markdownToText } from './markdownToText';
import { permissionsAlert } from './permissions';

export type FightEventCalendarEntry = {
  title: string;
  start_at: number;
  finish_at?: number | null;
  location?: string | null;
  notes?: string;
  url?: string | null;
};

type CalendarOutcome = 'saved' | 'canceled' | 'permission_denied';

type Text = string | null | undefined;

type CalendarNotes = {
  /** Markdown. */
  description?: Text;
  /** Markdown. */
  how_to_watch_text?: Text;
  watch_online_link?: Text;
  ticket_price?: Text;
  tickets_url?: Text;
  /** The event's public page. */
  eventUrl?: Text;
};

const MAX_NOTES = 3500;

function plainText(markdown: Text): string {
  // Line ends are unified first, because the patterns below look for \n alone. Blanks before a
  // line end go next, so that lines of mere blanks count as empty when the runs are shortened.
  return markdownToText((markdown ?? '').replaceAll('\r\n', '\n'))
    .replace(/[ \t]+\n/g, '\n')
    .replace(/\n{3,}/g, '\n\n')
    .trim();
}

/**
 * Without content the title goes too, so no heading stands alone.
 */
const section = (title: string, content: string): string => (content ? `${title}\n${content}` : '');

/** The notes of the calendar entry; nothing when there is nothing to note. */
export function buildFightEventCalendarNotes(notes: CalendarNotes): string | undefined {
  const text = joinPresent(
    [
      plainText(notes.description),
      section('How to watch:', plainText(notes.how_to_watch_text)),
      section('Watch online:', joinPresent([notes.watch_online_link], '\n')),
      section('Tickets:', joinPresent([notes.ticket_price, notes.tickets_url], '\n')),
      notes.eventUrl,
    ],
    '\n\n',
  );
  if (!text) return undefined;
  // One character is kept free for the ellipsis.
  return text.length > MAX_NOTES ? `${cutText(text, MAX_NOTES - 1)}…` : text;
}

/**
 * Only tests for content: the text itself is passed on untrimmed.
 */
const isFilled = (text: Text): text is string => Boolean(text?.trim());

/** Opens the device's new-event dialog, filled in; the user saves or cancels it. */
export async function presentFightEventInDeviceCalendar(entry: FightEventCalendarEntry): Promise<CalendarOutcome> {
  // iOS is asked for write access only, as nothing is read back.
  const permission = os === 'ios' ? PERMISSIONS.IOS.CALENDARS_WRITE_ONLY : PERMISSIONS.ANDROID.WRITE_CALENDAR;
  const statuses = await permissions.requestMultiple([permission]);
  if (statuses[permission] !== 'granted') {
    await permissionsAlert({ nameOpenSettings: 'calendar' });
    return 'permission_denied';
  }
  const { title, start_at: start, finish_at: finish, location, notes, url } = entry;
  // A finish that is absent, or not after the start, becomes one hour after it: 20:00 to 20:00
  // ends at 21:00.
  const end = Number.isFinite(finish) && finish! > start ? finish! : start + hour;
  const { action } = await presentEventCreatingDialog({
    title,
    startDate: new Date(start).toISOString(),
    endDate: new Date(end).toISOString(),
    ...(isFilled(location) && { location }),
    ...(isFilled(notes) && { notes }),
    ...(isFilled(url) && { url }),
    allDay: false,
  });
  // Only what is known to be saved counts as saved.
  return action === 'CANCELED' || action === 'DONE' ? 'canceled' : 'saved';
}
