import { serviceNow } from '../serviceTime';

const FIRST_MILLISECONDS = 1_000_000_000_000;

/** End of a ban or a mute in epoch ms; older records hold seconds. Nothing when there is none. */
export function moderationExpiryMs(value: unknown): number | null {
  if (typeof value !== 'number' || !Number.isFinite(value) || value === 0) return null;
  return value < FIRST_MILLISECONDS ? value * 1000 : value;
}

export function isModerationActive(value: unknown, now: number = serviceNow()): boolean {
  const expiry = moderationExpiryMs(value);
  return expiry !== null && expiry > now;
}
