/** The first `length` characters, without half an emoji at the end. */
export function cutText(text: string, length: number): string {
  const cut = text.slice(0, Math.max(0, length));
  return cut.length < text.length ? cut.replace(/[\uD800-\uDBFF]$/, '') : cut;
}
