import { getNumber, setValue } from './persisted';
import { minute, second } from './times';

const KEY = 'service_time_offset';
const TOLD_KEY = 'service_time_told';

/** So far the services' clock is ahead of the device's, as far as is known. */
let offset: number | undefined;

/** What the services said last. */
let told: number | undefined;
let isTold = false;

/** Whether a service has told the time in this run. Until then it may be as wrong as the device's clock. */
export const isServiceTimeTold = (): boolean => isTold;

const getStored = (key: string): number => {
  const stored = getNumber(key) ?? 0;
  return Number.isFinite(stored) ? stored : 0;
};

function getOffset(): number {
  offset ??= getStored(KEY);
  told ??= getStored(TOLD_KEY);
  // Time never goes back, so the device's clock was set since. It counts as right until an answer says otherwise.
  if (Date.now() + offset < told) offset = Math.max(0, told - Date.now());
  return offset;
}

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
  told = date;
  isTold = true;
  if (Math.abs(date - getStored(TOLD_KEY)) >= minute) setValue(TOLD_KEY, date);
  const known = offset ?? getStored(KEY);
  // The date leaves out the part of the second.
  const next = Math.max(date - receivedAt, Math.min(known, date + second - sentAt));
  if (next === known) return;
  offset = next;
  if (Math.abs(next - getStored(KEY)) >= second) setValue(KEY, next);
}
