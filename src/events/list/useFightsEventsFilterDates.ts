import { useAtomValue } from 'jotai';
import { useMemo } from 'react';
import { useTranslate } from '@/core/shared/text';
import type { FightsType } from '../state';
import type { FightEvent } from '@/services/records';
import { filterFightsEventsByDates } from './dateBuckets';
import { datesFilterOfList } from './filter/ofList';

/** The sections of a list under the date filter in use. */
export function useFightsEventsFilterDates({ type, fightsEvents }: { type: FightsType; fightsEvents: FightEvent[] }) {
  const options = useAtomValue(datesFilterOfList(type));
  const translate = useTranslate();
  const sectionData = useMemo(
    () => filterFightsEventsByDates(fightsEvents, options, translate, type),
    [fightsEvents, options, translate, type],
  );
  return { sectionData };
}
