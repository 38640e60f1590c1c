import { crashlytics } from '@/platform/crashlytics';

/** A text for any thrown value, also for one that JSON can't hold. */
export function errorText(error: unknown): string {
  if (error instanceof Error) {
    const { code } = error as { code?: unknown };
    return code === undefined ? error.message : `${String(code)}: ${error.message}`;
  }
  try {
    return typeof error === 'string' ? error : (JSON.stringify(error) ?? String(error));
  } catch {
    return String(error);
  }
}

/** Writes one line to the crash log; never fails. */
export function logLine(text: string): void {
  try {
    crashlytics.log(text);
  } catch {
    // Nobody is left to tell.
  }
}

export function logError(error: unknown): void {
  try {
    crashlytics.recordError(error);
  } catch {
    // Nobody is left to tell.
  }
}
