import { useAtomValue } from 'jotai';
import { memo, useEffect, useMemo, useState } from 'react';
import { ListEnd } from '@/components/blocks';
import { headerListSearchState, SearchLayout, useSearchLayout } from '@/components/HeaderList';
import { useAdminKeySelector } from '@/core/admin/flags';
import { useDebounceEffect } from '@/core/hooks';
import { useTranslate } from '@/core/shared/text';
import { testID } from '@/theme';
import { icons } from '@/theme/icons';
import { BoxerVoteProvider } from '../fans/BoxerVoteProvider';
import { useBoxerFanCounts } from '../fans/useBoxerFanCounts';
import { activeDivisionAliasState, type BoxersType } from '../state';
import { BoxersSection } from './BoxersSection';
import type { BoxersListSection } from './boxersToSections';
import { sortByFans } from './useBoxersList';
import { useBoxersQuery } from './useBoxersQuery';

const PAUSE = 400;
const NONE: BoxersListSection[] = [];

type BoxersSearchListProps = {
  type: BoxersType;
  /** Of the screen. */
  heightContainer: number;
};

/** The boxers found by name, over the list while the header is in search mode. */
export const BoxersSearchList = memo(function BoxersSearchList({ type, heightContainer }: BoxersSearchListProps) {
  const typeSearch = `${type}_search` as const;
  const { text, focus } = useAtomValue(headerListSearchState('boxers'));
  const alias = useAtomValue(activeDivisionAliasState);
  const isStatistics = useAdminKeySelector('isShowFanStatistics');
  const [name, setName] = useState('');
  useDebounceEffect(
    () => {
      if (focus) setName(text);
    },
    [text, focus],
    { duration: PAUSE },
  );

  const list = useBoxersQuery({ type, name, focus });
  const { isLoading, isFetchingNextPage, isError, errorMessage, hasNextPage, onEndReached, onRefresh } = list;
  const { getCount, refetch } = useBoxerFanCounts(list.boxers, focus);
  const boxers = useMemo(
    () => (isStatistics ? sortByFans(list.boxers, getCount) : list.boxers),
    [isStatistics, list.boxers, getCount],
  );
  const { searchLayoutDisplayed, processing } = useSearchLayout({ typeSearch, loading: isLoading });
  const t = useTranslate();
  const title = t(type === 'all' ? 'boxers.search.allBoxers' : 'boxers.search.p4p');
  const sections = useMemo(
    (): BoxersListSection[] => (boxers.length > 0 ? [{ id: 'search', title, data: boxers }] : NONE),
    [boxers, title],
  );

  // Who isn't on the pages so far may be on the next one.
  const isSearchingOn = focus && boxers.length === 0 && hasNextPage && !isLoading && !isFetchingNextPage && !isError;
  useEffect(() => {
    if (isSearchingOn) void onEndReached();
  }, [isSearchingOn, onEndReached]);

  if (!focus && !searchLayoutDisplayed) return null;
  const isNotFound = boxers.length === 0 && !isLoading && !hasNextPage && !isError && text !== '';
  return (
    <SearchLayout heightContainer={heightContainer}>
      {focus ? processing : null}
      {isNotFound ? (
        <ListEnd {...testID('boxers_search_list_not_find')} icon={icons.Search} text={t('boxers.search.notFind')} />
      ) : (
        <BoxerVoteProvider getCount={getCount} refetch={refetch}>
          <BoxersSection
            type={typeSearch}
            activeDivisionAlias={alias}
            sections={searchLayoutDisplayed ? sections : NONE}
            hasNextSection={hasNextPage}
            errorMessage={errorMessage}
            paddingTop={0}
            progressViewOffset={0}
            onEndReached={onEndReached}
            onRefresh={onRefresh}
          />
        </BoxerVoteProvider>
      )}
    </SearchLayout>
  );
});
