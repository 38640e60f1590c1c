/**
 * Ids for what people send. The answer to a failed try may only have been lost, so when the same is sent once more it
 * bears the same id, and is said once.
 */
export function createRetryIds() {
  let failed: { key: string; id: string } | undefined;
  return {
    take(key: string, create: () => string): string {
      const id = failed?.key === key ? failed.id : create();
      failed = undefined;
      return id;
    },
    giveBack(key: string, id: string): void {
      failed = { key, id };
    },
  };
}
