/*
 * Runs the events query with the name typed into the search and shows what it finds, with the look
 * of the list being searched.
 */
import { SearchResults, useSearchedName } from '@/components/SearchableLists';
import { useTranslate } from '@/core/shared/text';
import type { FightsType } from '../state';
import { useGetEvents } from '../useGetEvents';
import { eventsLook } from './eventsLook';

/** The events found by name. */
export function FightsSearchList({ type, heightContainer }: { type: FightsType; heightContainer: number }) {
  const { name, focus } = useSearchedName();
  // Everything but the events, such as paging and error state, is passed on as one object.
  const { events, ...question } = useGetEvents({ type, name, focus });
  const t = useTranslate();
  return (
    <SearchResults
      type={type}
      look={eventsLook[type]}
      name={name}
      question={question}
      found={events}
      title={t(type === 'past' ? 'fights.search.pastEvents' : 'fights.search.upcomingEvents')}
      notFoundText={t('fights.search.notFind')}
      heightContainer={heightContainer}
    />
  );
}
