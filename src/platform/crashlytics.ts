import { createNewestEntries } from './inner/newestEntries';

type CrashEntry = { at: number; text: string };

const lines = createNewestEntries<CrashEntry>(500);

/** Keeps the newest lines in memory. */
export const crashlytics = {
  log(text: string): void {
    lines.add({ at: Date.now(), text });
  },
  recordError(error: unknown): void {
    crashlytics.log(error instanceof Error ? `${error.name}: ${error.message}` : String(error));
  },
  entries: lines.entries,
};
