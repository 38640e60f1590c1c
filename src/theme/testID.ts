type TestProperties = { accessibilityLabel: string; testId: string; testID: string };

/** The test properties of an element; none without an id. */
export const testID = (id?: string, label?: string): Partial<TestProperties> =>
  id ? { accessibilityLabel: label ?? id, testId: id, testID: id } : {};

/**
 * Of a box that only tests look for: screen readers pass over it, and stop at what is in it.
 * What scrolls takes a plain `testID` instead, because they have to find it.
 */
export const testBox = (id?: string, label?: string) =>
  id ? { accessibilityLabel: label, testId: id, testID: id, importantForAccessibility: 'no' as const } : {};
