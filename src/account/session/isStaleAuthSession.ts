const STALE_CODES = new Set([
  'auth/user-not-found',
  'auth/user-disabled',
  'auth/user-token-expired',
  'auth/invalid-user-token',
  'auth/user-mismatch',
]);

/** True for errors that say the account stored on this device is gone for good. */
export function isStaleAuthSession(error: unknown): boolean {
  const { code } = (error ?? {}) as { code?: unknown };
  if (STALE_CODES.has(String(code))) return true;
  const message = error instanceof Error ? error.message : String(error);
  return message.includes('user-not-found') || message.includes('user-token-expired');
}
