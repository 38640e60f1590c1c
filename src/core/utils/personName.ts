const NO_BREAK_SPACE = '\u00a0';

/** First name on one line, the rest on another that never wraps. */
export function formatTwoLinePersonName(name: string): string {
  const trimmed = name.trim();
  const [first, ...rest] = trimmed.split(/\s+/);
  return rest.length ? `${first}\n${rest.join(NO_BREAK_SPACE)}` : trimmed;
}

/** Binds the last two words, so that none stands alone on the last line. */
export function preventTrailingOrphan(text: string): string {
  const trimmed = text.trim();
  if (!trimmed) return text;
  const last = trimmed.lastIndexOf(' ');
  return last < 0 ? trimmed : trimmed.slice(0, last) + NO_BREAK_SPACE + trimmed.slice(last + 1);
}
