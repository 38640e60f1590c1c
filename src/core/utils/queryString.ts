/** The raw value of one parameter; its whole name counts, `id` doesn't find `uuid=5`. */
export function getParam(url: string | null | undefined, name: string): string | undefined {
  for (const [, found, value] of (url ?? '').matchAll(/(?:^|[?&#])([^=&?#]+)=([^&#]*)/g)) {
    if (found === name) return value || undefined;
  }
  return undefined;
}

/** All parameters behind the last "?", undecoded; a later one replaces an earlier one of its name. */
export function getParams(url: string | null | undefined): Map<string, string> {
  const params = new Map<string, string>();
  if (!url) return params;
  for (const piece of url.slice(url.lastIndexOf('?') + 1).split('&')) {
    const [name, value] = piece.split('=');
    if (name && value) params.set(name, value);
  }
  return params;
}
