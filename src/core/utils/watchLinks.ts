import type { FightEvent } from '@/services/records';

export const isWatchVideoUrl = (value: unknown): value is string =>
  typeof value === 'string' && /^https?:\/\//i.test(value.trim());

/** The trimmed web link, or null for anything else. */
export const normalizeWatchVideoUrl = (value: unknown): string | null => (isWatchVideoUrl(value) ? value.trim() : null);

/** The full fight, else the highlights of the whole card. */
export const resolveFullFightWatchUrl = (
  event: Pick<FightEvent, 'full_fight_url' | 'full_card_highlight_url'>,
): string | null =>
  normalizeWatchVideoUrl(event.full_fight_url) ?? normalizeWatchVideoUrl(event.full_card_highlight_url);
