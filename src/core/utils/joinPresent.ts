/** Those texts that say something, in one. */
export const joinPresent = (parts: (string | null | undefined)[], separator: string): string =>
  parts
    .map((part) => part?.trim())
    .filter(Boolean)
    .join(separator);
