/*
 * Runs the search by name and passes its results, with the fan counts of the boxers found, to
 * SearchResults. The provider stands around the results so that items in them can read those
 * counts.
 */
import { SearchResults, useSearchedName } from '@/components/SearchableLists';
import { useTranslate } from '@/core/shared/text';
import { BoxerVoteProvider } from '../fans/BoxerVoteProvider';
import type { BoxersType } from '../state';
import { createBoxersLook } from './boxersLook';
import { useContentBoxers } from './useBoxersList';

/**
 * One look serves every render. Made without a ranking, it gives getRankLabel nothing to show.
 */
const look = createBoxersLook();

/** The boxers found by name. */
export function BoxersSearchList({ type, heightContainer }: { type: BoxersType; heightContainer: number }) {
  const { name, focus } = useSearchedName();
  // Nothing is asked for without focus. An empty name lets all loaded boxers through.
  const { boxers, getCount, refetchCounts, ...question } = useContentBoxers({ type, name, isActive: focus });
  const t = useTranslate();
  return (
    <BoxerVoteProvider getCount={getCount} refetch={refetchCounts}>
      <SearchResults
        type={type}
        look={look}
        name={name}
        question={question}
        found={boxers}
        title={t(type === 'all' ? 'boxers.search.allBoxers' : 'boxers.search.p4p')}
        notFoundText={t('boxers.search.notFind')}
        heightContainer={heightContainer}
      />
    </BoxerVoteProvider>
  );
}
