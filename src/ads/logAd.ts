/** Tells developers what is asked for and what comes. */
export function logAd(event: string, ...details: unknown[]): void {
  if (__DEV__) console.log(`[ADS] ${event}`, ...details);
}
