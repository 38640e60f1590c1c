/** A list that forgets its oldest entries once it holds `limit` of them. */
export function createNewestEntries<T>(limit: number) {
  const entries: T[] = [];
  return {
    add(entry: T): void {
      entries.push(entry);
      if (entries.length > limit) entries.shift();
    },
    entries: (): readonly T[] => entries,
    clear: (): void => void entries.splice(0),
  };
}
