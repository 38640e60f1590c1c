/** `Object.keys` with the record's own key type. */
export const keys = <T extends object>(record: T) => Object.keys(record) as (keyof T & string)[];

/** `Object.entries` with the record's own key type. */
export const entries = <T extends object>(record: T) =>
  Object.entries(record) as { [K in keyof T & string]: [K, T[K]] }[keyof T & string][];
