import { useAtomValue } from 'jotai';
import { useMemo, useState } from 'react';
import { useAnnounced } from '@/core/hooks/useAnnounced';
import { useDebounceEffect } from '@/core/hooks/useDebounceEffect';
import { useLastReady } from '@/core/hooks/useLastReady';
import { testBox } from '@/theme/testID';
import { icons } from '@/theme/icons';
import { ListEnd } from '../blocks/ListEnd';
import { headerListSearchState, SearchLayout, useHeaderListAnimationContext, useSearchLayout } from '../HeaderList';
import { ItemSections } from './ItemSections';
import type { ListLook, ListQuestion } from './look';

const PAUSE = 400;

/** What the header is searched for once its user has paused typing, and whether it is in search mode. */
export function useSearchedName() {
  const { id } = useHeaderListAnimationContext();
  const { text, focus } = useAtomValue(headerListSearchState(id));
  const [name, setName] = useState('');
  // Who has cleared the field sees the whole list at once.
  if (text === '' && name !== '') setName('');
  useDebounceEffect(() => setName(text.trim()), [text, focus], { duration: PAUSE });
  return { name, focus };
}

type SearchResultsProps<Item> = {
  /** Of the list that is searched. */
  type: string;
  look: ListLook<Item>;
  /** What is looked for. */
  name: string;
  question: ListQuestion;
  found: Item[];
  title: string;
  notFoundText: string;
  /** Of the list's screen. */
  heightContainer: number;
};

/** What was found by name, over the list while the header is in search mode. */
export function SearchResults<Item>({
  type,
  look,
  name,
  question,
  found,
  title,
  notFoundText,
  heightContainer,
}: SearchResultsProps<Item>) {
  const { id } = useHeaderListAnimationContext();
  const { focus } = useAtomValue(headerListSearchState(id));
  const typeSearch = `${type}_search`;
  const { isAnswered, isError, isLoading, errorMessage, hasNextPage, onEndReached, onRefresh } = question;
  const answer = useMemo(() => ({ name, found, isAnswered, hasNextPage }), [name, found, isAnswered, hasNextPage]);
  // What was found for another name stays until there is an answer for this one.
  const shown = useLastReady(answer, isAnswered || isError);
  const isEmpty = shown.found.length === 0;
  const { searchLayoutDisplayed, processing } = useSearchLayout({ typeSearch, loading: isLoading && !isEmpty });
  const sections = useMemo(
    () => (searchLayoutDisplayed && !isEmpty ? [{ id: 'search', title, data: shown.found }] : []),
    [searchLayoutDisplayed, isEmpty, title, shown.found],
  );

  const isNotFound = isEmpty && shown.isAnswered && !shown.hasNextPage && !errorMessage && shown.name !== '';
  // Whoever types doesn't hear what comes below.
  const outcome = isNotFound ? notFoundText : sections[0]?.title;
  useAnnounced(focus && shown.name !== '' ? outcome : undefined);
  if (!focus && !searchLayoutDisplayed) return null;
  return (
    <SearchLayout heightContainer={heightContainer}>
      {focus ? processing : null}
      {isNotFound ? (
        <ListEnd {...testBox(`${id}_search_list_not_find`)} icon={icons.Search} text={notFoundText} />
      ) : (
        <ItemSections
          key={shown.name}
          isSearch
          type={typeSearch}
          look={look}
          sections={sections}
          errorMessage={errorMessage}
          hasNextPage={shown.hasNextPage || (isLoading && isEmpty)}
          onEndReached={onEndReached}
          onRefresh={onRefresh}
        />
      )}
    </SearchLayout>
  );
}
