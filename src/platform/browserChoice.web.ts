/**
 * A choice made in the page's address (`?os=ios`) that later visits remember.
 * Anything else than an allowed value counts as no choice.
 */
export function browserChoice<T extends string>(name: string, allowed: readonly T[], fallback: T): T {
  const pick = (value: string | null | undefined) => allowed.find((item) => item === value);
  const storageKey = `corvane_${name}`;
  try {
    const asked = pick(new URLSearchParams(globalThis.location?.search).get(name));
    if (asked) {
      globalThis.localStorage?.setItem(storageKey, asked);
      return asked;
    }
    return pick(globalThis.localStorage?.getItem(storageKey)) ?? fallback;
  } catch {
    return fallback;
  }
}
