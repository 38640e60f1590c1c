import { timeout } from '@/core/utils/timeout';

const GATHERING = 100;
let gathered: Promise<void> | undefined;

/** Cards come into a list a few at a time; waiting for this, they ask together. */
export const gather = (): Promise<void> =>
  (gathered ??= timeout(GATHERING).finally(() => {
    gathered = undefined;
  }));
