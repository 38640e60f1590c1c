import { crashlytics } from '@/platform/crashlytics';

/** A text for any thrown value, also for one that JSON can't hold. */
export function errorText(error: unknown): string {
  const { code, message } = (error ?? {}) as { code?: unknown; message?: unknown };
  if (typeof message === 'string') return code === undefined ? message : `${String(code)}: ${message}`;
  try {
    return typeof error === 'string' ? error : (JSON.stringify(error) ?? String(error));
  } catch {
    return String(error);
  }
}

/** Addresses and credentials stay out of the log, also when a server puts them into its message. */
const redact = (text: string): string =>
  text
    .replace(/[^\s@<>"']+@[^\s@<>"']+/g, '<address>')
    .replace(/\bBearer\s+\S+/gi, 'Bearer <token>')
    .replace(/[\w.:~+-]{60,}/g, '<token>');

/** Writes one line to the crash log; never fails. */
export function logLine(text: string): void {
  try {
    crashlytics.log(redact(text));
  } catch {
    // Nobody is left to tell.
  }
}

export function logError(error: unknown): void {
  try {
    const text = error instanceof Error ? error.message : errorText(error);
    const safe = redact(text);
    crashlytics.recordError(error instanceof Error && safe === text ? error : new Error(safe));
  } catch {
    // Nobody is left to tell.
  }
}
