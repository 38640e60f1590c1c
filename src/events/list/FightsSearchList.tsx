import { useAtomValue } from 'jotai';
import { memo, useMemo, useState } from 'react';
import { ListEnd } from '@/components/blocks';
import { headerListSearchState, SearchLayout, useSearchLayout } from '@/components/HeaderList';
import { useDebounceEffect } from '@/core/hooks';
import { useTranslate } from '@/core/shared/text';
import type { FightsType } from '../state';
import { testID } from '@/theme';
import { icons } from '@/theme/icons';
import type { FightsSectionData } from './dateBuckets';
import { FightsSection } from './FightsSection';
import { useGetEvents } from '../useGetEvents';

const PAUSE = 400;
const NONE: FightsSectionData[] = [];

type FightsSearchListProps = {
  type: FightsType;
  /** Of the screen. */
  heightContainer: number;
};

/** The events found by name, over the list while the header is in search mode. */
export const FightsSearchList = memo(function FightsSearchList({ type, heightContainer }: FightsSearchListProps) {
  const typeSearch = `${type}_search` as const;
  const { text, focus } = useAtomValue(headerListSearchState('fights'));
  const [name, setName] = useState('');
  useDebounceEffect(() => setName(text.trim()), [text, focus], { duration: PAUSE });

  const list = useGetEvents({ type, name, focus });
  const { events, isLoading, isError, errorMessage, hasNextPage, onEndReached, onRefresh } = list;
  const { searchLayoutDisplayed, processing } = useSearchLayout({ typeSearch, loading: isLoading });
  const t = useTranslate();
  const title = t(type === 'past' ? 'fights.search.pastEvents' : 'fights.search.upcomingEvents');
  const sections = useMemo(
    (): FightsSectionData[] => (events.length > 0 ? [{ id: '', title, data: events }] : NONE),
    [events, title],
  );

  if (!focus && !searchLayoutDisplayed) return null;
  const isNotFound = events.length === 0 && !isLoading && !isError && text !== '';
  return (
    <SearchLayout heightContainer={heightContainer}>
      {focus ? processing : null}
      {isNotFound ? (
        <ListEnd {...testID('fights_search_list_not_find')} icon={icons.Search} text={t('fights.search.notFind')} />
      ) : (
        <FightsSection
          type={typeSearch}
          sections={searchLayoutDisplayed ? sections : NONE}
          hasNextSection={hasNextPage}
          errorMessage={errorMessage}
          paddingTop={0}
          progressViewOffset={0}
          onEndReached={onEndReached}
          onRefresh={onRefresh}
        />
      )}
    </SearchLayout>
  );
});
