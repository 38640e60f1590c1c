import { useFocusEffect, useIsFocused } from '@react-navigation/native';
import { useAtom, useAtomValue } from 'jotai';
import { useCallback, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { headerListSearchActiveSelector, headerListState } from '@/components/HeaderList';
import { useProcessingRefresh } from '@/components/processing';
import { useBackHandlerClose, useEventByAppActiveAfterDuration, useLastReady } from '@/core/hooks';
import { times } from '@/core/times';
import { useTheme } from '@/theme';
import { BoxerVoteProvider } from '../fans/BoxerVoteProvider';
import { activeDivisionAliasState, boxersTypeState, type BoxersType } from '../state';
import { useBoxersHeaderAnimation } from './BoxersHeader';
import { BoxersSearchList } from './BoxersSearchList';
import { BoxersSection } from './BoxersSection';
import { boxersToSections } from './boxersToSections';
import { useBoxersList } from './useBoxersList';

/** The rankings, or everybody, with the results of the search. */
export function Boxers({ type }: { type: BoxersType }) {
  const isFocused = useIsFocused();
  const [shownType, setShownType] = useAtom(boxersTypeState);
  const alias = useAtomValue(activeDivisionAliasState);
  const { listStateParams, headerOffsetWithTop } = useBoxersHeaderAnimation();
  const { processingBottom, section } = useAtomValue(headerListState(listStateParams));
  const isSearching = useAtomValue(headerListSearchActiveSelector('boxers'));
  const { background } = useTheme().theme;
  const [height, setHeight] = useState(0);

  useBackHandlerClose();
  useFocusEffect(useCallback(() => setShownType(type), [setShownType, type]));

  // Before its tab is opened for the first time, the list is loaded to be at hand then, but not for each division.
  const [wasOpened, setWasOpened] = useState(isFocused);
  const [firstAlias] = useState(alias);
  if (isFocused && !wasOpened) setWasOpened(true);
  const isPreparing = !wasOpened && alias === firstAlias;
  const list = useBoxersList({ type, isActive: (isFocused || isPreparing) && !isSearching });
  const { boxers, isLoading, errorMessage, hasNextPage, onEndReached, onRefresh, getCount, refetchCounts } = list;
  const ranking = useMemo(
    () => ({ alias, sections: boxersToSections(type, boxers), hasNextPage, errorMessage }),
    [alias, type, boxers, hasNextPage, errorMessage],
  );
  // The former division stays until the next one has come.
  const isReady = boxers.length > 0 || !hasNextPage || errorMessage !== undefined;
  const shown = useLastReady(ranking, isReady);
  useEventByAppActiveAfterDuration({
    duration: times.minute,
    onEvent: () => {
      if (isFocused) void onRefresh();
    },
  });

  const { processing } = useProcessingRefresh({
    loading: isLoading,
    contentOffsetY: headerOffsetWithTop,
    processingTop: 0,
    processingBottom,
    offset: section.paddingTop,
  });
  return (
    <BoxerVoteProvider getCount={getCount} refetch={refetchCounts}>
      <View
        style={[styles.screen, { backgroundColor: background }]}
        onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
      >
        {isFocused && !isSearching ? processing : null}
        <BoxersSection
          // Another division begins at its top.
          key={shown.alias}
          type={type}
          activeDivisionAlias={shown.alias}
          sections={shown.sections}
          hasNextSection={shown.hasNextPage}
          errorMessage={shown.errorMessage}
          onRefresh={onRefresh}
          onEndReached={onEndReached}
        />
        {type === 'all' && shownType === type ? <BoxersSearchList type={type} heightContainer={height} /> : null}
      </View>
    </BoxerVoteProvider>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, overflow: 'hidden' } });
