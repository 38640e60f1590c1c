import { useFocusEffect } from '@react-navigation/native';
import { useAtom, useAtomValue, useSetAtom } from 'jotai';
import { useCallback, useLayoutEffect, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { headerListSearchActiveSelector, headerListState } from '@/components/HeaderList';
import { useProcessingRefresh } from '@/components/processing';
import { useBackHandlerClose, useEventByAppActiveAfterDuration, useLastReady } from '@/core/hooks';
import { times } from '@/core/times';
import { fightsDatesFilterState, fightsTypeState, type FightsType } from '../state';
import { useTheme } from '@/theme';
import { createFilterDates } from './dateBuckets';
import { useFightsHeaderAnimation } from './FightsHeader';
import { fightsPlacesState } from './filter/editing';
import { networksFilterOfList } from './filter/ofList';
import { FightsSearchList } from './FightsSearchList';
import { FightsSection } from './FightsSection';
import { useClassicEvents } from './useClassicEvents';
import { useFightsEventsFilterDates } from './useFightsEventsFilterDates';
import { useGetEvents } from '../useGetEvents';
import { useLastYearPaging } from './useLastYearPaging';

const nothingToLoad = () => {};

/** Ids of the chosen networks; none when every one is. */
function useChosenNetworks(type: FightsType): number[] {
  const networks = useAtomValue(networksFilterOfList(type));
  return useMemo(() => {
    const chosen = networks.filter(({ checked }) => checked);
    return chosen.length === networks.length ? [] : chosen.map(({ id }) => id);
  }, [networks]);
}

/** The list of upcoming or of past events, with the results of its search. */
export function Fights({ type }: { type: FightsType }) {
  const setDates = useSetAtom(fightsDatesFilterState);
  const [shownType, setShownType] = useAtom(fightsTypeState);
  const { listStateParams, headerOffsetWithTop } = useFightsHeaderAnimation();
  const { processingBottom, section } = useAtomValue(headerListState(listStateParams));
  const place = useAtomValue(fightsPlacesState)[type];
  const isSearching = useAtomValue(headerListSearchActiveSelector('fights'));
  const { background } = useTheme().theme;
  const [height, setHeight] = useState(0);

  useBackHandlerClose();
  useLayoutEffect(() => {
    if (shownType === type) setDates(createFilterDates(type));
  }, [setDates, shownType, type]);
  // A link may open either list; the header follows.
  useFocusEffect(useCallback(() => setShownType(type), [setShownType, type]));

  const networks = useChosenNetworks(type);
  const list = useGetEvents({ type, networks, focus: !isSearching });
  const { events, onRefresh, onEndReached, isLoading, isError, errorMessage, hasNextPage } = list;
  const { events: classics } = useClassicEvents(type);
  const fightsEvents = useMemo(() => {
    const shownAbove = new Set(classics.map(({ uuid }) => uuid));
    return shownAbove.size > 0 ? events.filter(({ uuid }) => !shownAbove.has(uuid)) : events;
  }, [events, classics]);
  const { sectionData, isComplete } = useFightsEventsFilterDates({ type, fightsEvents });
  const hasMore = hasNextPage && !isComplete;
  const filtered = useMemo(
    () => ({ sections: sectionData, hasMore, errorMessage }),
    [sectionData, hasMore, errorMessage],
  );
  // What another filter showed stays until the events of this one have come.
  const shown = useLastReady(filtered, events.length > 0 || !hasNextPage || errorMessage !== undefined);

  useEventByAppActiveAfterDuration({ duration: times.minute, onEvent: onRefresh });
  useLastYearPaging({ type, canLoadMore: hasMore && !isError, onEndReached });

  const { processing } = useProcessingRefresh({
    loading: isLoading,
    contentOffsetY: headerOffsetWithTop,
    processingTop: 0,
    processingBottom,
    offset: section.paddingTop,
  });
  return (
    <View
      style={[styles.screen, { backgroundColor: background }]}
      onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}
    >
      {isSearching ? null : processing}
      <FightsSection
        type={type}
        place={place}
        sections={shown.sections}
        hasNextSection={shown.hasMore}
        errorMessage={shown.errorMessage}
        onRefresh={onRefresh}
        onEndReached={hasMore ? onEndReached : nothingToLoad}
      />
      {shownType === type ? <FightsSearchList type={type} heightContainer={height} /> : null}
    </View>
  );
}

const styles = StyleSheet.create({ screen: { flex: 1, overflow: 'hidden' } });
