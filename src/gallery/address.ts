/**
 * Reads and writes the choices in the page's query string without adding a history entry.
 */
type Choices = { section?: string; theme?: string; lang?: string; as?: string };

/** What the address asks for: `/gallery?section=icons&theme=dark&lang=de&as=nora`. */
export const readAddress = (): Choices => Object.fromEntries(new URLSearchParams(location.search));

export function writeAddress(choices: Choices): void {
  // Later keys win: theme=dark over ?section=icons&theme=light keeps the section and replaces the
  // theme.
  const query = new URLSearchParams({ ...readAddress(), ...choices });
  history.replaceState(null, '', `${location.pathname}?${query}`);
}
