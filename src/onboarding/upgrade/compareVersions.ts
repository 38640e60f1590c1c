/** "v1.2.3-beta" is 1, 2, 3, 0: what doesn't begin with digits counts as 0. */
function parseParts(version: string): number[] {
  const digits = version.trim().replace(/^v/i, '');
  return digits ? digits.split(/[.+_-]/).map((part) => Number.parseInt(part, 10) || 0) : [];
}

/** Negative when `a` is the older version, positive when it is the newer one. */
export function compareVersions(a: string, b: string): number {
  const [first, second] = [parseParts(a), parseParts(b)];
  for (let index = 0; index < Math.max(first.length, second.length); index += 1) {
    const difference = (first[index] ?? 0) - (second[index] ?? 0);
    if (difference) return difference;
  }
  return 0;
}
