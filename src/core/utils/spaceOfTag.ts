const LINE =
  /^<\/?(?:address|article|aside|blockquote|br|d[dlt]|details|div|fig(?:caption|ure)|footer|h[1-6r]|header|li|main|[ou]l|p|pre|section|summary|t(?:able|body|foot|head|r))\b/i;
const CELL = /^<t[dh]\b/i;

/** What stands between the texts before and after a tag of HTML that isn't drawn. */
export const spaceOfTag = (tag: string): string => (LINE.test(tag) ? '\n' : CELL.test(tag) ? ' ' : '');
