/** `Object.keys` with the record's own key type. */
export const keys = <T extends object>(record: T) => Object.keys(record) as (keyof T & string)[];

/** Without what comes again later: a record that moved between two pages of a list comes with both. */
export function latestOnly<T>(items: readonly T[], keyOf: (item: T) => unknown): T[] {
  const lastPlaces = new Map(items.map((item, index) => [keyOf(item), index]));
  return items.filter((item, index) => lastPlaces.get(keyOf(item)) === index);
}

/** `Object.entries` with the record's own key type. */
export const entries = <T extends object>(record: T) =>
  Object.entries(record) as { [K in keyof T & string]: [K, T[K]] }[keyof T & string][];
