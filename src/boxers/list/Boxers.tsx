import { useIsFocused } from '@react-navigation/native';
import { useAtomValue } from 'jotai';
import { useCallback, useMemo, useState } from 'react';
import { headerListSearchActiveSelector } from '@/components/HeaderList';
import { SearchableList } from '@/components/SearchableLists';
import { useLatest } from '@/core/hooks';
import { BoxerVoteProvider } from '../fans/BoxerVoteProvider';
import { activeDivisionAliasState, type BoxersType } from '../state';
import { createBoxersLook, getListRanking } from './boxersLook';
import { BoxersSearchList } from './BoxersSearchList';
import { boxersToSections } from './boxersToSections';
import { useBoxersList } from './useBoxersList';

/** The rankings, or everybody. */
export function Boxers({ type }: { type: BoxersType }) {
  const isFocused = useIsFocused();
  const alias = useAtomValue(activeDivisionAliasState);
  const isSearching = useAtomValue(headerListSearchActiveSelector('boxers'));

  // Before its tab is opened for the first time, the list is loaded to be at hand then, but not for each division.
  const [wasOpened, setWasOpened] = useState(isFocused);
  const [firstAlias] = useState(alias);
  if (isFocused && !wasOpened) setWasOpened(true);
  const isPreparing = !wasOpened && alias === firstAlias;
  const list = useBoxersList({ type, isActive: (isFocused || isPreparing) && !isSearching });
  const { boxers, getCount, refetchCounts, ...question } = list;
  const { onRefresh } = question;
  // The same function whether focused or not: the list isn't drawn anew when its tab is pressed.
  const latest = useLatest({ isFocused });
  const refresh = useCallback(() => (latest.isFocused ? onRefresh() : undefined), [latest, onRefresh]);

  const ranking = getListRanking(type, alias);
  return (
    <BoxerVoteProvider getCount={getCount} refetch={refetchCounts}>
      <SearchableList
        type={type}
        look={useMemo(() => createBoxersLook(ranking), [ranking])}
        question={{ ...question, onRefresh: refresh }}
        sections={useMemo(() => boxersToSections(type, boxers), [type, boxers])}
        subject={alias}
        renderSearch={
          type === 'all'
            ? (heightContainer) => <BoxersSearchList type={type} heightContainer={heightContainer} />
            : undefined
        }
      />
    </BoxerVoteProvider>
  );
}
