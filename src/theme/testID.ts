type TestProperties = { accessibilityLabel: string; testId: string; testID: string };

/** The test properties of an element; none without an id. */
export const testID = (id?: string, label?: string): Partial<TestProperties> =>
  id ? { accessibilityLabel: label ?? id, testId: id, testID: id } : {};
