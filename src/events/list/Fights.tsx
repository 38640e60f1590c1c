/*
 * Shows the upcoming or the past events, loaded page by page for the chosen networks. Events that
 * the classics query also returns are taken out, the rest is grouped into sections by date, and
 * the result goes to the shared searchable list. The date filter lives in one atom for both types,
 * so only the list on show may write it.
 */
import { useQueryClient } from '@tanstack/react-query';
import { useAtomValue, useSetAtom } from 'jotai';
import { useCallback, useLayoutEffect, useMemo } from 'react';
import { headerListSearchActiveSelector } from '@/components/HeaderList';
import { SearchableList } from '@/components/SearchableLists';
import { FeaturedEventsRail } from '../FeaturedEventsRail';
import { fightsDatesFilterState, fightsTypeState, type FightsType } from '../state';
import { useGetEvents } from '../useGetEvents';
import { createFilterDates } from './dateBuckets';
import { eventsLook } from './eventsLook';
import { fightsOffsetsState } from './filter/editing';
import { networksFilterOfList } from './filter/ofList';
import { FightsSearchList } from './FightsSearchList';
import { classicEventsQueryKey, useClassicEvents } from './useClassicEvents';
import { useFightsEventsFilterDates } from './useFightsEventsFilterDates';
import { useLastYearPaging } from './useLastYearPaging';

/**
 * Made once, so that the list gets the same element on every render.
 */
const pastHeader = <FeaturedEventsRail type="past" />;

/** Ids of the chosen networks; none when every one is. */
function useChosenNetworks(type: FightsType): number[] {
  const networks = useAtomValue(networksFilterOfList(type));
  // With three networks, two checked give two ids and three checked give []. None checked gives []
  // too, so the query can't tell that from all.
  return useMemo(() => {
    const chosen = networks.filter(({ checked }) => checked);
    return chosen.length === networks.length ? [] : chosen.map(({ id }) => id);
  }, [networks]);
}

/** The list of upcoming or of past events. */
export function Fights({ type }: { type: FightsType }) {
  const setDates = useSetAtom(fightsDatesFilterState);
  const isShown = useAtomValue(fightsTypeState) === type;
  // Both lists write the same atom, so without the isShown check the hidden one could put its own
  // dates there. A layout effect does it before the screen is painted.
  useLayoutEffect(() => {
    if (isShown) setDates(createFilterDates(type));
  }, [setDates, isShown, type]);

  const networks = useChosenNetworks(type);
  const isSearching = useAtomValue(headerListSearchActiveSelector('fights'));
  const list = useGetEvents({ type, networks, focus: !isSearching });
  const { events, hasNextPage, onEndReached, onRefresh } = list;
  const { events: classics } = useClassicEvents(type);
  // Events 1, 2 and 3 with classic 2 leave 1 and 3. Without classics the same array is passed on,
  // which spares the grouping below a needless change of input.
  const fightsEvents = useMemo(() => {
    const shownAbove = new Set(classics.map(({ id }) => id));
    return shownAbove.size > 0 ? events.filter(({ id }) => !shownAbove.has(id)) : events;
  }, [events, classics]);
  const { sectionData, isComplete } = useFightsEventsFilterDates({ type, fightsEvents });
  // Paging ends once the sections are complete, even if the query has further pages.
  const hasMore = hasNextPage && !isComplete;
  // After an error the hook is told that nothing more can be loaded, so a failed page isn't asked
  // for again from here.
  useLastYearPaging({ type, canLoadMore: hasMore && !list.isError, onEndReached });

  const queries = useQueryClient();
  // The classics have a query of their own that the list's onRefresh is not given, so both are
  // started here, and neither waits for the other.
  const refresh = useCallback(() => {
    void queries.refetchQueries({ queryKey: classicEventsQueryKey(type) });
    void onRefresh();
  }, [queries, type, onRefresh]);
  return (
    <SearchableList
      type={type}
      look={eventsLook[type]}
      question={{ ...list, hasNextPage: hasMore, onRefresh: refresh }}
      sections={sectionData}
      offset={useAtomValue(fightsOffsetsState)[type]}
      header={type === 'past' ? pastHeader : undefined}
      renderSearch={(heightContainer) => <FightsSearchList type={type} heightContainer={heightContainer} />}
    />
  );
}
