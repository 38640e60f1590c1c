import type { FightEvent } from '@/services/records';
import { toWebAddress } from './webAddress';

export const isWatchVideoUrl = (value: unknown): value is string => toWebAddress(value) !== undefined;

/** The trimmed web link, or null for anything else. */
export const normalizeWatchVideoUrl = (value: unknown): string | null => toWebAddress(value) ?? null;

/** The full fight, else the highlights of the whole card. */
export const resolveFullFightWatchUrl = (
  event: Pick<FightEvent, 'full_fight_url' | 'full_card_highlight_url'>,
): string | null =>
  normalizeWatchVideoUrl(event.full_fight_url) ?? normalizeWatchVideoUrl(event.full_card_highlight_url);
