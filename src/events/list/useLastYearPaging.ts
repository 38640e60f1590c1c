/*
 * Loads page after page while "last year" is checked for the shown list and more can be loaded.
 */
import { useAtomValue } from 'jotai';
import { useEffect } from 'react';
import type { FightsType } from '../state';
import { datesFilterOfList } from './filter/ofList';

const PAUSE = 300;

type Paging = { type: FightsType; canLoadMore: boolean; onEndReached: () => Promise<void> };

/** Last year lies many pages back: while it is asked for, one page after the other is loaded. */
export function useLastYearPaging({ type, canLoadMore, onEndReached }: Paging) {
  const isAskedFor = useAtomValue(datesFilterOfList(type)).some(({ id, checked }) => id === 'last_year' && checked);
  const isRunning = isAskedFor && canLoadMore;
  useEffect(() => {
    if (!isRunning) return undefined;
    let timer: ReturnType<typeof setTimeout> | undefined;
    let isOver = false;
    const loadNext = async () => {
      // The pause begins once the page has settled, so the loop never overlaps itself.
      await onEndReached();
      if (!isOver) timer = setTimeout(loadNext, PAUSE);
    };
    void loadNext();
    return () => {
      // During a request there is no timer to clear; the flag keeps a new one from being set.
      isOver = true;
      clearTimeout(timer);
    };
  }, [isRunning, onEndReached]);
}
