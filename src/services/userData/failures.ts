/*
 * Records failures as a log line and as a logged error, if wanted throttled by label through a map
 * that the whole module shares; `tryApi` does so for an operation and answers null in place of its
 * error.
 */
import { logError, logLine } from '@/core/crashLog';

const WINDOW = 60_000;

const lastRecorded = new Map<string, number>();

export function recordFailure(label: string, error: unknown): void {
  const text = error instanceof Error ? `${error.name}: ${error.message}` : String(error);
  logLine(`[userDataSync] ${label} failed: ${text}`);
  logError(error instanceof Error ? error : new Error(text));
}

/** At most one record a label within the window. */
export function recordFailureThrottled(label: string, error: unknown, window = WINDOW): void {
  const now = Date.now();
  // A label without an entry counts from 0, so its first failure is recorded. A skipped failure
  // doesn't move the time: after a record at 0 s, one at 59 s is dropped and one at 60 s is
  // recorded.
  if (now - (lastRecorded.get(label) ?? 0) < window) return;
  lastRecorded.set(label, now);
  recordFailure(label, error);
}

/** The operation's result, or null when it fails. */
export async function tryApi<T>(label: string, operation: () => Promise<T>): Promise<T | null> {
  try {
    return await operation();
  } catch (error) {
    recordFailure(label, error);
    return null;
  }
}
