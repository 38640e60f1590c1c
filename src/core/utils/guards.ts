export const isString = (value: unknown): value is string => typeof value === 'string';

export const isNumber = (value: unknown): value is number => typeof value === 'number' && !Number.isNaN(value);

export const isNonNullable = <T>(value: T): value is NonNullable<T> => value !== null && value !== undefined;

/** The value as a number; one that can't be read gives the fallback, a missing one 0 without it. */
export function toNumber(value: unknown, fallback = 0): number {
  if (value === null || value === undefined || value === '') return fallback;
  const number = Number(value);
  return Number.isNaN(number) ? fallback : number;
}

/** An absolute web address. */
export const isUrl = (value: unknown): value is string =>
  isString(value) && /^https?:\/\/[^\s/?#]+\S*$/i.test(value.trim());
