import { useAtomValue } from 'jotai';
import { useMemo } from 'react';
import { useTranslate } from '@/core/shared/text';
import { useEventsTime } from '@/services/lists';
import type { FightsType } from '../state';
import type { FightEvent } from '@/services/records';
import { areDatesLoaded, filterFightsEventsByDates } from './dateBuckets';
import { datesFilterOfList } from './filter/ofList';

/** The sections of a list under the date filter in use, and whether further events can't belong to them. */
export function useFightsEventsFilterDates({ type, fightsEvents }: { type: FightsType; fightsEvents: FightEvent[] }) {
  const options = useAtomValue(datesFilterOfList(type));
  const translate = useTranslate();
  const time = useEventsTime(fightsEvents);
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
