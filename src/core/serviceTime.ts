import { getNumber, setValue } from './persisted';
import { second } from './times';

const KEY = 'service_time_offset';

/** So far the services' clock is ahead of the device's, as far as is known. */
let offset: number | undefined;

const getOffset = (): number => {
  const stored = (offset ??= getNumber(KEY) ?? 0);
  return Number.isFinite(stored) ? stored : 0;
};

/**
 * The services' time, whatever the device's clock says: for what others see, and for what gets old.
 * What only concerns the person with the device follows the device.
 */
export const serviceNow = (): number => Date.now() + getOffset();

let latest = 0;

/** The time for what is written here: two things in one moment keep their order. */
export function nextServiceTime(): number {
  const now = serviceNow();
  const isAtOnce = latest >= now && latest < now + second;
  latest = isAtOnce ? latest + 1 : now;
  return latest;
}

type Answer = { headers?: { get(name: string): string | null } };

/** An answer that may have waited somewhere tells an old time. */
const isKept = (headers: NonNullable<Answer['headers']>): boolean =>
  Number(headers.get('age')) > 0 || /max-age=0*[1-9]/.test(headers.get('cache-control') ?? '');

/** Learns the services' time from an answer. A device that is right to the second keeps its own. */
export function learnServiceTime({ headers }: Answer, sentAt: number, receivedAt = Date.now()): void {
  const date = headers && !isKept(headers) ? Date.parse(headers.get('date') ?? '') : Number.NaN;
  if (Number.isNaN(date) || receivedAt < sentAt) return;
  const known = getOffset();
  // The date leaves out the part of the second.
  const next = Math.max(date - receivedAt, Math.min(known, date + second - sentAt));
  if (next === known) return;
  offset = next;
  if (Math.abs(next - (getNumber(KEY) ?? 0)) >= second) setValue(KEY, next);
}
