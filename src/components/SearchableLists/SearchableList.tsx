/*
 * Shows one list and, above it, the search results that `renderSearch` supplies. The question's
 * answer is held back until it is ready or has failed, so the former list stays on screen while
 * another loads; the error message and the loading flag are used as they come. The outer view
 * measures itself and hands its height to the search.
 */
import { useAtomValue } from 'jotai';
import { useMemo, useState, type ReactElement, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useBackHandlerClose } from '@/core/hooks/useBackHandlerClose';
import { useEventByAppActiveAfterDuration } from '@/core/hooks/useEventByAppActiveAfterDuration';
import { useLastReady } from '@/core/hooks/useLastReady';
import { minute } from '@/core/times';
import { useTheme } from '@/theme/context';
import { headerListSearchActiveSelector, headerListState, useHeaderListAnimationContext } from '../HeaderList';
import { useProcessingRefresh } from '../processing/useProcessingRefresh';
import type { ListSection } from '../SectionList';
import { ItemSections } from './ItemSections';
import type { ListLook, ListQuestion } from './look';

type SearchableListProps<Item> = {
  /** Names the list among those under the header. */
  type: string;
  look: ListLook<Item>;
  question: ListQuestion;
  sections: readonly ListSection<Item>[];
  /** With another subject the list begins at its top. */
  subject?: string;
  /** Another object takes the list there. */
  offset?: { y: number };
  header?: ReactElement;
  /** Gets the height of the list's screen. */
  renderSearch?: (heightContainer: number) => ReactNode;
};

/** One list of a tab, with the results of its search over it. */
export function SearchableList<Item>({
  type,
  look,
  question,
  sections,
  subject,
  offset,
  header,
  renderSearch,
}: SearchableListProps<Item>) {
  const { isAnswered, isError, isLoading, errorMessage, hasNextPage, onEndReached, onRefresh } = question;
  const { id, listStateParams, headerOffsetWithTop, contentOffsetY, getContentOffsetY } =
    useHeaderListAnimationContext();
  const { processingBottom, section } = useAtomValue(headerListState(listStateParams));
  const isSearching = useAtomValue(headerListSearchActiveSelector(id));
  const { background } = useTheme().theme;
  // Still 0 until the first `onLayout`, so `renderSearch` may be called with 0 before it gets the
  // real height.
  const [height, setHeight] = useState(0);

  useBackHandlerClose();
  useEventByAppActiveAfterDuration({ duration: minute, onEvent: onRefresh });

  // These change together: `subject` is the key of the list, so it must not run ahead of the
  // sections. Going from subject A to B keeps A's list mounted until B has answered or failed, and
  // only then mounts a new one at its top.
  const answer = useMemo(() => ({ look, sections, subject, hasNextPage }), [look, sections, subject, hasNextPage]);
  const shown = useLastReady(answer, isAnswered || isError);
  const isEmpty = shown.sections.length === 0;
  const { processing } = useProcessingRefresh({
    // An empty list says itself that it loads.
    loading: isLoading && !isEmpty,
    contentOffsetY: headerOffsetWithTop,
    processingTop: 0,
    processingBottom,
    offset: section.paddingTop,
  });
  // An empty list that loads is told there is a next page, so it doesn't pass for finished.
  // Offsets are compared as objects, not as numbers: only the list whose offset the context
  // currently holds draws the search, though others may be mounted too.
  return (
    <View
      style={[styles.screen, { backgroundColor: background }]}
      onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
    >
      {isSearching ? null : processing}
      <ItemSections
        key={shown.subject}
        type={type}
        look={shown.look}
        sections={shown.sections}
        offset={offset}
        header={header}
        errorMessage={errorMessage}
        hasNextPage={shown.hasNextPage || (isLoading && isEmpty)}
        onEndReached={onEndReached}
        onRefresh={onRefresh}
      />
      {getContentOffsetY(type) === contentOffsetY ? renderSearch?.(height) : null}
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, overflow: 'hidden' } });
