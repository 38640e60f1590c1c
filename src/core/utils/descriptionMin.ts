import { cutMarkdown, cutMarkdownLine } from './cutText';

const LINE_END = '\r\n';
const MAX_LINES = 5;
const BREAKS = /[ !"',.?]/;

/** Shortens a description to about `limit` characters, at the end of a word where one ends. */
export function descriptionMin(text: string, limit = 320): string {
  const lines = text.split(LINE_END).slice(0, MAX_LINES);
  let before = 0;
  for (const [index, line] of lines.entries()) {
    if (before + line.length < limit) {
      before += line.length;
      continue;
    }
    const fit = limit - before;
    const wordEnd = line.slice(fit).search(BREAKS);
    const cut = wordEnd < 0 ? fit - 1 : fit + wordEnd;
    return `${[...lines.slice(0, index), cutMarkdownLine(line, cut)].join(LINE_END)}...`;
  }
  return cutMarkdown(text, limit);
}
