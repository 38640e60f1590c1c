import { useCallback, useMemo, useState, type ReactElement } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { List, type ListProps } from './List';
import { createSectionRows, type ListSection, type SectionRow } from './sectionRows';

export type { ListSection } from './sectionRows';

export type SectionItemInfo<Item, Section> = {
  item: Item;
  section: Section;
  /** In its section. */
  index: number;
  /** Among the items of all sections. */
  position: number;
};

export type SectionHeaderInfo<Section> = { section: Section; isFirst: boolean };

type ViewableSectionItem<Item, Section> = {
  item: Item;
  key: string;
  index: number;
  section: Section;
  isViewable: boolean;
};

export type SectionViewability<Item, Section> = {
  viewableItems: ViewableSectionItem<Item, Section>[];
  changed: ViewableSectionItem<Item, Section>[];
};

type RowProps =
  | 'data'
  | 'renderItem'
  | 'keyExtractor'
  | 'getItemType'
  | 'numColumns'
  | 'onViewableItemsChanged'
  | 'initialScrollIndex';

export type SectionListProps<Item, Section extends ListSection<Item>> = Omit<
  ListProps<SectionRow<Item, Section>>,
  RowProps
> & {
  sections: readonly Section[];
  keyExtractor: (item: Item) => string;
  /** Keep it the same function, or every row is drawn again. Of `section` it may read all but `data`. */
  renderItem: (info: SectionItemInfo<Item, Section>) => ReactElement | null;
  /** Called for sections with a title. */
  renderSectionHeader?: (info: SectionHeaderInfo<Section>) => ReactElement | null;
  /** Whether a reloaded item looks the same as before and keeps its row; by default the same object does. */
  isSameItem?: (previous: Item, next: Item) => boolean;
  /** From 2 on the items stand side by side, all equally wide. */
  numColumns?: number;
  /** Of the line that holds an item, or those side by side: gap, insets and margins. */
  rowStyle?: StyleProp<ViewStyle>;
  onViewableItemsChanged?: (info: SectionViewability<Item, Section>) => void;
};

/** A list of titled sections, in one column or as a grid. */
export function SectionList<Item, Section extends ListSection<Item>>({
  sections,
  keyExtractor,
  renderItem,
  renderSectionHeader,
  isSameItem = Object.is,
  numColumns = 1,
  rowStyle,
  onViewableItemsChanged,
  ...props
}: SectionListProps<Item, Section>) {
  const [toRows] = useState(() => createSectionRows<Item, Section>());
  const rows = useMemo(
    () => toRows(sections, { keyExtractor, numColumns, isSameItem }),
    [toRows, sections, keyExtractor, numColumns, isSameItem],
  );

  const renderRow = useCallback(
    ({ item: row }: { item: SectionRow<Item, Section> }) => {
      if (row.kind === 'header') return renderSectionHeader?.(row) ?? null;
      const { items, section, index, position } = row;
      const cells = items.map((item, column) =>
        renderItem({ item, section, index: index + column, position: position + column }),
      );
      if (numColumns === 1 && !rowStyle) return cells[0] ?? null;
      return (
        <View style={[styles.row, rowStyle]}>
          {Array.from({ length: numColumns }, (_, column) => (
            <View key={column} style={styles.cell}>
              {cells[column]}
            </View>
          ))}
        </View>
      );
    },
    [renderItem, renderSectionHeader, numColumns, rowStyle],
  );

  const reportViewable = useMemo(
    () =>
      onViewableItemsChanged &&
      ((info: { viewableItems: RowToken<Item, Section>[]; changed: RowToken<Item, Section>[] }) =>
        onViewableItemsChanged({
          viewableItems: info.viewableItems.flatMap((token) => toItemTokens(token, sections, keyExtractor)),
          changed: info.changed.flatMap((token) => toItemTokens(token, sections, keyExtractor)),
        })),
    [onViewableItemsChanged, sections, keyExtractor],
  );

  return (
    <List
      {...props}
      data={rows}
      renderItem={renderRow}
      keyExtractor={getRowKey}
      getItemType={getRowKind}
      onViewableItemsChanged={reportViewable}
    />
  );
}

const getRowKey = (row: { key: string }) => row.key;
const getRowKind = (row: { kind: string }) => row.kind;

type RowToken<Item, Section> = { item: SectionRow<Item, Section>; isViewable: boolean };

/** Kept rows may hold items of an earlier load: callers compare with the items that they gave last. */
function toItemTokens<Item, Section extends ListSection<Item>>(
  { item: row, isViewable }: RowToken<Item, Section>,
  sections: readonly Section[],
  keyExtractor: (item: Item) => string,
): ViewableSectionItem<Item, Section>[] {
  if (row?.kind !== 'items') return [];
  const section = sections.find(({ id }) => id === row.section.id) ?? row.section;
  return row.items.map((former, column) => {
    const index = row.index + column;
    const item = section.data[index] ?? former;
    return { item, key: keyExtractor(item), index, section, isViewable };
  });
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  cell: { flex: 1, minWidth: 0 },
});
