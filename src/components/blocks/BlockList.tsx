import { useAtomValue } from 'jotai';
import type { ReactElement, ReactNode } from 'react';

import { List } from '@/components/List';
import type { ListProps } from '@/components/List';
import { isTabletState } from '@/core/shared/layout';

import { BlockListProvider } from './clock';

type RenderItem<Item> = NonNullable<ListProps<Item>['renderItem']>;
type ItemInfo<Item> = Parameters<RenderItem<Item>>[0];

type BlockListProps<Item> = Omit<ListProps<Item>, 'data' | 'children'> & {
  blocks: readonly Item[];
  /** Draws one block on a tablet. */
  renderItemTablet?: (info: ItemInfo<Item> & { numColumns: number }) => ReactElement | null;
  /** Places the list, which comes as one of the two. */
  children: (lists: { scroll: ReactElement | null; scrollTablet: ReactElement | null }) => ReactNode;
};

/** The list of a feed, with the clock that its blocks read. */
export function BlockList<Item>({ blocks, renderItem, renderItemTablet, children, ...props }: BlockListProps<Item>) {
  const isTablet = useAtomValue(isTabletState);
  const list = (
    <List<Item>
      key={isTablet ? 'tablet' : 'phone'}
      {...props}
      data={blocks}
      keyboardDismissMode="on-drag"
      renderItem={isTablet ? renderItemTablet && ((info) => renderItemTablet({ ...info, numColumns: 1 })) : renderItem}
    />
  );
  return (
    <BlockListProvider>
      {children(isTablet ? { scroll: null, scrollTablet: list } : { scroll: list, scrollTablet: null })}
    </BlockListProvider>
  );
}
