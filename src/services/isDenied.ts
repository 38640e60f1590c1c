/** As the documents refuse a question or a write: another try can't help. */
export const isDenied = (error: unknown): boolean =>
  /\/(permission-denied|invalid-argument)$/.test(String((error as { code?: unknown } | null)?.code));
