/** Resolves with `value` after `ms` milliseconds. */
export function timeout(ms: number): Promise<void>;
export function timeout<T>(ms: number, value: T): Promise<T>;
export function timeout<T>(ms: number, value?: T): Promise<T | undefined> {
  return new Promise((resolve) => setTimeout(() => resolve(value), ms));
}
