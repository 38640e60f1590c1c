/**
 * Ids for what people send. The answer to a failed try may only have been lost, so when the same is sent once more it
 * bears the same id, and is said once.
 */
export function createRetryIds<Id extends string = string>() {
  const failed = new Map<string, Id>();
  return {
    take(key: string, create: () => Id): Id {
      const id = failed.get(key) ?? create();
      failed.delete(key);
      return id;
    },
    giveBack: (key: string, id: Id): void => void failed.set(key, id),
  };
}
