import { logError, logLine } from '@/core/crashLog';

const WINDOW = 60_000;

const lastRecorded = new Map<string, number>();

/** Addresses and credentials stay out of every log, also when a server puts them into its message. */
const redact = (text: string): string =>
  text
    .replace(/[^\s@<>"']+@[^\s@<>"']+/g, '<address>')
    .replace(/\bBearer\s+\S+/gi, 'Bearer <token>')
    .replace(/[\w.:~+-]{60,}/g, '<token>');

export function recordFailure(label: string, error: unknown): void {
  const text = error instanceof Error ? `${error.name}: ${error.message}` : String(error);
  const safe = redact(text);
  logLine(`[userDataSync] ${label} failed: ${safe}`);
  logError(error instanceof Error && safe === text ? error : new Error(safe));
}

/** At most one record a label within the window. */
export function recordFailureThrottled(label: string, error: unknown, window = WINDOW): void {
  const now = Date.now();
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
