/**
 * Ids for what people send. The answer to a failed try may only have been lost, so when the same is sent once more it
 * bears the same id, and is said once.
 */
export function createRetryIds() {
  const failed = new Map<string, string>();
  return {
    take(key: string, create: () => string): string {
      const id = failed.get(key) ?? create();
      failed.delete(key);
      return id;
    },
    giveBack: (key: string, id: string): void => void failed.set(key, id),
  };
}
