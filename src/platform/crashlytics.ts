export type CrashEntry = { at: number; text: string };

const KEPT = 500;
const entries: CrashEntry[] = [];

function keep(text: string): void {
  entries.push({ at: Date.now(), text });
  if (entries.length > KEPT) entries.shift();
}

/** The crash reporter; until a real one is bound the newest lines are kept in memory. */
export const crashlytics = {
  log(text: string): void {
    keep(text);
  },
  recordError(error: unknown): void {
    keep(error instanceof Error ? `${error.name}: ${error.message}` : String(error));
  },
  entries: (): readonly CrashEntry[] => entries,
};
