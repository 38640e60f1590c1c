import { markdownToText } from './markdownToText';
import { EMOJI } from './userText';

/** The first `length` characters, without a part of an emoji at the end. */
export function cutText(text: string, length: number, whole = EMOJI): string {
  const end = Math.max(0, length);
  if (text.length <= end) return text;
  const parts = [...text.matchAll(whole)];
  const divided = parts.find(({ 0: part, index }) => index < end && index + part.length > end);
  return text.slice(0, divided?.index ?? end).replace(/[\uD800-\uDBFF]$/, '');
}

const LINK_OR_TAG = new RegExp(`!?\\[[^\\]]*\\]\\([^)]*\\)|<[^<>]*>|${EMOJI.source}`, EMOJI.flags);

/** The same of a markdown text, without a part of a link, a picture or a tag at the end. */
export const cutMarkdown = (text: string, length: number): string =>
  cutText(text, length, LINK_OR_TAG) || cutText(markdownToText(text), length);
