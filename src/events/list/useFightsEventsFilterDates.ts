/*
 * Joins the events of a list with its date filter and the clock to make the sections on screen.
 * The time moves events between sections, and the day derived from it sets the bounds of the
 * dates.
 */
import { useAtomValue } from 'jotai';
import { useMemo } from 'react';
import { useDeviceValue } from '@/core/hooks';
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
  // Local midnight in milliseconds: the same number all day long.
  const day = useDeviceValue(() => new Date(time).setHours(0, 0, 0, 0));
  const sectionData = useMemo(
    () => filterFightsEventsByDates(fightsEvents, options, translate, type, time, day),
    [fightsEvents, options, translate, type, time, day],
  );
  // Depends on the day and not on the time, so an event that starts or ends doesn't cause a new
  // check.
  const isComplete = useMemo(
    () => areDatesLoaded(fightsEvents, options, type, day),
    [fightsEvents, options, type, day],
  );
  return { sectionData, isComplete };
}
