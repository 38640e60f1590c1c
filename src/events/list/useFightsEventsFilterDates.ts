import { useAtomValue } from 'jotai';
import { useEffect, useMemo, useState } from 'react';
import { useTranslate } from '@/core/shared/text';
import { useFightsCheckTimerAddListener } from '@/services/lists';
import type { FightsType } from '../state';
import type { FightEvent } from '@/services/records';
import { areDatesLoaded, filterFightsEventsByDates, getNextChange } from './dateBuckets';
import { datesFilterOfList } from './filter/ofList';

/** The present, as far as the sections of these events depend on it. */
function useSectionsTime(events: readonly FightEvent[]): number {
  const { addListener, checkTimeUpdate } = useFightsCheckTimerAddListener();
  const [time, setTime] = useState(Date.now);
  useEffect(() => {
    const change = getNextChange(events, time);
    let timer: ReturnType<typeof setTimeout> | undefined;
    const check = () => {
      clearTimeout(timer);
      const left = change - Date.now();
      if (left < 0) setTime(Date.now());
      else if (left < checkTimeUpdate) timer = setTimeout(check, left + 1);
    };
    check();
    const subscription = addListener(check);
    return () => {
      subscription.remove();
      clearTimeout(timer);
    };
  }, [events, time, addListener, checkTimeUpdate]);
  return time;
}

/** The sections of a list under the date filter in use, and whether further events can't belong to them. */
export function useFightsEventsFilterDates({ type, fightsEvents }: { type: FightsType; fightsEvents: FightEvent[] }) {
  const options = useAtomValue(datesFilterOfList(type));
  const translate = useTranslate();
  const time = useSectionsTime(fightsEvents);
  const sectionData = useMemo(
    () => filterFightsEventsByDates(fightsEvents, options, translate, type, time),
    [fightsEvents, options, translate, type, time],
  );
  const isComplete = useMemo(
    () => areDatesLoaded(fightsEvents, options, type, time),
    [fightsEvents, options, type, time],
  );
  return { sectionData, isComplete };
}
