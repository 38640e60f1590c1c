const names = new Map<string, string>();

/** Apple tells a person's name once, but the sign-in that follows may fail, and be tried again. */
export function nameFromApple(person: string, told?: string | null): string | null {
  if (told) names.set(person, told);
  return names.get(person) ?? null;
}
