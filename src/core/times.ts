/** Time units in milliseconds; months have 30 days and years 365. */
export const second = 1000;
export const minute = 60 * second;
export const hour = 60 * minute;
export const day = 24 * hour;
export const week = 7 * day;
export const month = 30 * day;
export const year = 365 * day;

export const times = { second, minute, hour, day, week, month, year } as const;

/** How long the start waits for a service before it goes on with what the device knows. */
export const startPatience = 3 * second;

/** How long the content and the user-data service may take to answer, before the app shows what it has. */
export const answerPatience = 10 * second;

/** An answer that takes longer won't come any more. */
export const longestPatience = minute;
