/** As the tools show records. */
export const toJson = (value: unknown, indent = '\t'): string => JSON.stringify(value, null, indent);
