type RandomSource = { crypto?: { getRandomValues?(bytes: Uint8Array): Uint8Array } };

/** From the platform's cryptographic source where it has one. */
export function randomBytes(count: number): Uint8Array {
  const bytes = new Uint8Array(count);
  const { crypto } = globalThis as RandomSource;
  if (crypto?.getRandomValues) return crypto.getRandomValues(bytes);
  return bytes.map(() => Math.floor(Math.random() * 256));
}
