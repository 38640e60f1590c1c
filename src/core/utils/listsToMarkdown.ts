const TAG = /<(\/?)(ul|ol|li)\b[^>]*>/gi;
const PARAGRAPH = /<\/?p\b[^>]*>/gi;
/** Deep enough for what lies in a list with numbers of two digits. */
const INDENT = '    ';

const firstNumber = (tag: string): number => Number(/\sstart=["']?(\d+)/i.exec(tag)?.[1] ?? 1);

/** A cell of a table has room for lines, not for a list. */
const rowWithLines = (row: string): string =>
  row
    .replace(/<\/?[uo]l\b[^>]*>|<\/li>/gi, '')
    .replace(/(\|\s*)?<li\b[^>]*>/gi, (_, start?: string) => `${start ?? '<br>'}• `);

/** Writes lists that stand in a text as HTML in markdown. */
export function listsToMarkdown(source: string): string {
  if (!/<li\b/i.test(source)) return source;
  const text = source.replace(/^[ \t]*\|.*/gm, rowWithLines);
  const lists: Array<{ isOrdered: boolean; items: number }> = [];
  let written = '';
  let place = 0;
  const writeUntil = (end?: number) => {
    const between = text.slice(place, end);
    written += lists.length
      ? between
          .replace(PARAGRAPH, ' ')
          .trim()
          .replace(/\s*\n\s*/g, ' ')
      : between;
  };
  for (const { 0: tag, 1: isEnd, 2: name = '', index } of text.matchAll(TAG)) {
    writeUntil(index);
    place = index + tag.length;
    if (name.toLowerCase() === 'li') {
      const list = lists.at(-1);
      if (isEnd || !list) continue;
      list.items += 1;
      written += `\n${INDENT.repeat(lists.length - 1)}${list.isOrdered ? `${list.items}.` : '-'} `;
    } else {
      if (isEnd) lists.pop();
      else lists.push({ isOrdered: name.toLowerCase() === 'ol', items: firstNumber(tag) - 1 });
      if (lists.length === (isEnd ? 0 : 1)) written += '\n\n';
    }
  }
  writeUntil();
  return written;
}
