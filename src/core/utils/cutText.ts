import { listsToMarkdown } from './listsToMarkdown';
import { markdownToText } from './markdownToText';
import { EMOJI } from './userText';

/** The first `length` characters, without a part of an emoji at the end. */
export function cutText(text: string, length: number): string {
  const end = Math.max(0, length);
  if (text.length <= end) return text;
  const parts = [...text.matchAll(EMOJI)];
  const divided = parts.find(({ 0: part, index }) => index < end && index + part.length > end);
  return text.slice(0, divided?.index ?? end).replace(/[\uD800-\uDBFF]$/, '');
}

const LIST_MARK = /^\s*(?:[-*+]|\d+[.)])\s+/;

/** The first `length` characters of a markdown line that is longer: plain, because its markup may end in what is cut. */
export function cutMarkdownLine(line: string, length: number): string {
  const [mark = ''] = LIST_MARK.exec(line) ?? [];
  return cutText(mark + markdownToText(line.slice(mark.length)), length);
}

/** The first `length` characters of a markdown text; of its markup, only that of whole lines stays. */
export function cutMarkdown(text: string, length: number): string {
  if (text.length <= length) return text;
  const lines = listsToMarkdown(text);
  const start = lines.lastIndexOf('\n', length - 1) + 1;
  const [line = ''] = lines.slice(start).split('\n', 1);
  const room = length - start;
  return lines.slice(0, start) + (line.length > room ? cutMarkdownLine(line, room) : line);
}
