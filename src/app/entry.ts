/** Phones can read their stores at once, and want the app registered before this returns. */
export function start(load: () => void): void {
  load();
}
