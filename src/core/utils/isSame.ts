import { isDayjs } from 'dayjs';

const isObject = (value: unknown): value is object => typeof value === 'object' && value !== null;

/** Records from a refresh are new objects, mostly with the content that was there before. */
export function isSame(a: unknown, b: unknown): boolean {
  if (Object.is(a, b)) return true;
  if (!isObject(a) || !isObject(b)) return false;
  if (isDayjs(a)) return isDayjs(b) && Object.is(a.valueOf(), b.valueOf());
  const keys = Object.keys(a) as never[];
  return keys.length === Object.keys(b).length && keys.every((key) => isSame(a[key], b[key]));
}
