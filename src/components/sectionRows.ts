export type ListSection<Item> = { id: string; title?: string | null; data: readonly Item[] };

type SectionHeaderRow<Section> = { kind: 'header'; key: string; section: Section; isFirst: boolean };

/** One item, or as many as a grid has columns. */
type SectionItemsRow<Item, Section> = {
  kind: 'items';
  key: string;
  section: Section;
  items: readonly Item[];
  /** Of the first item in its section. */
  index: number;
  /** Of the first item among those of all sections. */
  position: number;
};

export type SectionRow<Item, Section> = SectionHeaderRow<Section> | SectionItemsRow<Item, Section>;

type SectionRowsOptions<Item> = {
  keyExtractor: (item: Item) => string;
  numColumns: number;
  /** Whether a reloaded item looks the same as before. */
  isSameItem: (previous: Item, next: Item) => boolean;
};

/**
 * Lines up sections as the rows of one list. Rows that would look the same as the last time are the same objects, so
 * that the list draws only the others.
 */
export function createSectionRows<Item, Section extends ListSection<Item>>() {
  let last: SectionRow<Item, Section>[] = [];
  return (sections: readonly Section[], options: SectionRowsOptions<Item>) =>
    (last = toSectionRows(sections, options, last));
}

function toSectionRows<Item, Section extends ListSection<Item>>(
  sections: readonly Section[],
  { keyExtractor, numColumns, isSameItem }: SectionRowsOptions<Item>,
  previous: readonly SectionRow<Item, Section>[],
): SectionRow<Item, Section>[] {
  const former = new Map(previous.map((row) => [row.key, row]));
  const rows: SectionRow<Item, Section>[] = [];
  const add = (row: SectionRow<Item, Section>) => {
    const before = former.get(row.key);
    rows.push(before && isSameRow(before, row, isSameItem) ? before : row);
  };

  let position = 0;
  sections.forEach((section, sectionIndex) => {
    if (section.title) add({ kind: 'header', key: `header_${section.id}`, section, isFirst: sectionIndex === 0 });
    for (let index = 0; index < section.data.length; index += numColumns) {
      const items = section.data.slice(index, index + numColumns);
      add({ kind: 'items', key: `${section.id}_${items.map(keyExtractor).join()}`, section, items, index, position });
      position += items.length;
    }
  });
  return rows;
}

function isSameRow<Item, Section extends ListSection<Item>>(
  a: SectionRow<Item, Section>,
  b: SectionRow<Item, Section>,
  isSameItem: (a: Item, b: Item) => boolean,
): boolean {
  if (a.section.id !== b.section.id) return false;
  if (a.kind === 'header') return b.kind === 'header' && a.isFirst === b.isFirst && a.section.title === b.section.title;
  return (
    b.kind === 'items' &&
    a.index === b.index &&
    a.position === b.position &&
    a.items.length === b.items.length &&
    a.items.every((item, index) => isSameItem(item, b.items[index] as Item))
  );
}
