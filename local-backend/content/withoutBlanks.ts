const isBlank = (value: unknown): boolean =>
  value === null || value === undefined || value === '' || (Array.isArray(value) && value.length === 0);

/** The service sends no more than it has: a field without a value is left out of its record. */
function recordWithoutBlanks(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(recordWithoutBlanks);
  if (typeof value !== 'object' || value === null) return value;
  const fields = Object.entries(value).filter(([, field]) => !isBlank(field));
  return Object.fromEntries(fields.map(([name, field]) => [name, recordWithoutBlanks(field)]));
}

/** The same for a whole answer, whose list may be empty. */
export const withoutBlanks = (answer: object): object =>
  'data' in answer ? { ...answer, data: recordWithoutBlanks(answer.data) } : answer;
