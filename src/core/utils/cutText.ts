import { EMOJI } from './userText';

/** The first `length` characters, without a part of an emoji at the end. */
export function cutText(text: string, length: number): string {
  const end = Math.max(0, length);
  if (text.length <= end) return text;
  const emojis = [...text.matchAll(EMOJI)];
  const divided = emojis.find(({ 0: emoji, index }) => index < end && index + emoji.length > end);
  return text.slice(0, divided?.index ?? end).replace(/[\uD800-\uDBFF]$/, '');
}
