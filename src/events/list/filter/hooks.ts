/*
 * Hands components the setters of the filter's atoms; useSetAtom doesn't subscribe, so a component
 * that just edits isn't rendered again when the filter changes.
 */
import { useSetAtom } from 'jotai';
import { useCallback } from 'react';
import type { FilterDateId } from '../../state';
import { changeDatesChecked, copyFilters, prevFightsDatesFilterState, resetFilters, saveFilters } from './editing';

export const useFightsFiltersCopy = () => ({ onFightsFiltersCopy: useSetAtom(copyFilters) });

export const useFightsFiltersSave = () => ({
  onFightsFiltersSave: useSetAtom(saveFilters),
  onFightsFiltersReset: useSetAtom(resetFilters),
});

export function useDatesFilter() {
  // Pressing the last option that is on passes true and turns it off, so "all time" comes on.
  const setDates = useSetAtom(prevFightsDatesFilterState);
  /** `checked` is how the option stands now. */
  const setDateFilter = useCallback(
    (id: FilterDateId, checked: boolean) => setDates((dates) => changeDatesChecked(dates, id, checked)),
    [setDates],
  );
  return { setDateFilter };
}
