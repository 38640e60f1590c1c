const TAG = /<(\/?)(ul|ol|li)\b[^<>]*>/gi;
const PARAGRAPH = /<\/?(?:p|div|h[1-6])\b[^<>]*>/gi;
const NEXT_PARAGRAPH = /\n[^\S\n]*\n|<\/?(?:p|div|h[1-6]|table|blockquote|accordion)\b/i;
/** Deep enough for what lies in a list with numbers of two digits. */
const INDENT = 4;
/** What lies deeper than anybody writes stands here. */
const DEEPEST = 6;

type List = {
  isOrdered: boolean;
  level: number;
  /** Of its latest item. */
  number: number;
  hasItems: boolean;
  /** Where the item that is open begins. */
  item?: number;
  /** There is a list in that item. */
  hasInner: boolean;
};

type Tag = RegExpExecArray;
const markOf = ({ isOrdered, number }: List): string => (isOrdered ? `${number}. ` : '- ');
const isItem = ({ 2: name = '' }: Tag): boolean => name.toLowerCase() === 'li';
const firstNumber = (tag: string): number => Number(/\sstart=["']?(\d+)/i.exec(tag)?.[1] ?? 1);

/** A cell of a table has room for lines, not for a list. */
const rowWithLines = (row: string): string =>
  row
    .replace(/<\/?[uo]l\b[^<>]*>|<\/li>/gi, '')
    .replace(/(\|\s*)?<li\b[^<>]*>/gi, (_, start?: string) => `${start ?? '<br>'}• `);

const inOneLine = (text: string): string =>
  text
    .replace(PARAGRAPH, ' ')
    .replace(/\s+/g, (space) => (space.includes('\n') ? ' ' : space))
    .trim();

/** Where the text begins behind tags and space; nowhere, if there is only that. */
const startOfText = (text: string): number => text.replace(/<[^<>]*>/g, (tag) => ' '.repeat(tag.length)).search(/\S/);

function beginList(lists: List[], tag: string): void {
  const above = lists.at(-1);
  if (above) above.hasInner = true;
  const level = above ? Math.min(above.level + Number(above.hasItems), DEEPEST) : 0;
  const isOrdered = /^<ol/i.test(tag);
  lists.push({ isOrdered, level, number: firstNumber(tag) - 1, hasItems: false, hasInner: false });
}

/** Keeps `lists` those that are open behind a tag. */
function follow(lists: List[], tag: Tag): void {
  const isEnd = Boolean(tag[1]);
  if (!isItem(tag)) {
    if (isEnd) lists.pop();
    else beginList(lists, tag[0]);
    return;
  }
  if (isEnd) {
    // The item above ends, and with it a list that lacks its end.
    if (lists.at(-1)?.item === undefined && lists.at(-2)?.item !== undefined) lists.pop();
    const list = lists.at(-1);
    if (list) list.item = undefined;
    return;
  }
  if (lists.length === 0) beginList(lists, tag[0]);
  const list = lists.at(-1);
  if (list) Object.assign(list, { item: tag.index, number: list.number + 1, hasItems: true, hasInner: false });
}

/** The items that have no end, nor has the list that they stand in. */
function findEndless(tags: Tag[]): Set<number | undefined> {
  const lists: List[] = [];
  for (const tag of tags) follow(lists, tag);
  return new Set(lists.map(({ item }) => item));
}

/** Writes lists that stand in a text as HTML in markdown. */
export function listsToMarkdown(source: string): string {
  if (!/<li\b/i.test(source)) return source;
  const text = source.replace(/^[ \t]*\|.*/gm, rowWithLines);
  const tags = [...text.matchAll(TAG)];
  const endless = findEndless(tags);
  const lists: List[] = [];
  let written = '';

  const write = (between: string) => {
    const start = startOfText(between);
    if (lists.length > 0 && start < 0) return;
    // Where text follows an item, its list has ended.
    const open = lists.findLastIndex(({ item }) => item !== undefined);
    if (open < lists.length - 1) {
      lists.length = open + 1;
      if (open < 0) written += '\n\n';
    }
    const list = lists[open];
    if (!list) {
      written += between;
      return;
    }
    let end = between.length;
    if (endless.has(list.item)) {
      const next = between.slice(start).search(NEXT_PARAGRAPH);
      if (list.hasInner) end = 0;
      else if (next >= 0) end = start + next;
    }
    const ofItem = inOneLine(between.slice(0, end));
    if (ofItem && list.hasInner) written += `\n\n${' '.repeat(INDENT * list.level + markOf(list).length)}`;
    written += ofItem;
    if (end < between.length) {
      lists.length = 0;
      written += `\n\n${between.slice(end)}`;
    }
  };

  let offset = 0;
  for (const tag of tags) {
    write(text.slice(offset, tag.index));
    offset = tag.index + tag[0].length;
    const wasInList = lists.length > 0;
    follow(lists, tag);
    const list = lists.at(-1);
    if (wasInList !== Boolean(list)) written += '\n\n';
    if (!tag[1] && isItem(tag) && list) written += `\n${' '.repeat(INDENT * list.level)}${markOf(list)}`;
  }
  write(text.slice(offset));
  return written;
}
