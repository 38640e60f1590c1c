/** The trimmed address of a web page; nothing for anything else. */
export const toWebAddress = (value: unknown): string | undefined =>
  typeof value === 'string' && /^https?:\/\//i.test(value.trim()) ? value.trim() : undefined;
