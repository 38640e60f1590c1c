/** Only a browser has an address to choose from. */
export function browserChoice<T extends string>(_name: string, _allowed: readonly T[], fallback: T): T {
  return fallback;
}
