// Holds the automatic anonymous sign-in back while an identified sign-in or an
// account deletion runs: both leave the service without a user for a moment.
let signIns = 0;
let deletions = 0;
let generation = 0;
/** Those who wait for the end of the sign-ins. */
let waiting: (() => void)[] = [];

export function beginIdentifiedSignIn(): void {
  signIns += 1;
  generation += 1;
}

export function endIdentifiedSignIn(): void {
  signIns = Math.max(0, signIns - 1);
  if (signIns) return;
  for (const goOn of waiting) goOn();
  waiting = [];
}

/** Until then nobody can say who has the phone. */
export const identifiedSignInsEnded = (): Promise<void> =>
  new Promise((resolve) => {
    if (signIns) waiting.push(resolve);
    else resolve();
  });

export function beginAccountDeletion(): void {
  deletions += 1;
  generation += 1;
}

export function endAccountDeletion(): void {
  deletions = Math.max(0, deletions - 1);
}

export const isIdentifiedSignInInProgress = (): boolean => signIns > 0;
export const isAccountDeletionInProgress = (): boolean => deletions > 0;
export const shouldDeferAnonymousSignIn = (): boolean => signIns > 0 || deletions > 0;

/** Changes whenever an anonymous sign-in that is under way became outdated. */
export const getAnonymousSignInGeneration = (): number => generation;
