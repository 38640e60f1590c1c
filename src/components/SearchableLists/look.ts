import type { ReactElement } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { useAppNavigation } from '@/core/shared/navigation';
import type { ListSection, SectionHeaderInfo, SectionItemInfo } from '../SectionList';

type Arrangement<Item> = {
  /** Its `onPress` stays the same function. */
  renderItem: (info: SectionItemInfo<Item, ListSection<Item>>, onPress: (item: Item) => void) => ReactElement;
  renderSectionHeader: (info: SectionHeaderInfo<ListSection<Item>>) => ReactElement;
};

/**
 * How a searchable list shows its items. Keep it the same object, or every row is drawn again. These lists are long, and
 * hand a row's view to the next item: a button, or whatever else holds something, bears its item's key.
 */
export type ListLook<Item> = {
  keyExtractor: (item: Item) => string;
  /** Opens the item's own screen. */
  open: (item: Item, navigation: ReturnType<typeof useAppNavigation>) => void;
  /** Counts taps on rows. */
  tapName: string;
  rows: Arrangement<Item>;
  /** For tablets that have room for several columns; without it they show rows, too. */
  grid?: Arrangement<Item> & {
    getNumColumns: (windowWidth: number) => number;
    getRowStyle: (numColumns: number) => StyleProp<ViewStyle>;
  };
};

/** What is asked for: the items of one list, page after page. */
export type ListQuestion = {
  /** Whether the first answer is there. What was asked for before stays until then. */
  isAnswered: boolean;
  /** The tries have ended without one. */
  isError: boolean;
  isLoading: boolean;
  errorMessage?: string;
  hasNextPage: boolean;
  onEndReached: () => unknown;
  onRefresh: () => unknown;
};
