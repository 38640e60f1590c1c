import type { TextKey, Translate } from '@/core/shared/text';
import { formatChicagoClockLabel, formatChicagoScheduleLabel, parseChicagoInstant, type TimeValue } from '@/core/utils';
import { isMainSectionTitle, type UndercardSection } from './parseUndercardInfo';

/** The content service writes these in English. */
const SECTION_TITLES = new Map<string, TextKey>([
  ['main card', 'boxersUndercard.main'],
  ['undercard', 'boxersUndercard.under'],
  ['prelims', 'boxersUndercard.prelims'],
  ['preliminary card', 'boxersUndercard.prelims'],
  ['early prelims', 'boxersUndercard.earlyPrelims'],
]);

export function localizeCardSectionTitle(title: string, t: Translate): string {
  const key = SECTION_TITLES.get(title.trim().toLowerCase());
  return key ? t(key) : title;
}

export function localizeRoundsLabel(text: string, t: Translate): string {
  const [, count] = /^(\d+)(?:\s*rounds?)?$/i.exec(text.trim()) ?? [];
  return count ? t('fight.rounds', { count: Number(count) }) : text;
}

/** When a bout starts, in the device's zone; as written when it is no time ("After the main event"). */
export function formatBoutStartTime(note: string | undefined, anchor: TimeValue): string | null {
  const text = note?.trim();
  return text ? (formatChicagoClockLabel(text, anchor) ?? text) : null;
}

/** When a section starts. The main section and the first one start with the event unless they say more. */
export function formatSectionStart(
  { title, startTime }: UndercardSection,
  isFirst: boolean,
  eventStart: number | undefined,
): string | null {
  const text = startTime?.trim();
  if (text) return formatChicagoScheduleLabel(text, eventStart) ?? text;
  return isFirst || isMainSectionTitle(title) ? formatChicagoScheduleLabel(eventStart) : null;
}

/** The instant whose date the bouts of a section take. A section's bare clock time has its own from the event. */
export const getSectionAnchor = ({ startTime }: UndercardSection, eventStart: number | undefined): TimeValue =>
  parseChicagoInstant(startTime, eventStart)?.valueOf() ?? eventStart;
